/*
 * Checks how far the strip must scroll to reach the next column on either side.
 */
import { columnEdges, distanceToEdge } from './columns';

it.each([
  [250, 1, 50],
  [250, -1, -50],
  [200, 1, 100],
  [200, -1, -200],
  [500, 1, 0],
  [0, -1, 0],
] as const)('from %i in direction %i the next column is %i away', (x, direction, distance) => {
  // The edges are 0, 200, 300, 400 and 500, so 500 has none to its right.
  expect(distanceToEdge(columnEdges(200, 100, 3), x, direction)).toBe(distance);
});
