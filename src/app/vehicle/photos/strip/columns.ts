/** The left edges of the strip's columns: the cover, then the thumbnails. */
export function columnEdges(coverWidth: number, tileWidth: number, columns: number): number[] {
  return [0, ...Array.from({ length: columns + 1 }, (_, index) => coverWidth + index * tileWidth)];
}

/** How far it is to the next edge on one side; 0 where there is none. */
export function distanceToEdge(edges: readonly number[], x: number, direction: 1 | -1): number {
  const target =
    direction === 1 ? edges.find((edge) => edge > x) : edges.findLast((edge) => edge < x);
  return target === undefined ? 0 : target - x;
}
