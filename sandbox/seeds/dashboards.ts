/*
 * Seeds three linked collections: widgets, dashboards, and the places that put a widget on a
 * dashboard. The links are plain numbers, so a place row has to use ids that exist in the other
 * two lists. Small builder functions supply the common fields, and rows that differ override them.
 * A widget may stand on several dashboards, and a dashboard may have none.
 */
import type {
  DashboardRecord,
  WidgetConfig,
  WidgetRecord,
} from '../../src/app/dashboards/bi/dashboard-records.ts';
import { collection } from '../core/world.ts';

/** The dashboards that users put together, and the widgets that they can place. */

export interface SeededDashboard extends DashboardRecord {
  dealer_id: number;
  /** The person who made it. */
  owner_id: number;
}

export type SeededPlace = Omit<WidgetConfig, 'rowspan'>;

const SALES = 'sales-overview';
const LOT = 'lot-overview';

/**
 * The title falls back to the name only when the argument is left out. An explicit null stays
 * null, which is how widget 5 comes to have a name but no title.
 */
const onHost = (id: number, board: string, name: string, title: string | null = name) => ({
  id,
  name,
  title,
  status: 1,
  sisense_dashboard_id: board,
  sisense_id: `w${id}`,
  src: null,
});

/**
 * Widget 10 is the one with a src of its own: it clears both sisense ids and shows a picture from
 * the world's origin. Widget 11 has status 0, yet a place on dashboard 3 still points to it.
 */
export const biWidgets = collection<WidgetRecord>('bi-widgets', (world) => [
  onHost(1, SALES, 'Appraisals by week'),
  onHost(2, SALES, 'Appraisals by source'),
  onHost(3, SALES, 'Acquired by make'),
  onHost(4, SALES, 'Appraisals by person'),
  onHost(5, SALES, 'Outcomes', null),
  onHost(6, LOT, 'Stock by make'),
  onHost(7, LOT, 'Days in stock'),
  onHost(8, LOT, 'Stock by body'),
  onHost(9, LOT, 'Retail value by make'),
  {
    ...onHost(10, LOT, 'Our lot'),
    sisense_dashboard_id: null,
    sisense_id: null,
    src: `${world.origin}/photos/cars/suv/blue/side.svg`,
  },
  { ...onHost(11, LOT, 'Floor plan costs'), status: 0 },
]);

const MANAGER = 1;
/**
 * The fields are spread last, so they win over the defaults: dealer 101, owner 1, status 1 and no
 * template.
 */
const board = (
  id: number,
  title: string,
  position: number,
  fields: Partial<SeededDashboard> = {},
): SeededDashboard => ({
  id,
  title,
  position,
  status: 1,
  is_template: false,
  dealer_id: 101,
  owner_id: MANAGER,
  ...fields,
});

export const dashboards = collection<SeededDashboard>('dashboards', () => [
  board(1, 'Acquisition overview', 1, { is_template: true }),
  board(2, 'Inventory health', 2, { is_template: true }),
  board(3, 'Monday meeting', 3),
  board(4, 'Nothing on it yet', 4),
  board(5, 'Last year’s targets', 5, { status: 0 }),
  board(6, 'Trucks on the lot', 1, { is_template: true, dealer_id: 103, owner_id: 30 }),
]);

/** Dashboard, widget, position and width. */
const PLACES: [number, number, number, number][] = [
  [1, 1, 1, 2],
  [1, 2, 3, 2],
  [1, 3, 5, 1],
  [1, 4, 6, 2],
  [1, 5, 8, 1],
  // With a gap, and one that lies over the one before.
  [2, 6, 1, 2],
  [2, 7, 2, 1],
  [2, 8, 9, 2],
  [2, 10, 11, 0],
  [3, 2, 1, 4],
  [3, 11, 5, 1],
  [6, 6, 1, 2],
];

/**
 * Ids come from the row order, 1 to 12, so a row inserted in the middle renumbers those after it.
 * On dashboard 1 each position is the previous one plus its width: 1 + 2 = 3, then 3 + 2 = 5. On
 * dashboard 2, widget 6 covers 1 and 2, so widget 7 at 2 overlaps it.
 */
export const widgetPlaces = collection<SeededPlace>('widget-places', () =>
  PLACES.map(([dashboard, widget, position, colspan], index) => ({
    id: index + 1,
    dashboard,
    widget,
    position,
    colspan,
    status: 1,
  })),
);
