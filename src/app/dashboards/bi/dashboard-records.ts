/** A dashboard that users put together. It is never deleted: a status of 0 hides it. */
export interface DashboardRecord {
  readonly id: number;
  readonly title: string;
  /** From 1. */
  readonly position: number;
  readonly status: number;
  /** Published: everybody at the dealership sees it. */
  readonly is_template: boolean;
}

/** The dashboard on the screen, with its widgets. */
export interface ShownDashboard extends DashboardRecord {
  readonly configs: readonly WidgetConfig[];
}

/** One widget's place on one dashboard. */
export interface WidgetConfig {
  readonly id: number;
  readonly dashboard: number;
  readonly widget: number;
  /** The grid cell where it begins, from 1, counted row by row. */
  readonly position: number;
  /** Its width in grid columns, 1 to 4. */
  readonly colspan: number;
  readonly rowspan: 1;
  readonly status: number;
  readonly title?: string | null;
}

/** What can be placed: a widget of the BI host, or a picture. */
export interface WidgetRecord {
  readonly id: number;
  readonly title?: string | null;
  readonly name: string;
  readonly status: number;
  readonly sisense_id?: string | null;
  /** The host's dashboard that holds the widget. */
  readonly sisense_dashboard_id?: string | null;
  readonly src?: string | null;
}

export interface LastWidgetEdit {
  readonly id?: number;
  readonly position?: number;
  readonly colspan?: number;
}
