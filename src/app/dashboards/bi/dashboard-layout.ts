import type { WidgetConfig } from './dashboard-records';

/** An empty cell of the grid. */
export interface Placeholder {
  readonly isPlaceholder: true;
  readonly colspan: 1;
}

export type LayoutEntry = WidgetConfig | Placeholder;

const PLACEHOLDER: Placeholder = { isPlaceholder: true, colspan: 1 };

export function isWidget(entry: LayoutEntry): entry is WidgetConfig {
  return !('isPlaceholder' in entry);
}

/** How many columns a widget covers where the screen has fewer than it wants. */
export function getColspan({ colspan }: { colspan: number }, columns: number): number {
  return Math.min(colspan, columns);
}

/** The last cell of the row that holds the position. */
export function getMaxPositionForRow(position: number, columns: number): number {
  return Math.ceil(position / columns) * columns;
}

/**
 * The grid's entries in reading order. A widget that lies over the one before moves to the next free
 * cell, one that doesn't fit into its row to the next row. At least one cell stays free at the end.
 */
export function formatDashboardList(
  configs: readonly WidgetConfig[],
  columns: number,
): LayoutEntry[] {
  const layout: LayoutEntry[] = [];
  let next = 1;
  const leaveFree = (count: number) => layout.push(...Array(count).fill(PLACEHOLDER));

  for (const config of configs) {
    if (!config.position || !config.colspan) continue;
    const width = getColspan(config, columns);
    let position = Math.max(config.position, next);
    leaveFree(position - next);
    const rowEnd = getMaxPositionForRow(position, columns);
    if (position + width - 1 > rowEnd) {
      leaveFree(rowEnd - position + 1);
      position = rowEnd + 1;
    }
    next = position + width;
    layout.push({ ...config, position });
  }
  leaveFree(getMaxPositionForRow(next, columns) - next + 1);
  return layout;
}

/** Without gaps, in reading order: for screens with fewer columns than the dashboard was made for. */
export function compactLayout(configs: readonly WidgetConfig[], columns: number): LayoutEntry[] {
  const widgets = formatDashboardList(configs, columns).filter(isWidget);
  return formatDashboardList(
    widgets.map((widget, index) => ({ ...widget, position: index + 1 })),
    columns,
  );
}

/** The layout after a widget was dropped on a cell, counted from 0. */
export function repositionWidget(
  layout: readonly LayoutEntry[],
  id: number,
  cell: number,
  columns: number,
): LayoutEntry[] {
  const widgets = layout.filter(isWidget);
  const moved = widgets.find((widget) => widget.id === id);
  if (!moved) return [...layout];

  const target = placeOf(moved, cell + 1, widgets, columns);
  let next = target;
  const shifted = widgets.map((widget) => {
    if (widget.id === id) return { ...widget, position: target };
    return widget.position < target ? widget : { ...widget, position: ++next };
  });
  return formatDashboardList(closeEmptiedRow(shifted, moved.position, columns), columns);
}

/**
 * On its way down, a widget that fills its row goes behind the row that it was dropped on: that one
 * moves up into the row that it leaves.
 */
function placeOf(
  moved: WidgetConfig,
  target: number,
  widgets: readonly WidgetConfig[],
  columns: number,
): number {
  if (getColspan(moved, columns) < columns || target < moved.position) return target;
  const lastPosition = widgets.at(-1)?.position ?? 0;
  return getMaxPositionForRow(Math.min(target, lastPosition), columns) + 1;
}

/** Moves everything below up when the widget was the only one of its row. */
function closeEmptiedRow(
  widgets: readonly WidgetConfig[],
  formerPosition: number,
  columns: number,
): WidgetConfig[] {
  const rowEnd = getMaxPositionForRow(formerPosition, columns);
  const isInRow = ({ position }: WidgetConfig) => position > rowEnd - columns && position <= rowEnd;
  const shift = widgets.some(isInRow) ? 0 : columns;
  return widgets
    .map((widget) => ({
      ...widget,
      position: widget.position > rowEnd ? widget.position - shift : widget.position,
    }))
    .sort((a, b) => a.position - b.position);
}

/** The number of cells that a dragged widget can be dropped on. */
export function countDropCells(configs: readonly WidgetConfig[], columns: number): number {
  const covered = configs.reduce((sum, config) => sum + getColspan(config, columns), 0);
  return getMaxPositionForRow(covered, columns) + columns;
}
