import type { ColumnDefinition } from '../../model/config';

const LEAST_WIDTH = '96px';

/**
 * Columns as tracks of a CSS grid. Nothing depends on the content, so that all rows line up and no
 * column moves when other records come.
 */
export function columnTracks(columns: readonly ColumnDefinition[]): string {
  const isFilled = columns.some(({ width }) => !width);
  return columns.map((column) => trackOf(column, isFilled)).join(' ');
}

/** The width below which the table scrolls sideways. */
export function leastTableWidth(columns: readonly ColumnDefinition[]): string {
  return `calc(${columns.map(leastWidth).join(' + ') || '0px'})`;
}

/** How many columns, from the first one on, begin within the width. */
export function countWithin(width: number, columns: readonly ColumnDefinition[]): number {
  let left = 0;
  const index = columns.findIndex((column) => {
    const isBeyond = left >= width;
    left += parseFloat(leastWidth(column));
    return isBeyond;
  });
  return index < 0 ? columns.length : index;
}

function leastWidth({ width, minWidth }: ColumnDefinition): string {
  return width || minWidth || LEAST_WIDTH;
}

function trackOf(column: ColumnDefinition, isFilled: boolean): string {
  const { width, maxWidth, flex } = column;
  if (width && isFilled) return width;
  const least = leastWidth(column);
  if (maxWidth) return `minmax(${least}, ${maxWidth})`;
  // Without a column that takes what is left, all grow alike.
  const share = parseFloat(String(flex ?? '')) || (width ? parseFloat(width) / 100 : 1);
  return `minmax(${least}, ${share}fr)`;
}
