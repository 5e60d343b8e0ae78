/*
 * Checks where widgets end up in the grid when a dashboard is laid out, narrowed to one column or
 * changed by a drop. Both input and result are short texts, so a case reads as a picture of the
 * grid: widgets parses the one and drawn writes the other.
 */
import { describe, expect, it } from 'vitest';
import type { WidgetConfig } from './dashboard-records';
import { compactLayout, formatDashboardList, isWidget, repositionWidget } from './dashboard-layout';

/** "1:4+2" is the widget 1 at position 4, two columns wide. */
const widgets = (...texts: string[]) =>
  texts.map((text) => {
    // "7:3+2" gives id 7, position 3 and colspan 2; without the last part colspan is 1. No other
    // fields are set, so the layout code can be tested here only on these three.
    const [id = 0, position = 0, colspan = 1] = text.split(/[:+]/).map(Number);
    return { id, position, colspan } as WidgetConfig;
  });

/**
 * A wide widget is written once, so there can be fewer entries than cells.
 */
const drawn = (layout: ReturnType<typeof formatDashboardList>) =>
  layout.map((entry) => (isWidget(entry) ? `${entry.id}@${entry.position}` : '.')).join(' ');

describe('layout of a dashboard', () => {
  // With four columns, "1:4+2" would need cells 4 and 5, which lie in different rows. It moves to
  // 5 and covers 5 and 6, leaving four dots before it and two after.
  it.each([
    ['gaps stay', ['1:1', '2:5'], '1@1 . . . 2@5 . . .'],
    ['an overlap moves on', ['1:1+2', '2:2'], '1@1 2@3 .'],
    ['too wide for the rest of the row', ['1:4+2'], '. . . . 1@5 . .'],
    ['a full row is followed by an empty one', ['1:1+4'], '1@1 . . . .'],
    ['no widgets', [], '. . . .'],
    ['one without a place is left out', ['1:0', '2:1'], '2@1 . . .'],
  ])('%s', (_, configs, expected) => {
    expect(drawn(formatDashboardList(widgets(...configs), 4))).toBe(expected);
  });

  // The widths 2 and 4 count as 1 here, so the widgets take positions 1, 2 and 3, and an empty row
  // follows.
  it('closes the gaps on a narrow screen and keeps the order', () => {
    expect(drawn(compactLayout(widgets('7:3+2', '8:9', '9:10+4'), 1))).toBe('7@1 8@2 9@3 .');
  });

  // The number is the cell where widget 1 is dropped, counted from 0, while positions count from
  // 1. In the first case cell 6 is position 7; the first row is then empty and closes, which moves
  // everything up by four, so the widget ends at 3.
  it.each([
    ['the emptied row closes', ['1:1', '2:5', '3:6', '4:9'], 6, '2@1 3@2 1@3 4@4 . . . .'],
    ['a whole row changes places with the next', ['1:1+4', '2:5+4'], 4, '2@1 1@5 . . . .'],
    [
      'a whole row becomes the last',
      ['1:1+4', '2:5', '3:9'],
      13,
      '2@1 . . . 3@5 . . . 1@9 . . . .',
    ],
    ['the others make room', ['1:1', '2:2', '3:3', '4:4'], 2, '. 2@2 1@3 3@4 4@5 . . .'],
  ])('after a drop %s', (_, configs, cell, expected) => {
    const layout = formatDashboardList(widgets(...configs), 4);
    expect(drawn(repositionWidget(layout, 1, cell, 4))).toBe(expected);
  });
});
