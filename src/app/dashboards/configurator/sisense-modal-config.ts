import type { Choice } from '@app/core/common/choices';
import type { ShownDashboard } from '../bi/dashboard-records';

/** What a dialog asks the user for. */
export const SisenseModalAction = {
  ADD_DASHBOARD: 'ADD_DASHBOARD',
  CLONE_DASHBOARD: 'CLONE_DASHBOARD',
  DELETE_DASHBOARD: 'DELETE_DASHBOARD',
  ADD_WIDGET: 'ADD_WIDGET',
  EDIT_WIDGET: 'EDIT_WIDGET',
  DELETE_WIDGET: 'DELETE_WIDGET',
  PUBLISH_DASHBOARD: 'PUBLISH_DASHBOARD',
  COPY_DASHBOARD: 'COPY_DASHBOARD',
} as const;
export type SisenseModalAction = (typeof SisenseModalAction)[keyof typeof SisenseModalAction];

export interface SisenseModalConfig {
  readonly action?: SisenseModalAction;
  readonly dialogTitle?: string;
  /** How many dashboards there are. */
  readonly lastPosition?: number;
  /** The one to copy, or to place a widget on. */
  readonly dashboardId?: number;
  /** The dashboard or the placed widget that the answer is about. */
  readonly id?: number;
  readonly widgets?: readonly Choice<number, string>[];
  readonly widget?: number;
  readonly position?: number;
  readonly colspan?: number;
  readonly dashboard?: ShownDashboard;
  readonly submitText?: string;
  readonly publishing?: boolean;
  readonly hasConfirmButton?: boolean;
  readonly hasCancelButton?: boolean;
  /** Side by side unless false. */
  readonly isHorizontal?: boolean;
  readonly buttonMinWidth?: string;
  readonly buttonWidth?: string;
  readonly buttonHeight?: string;
  /** For dialogs that stay open until it went well. */
  readonly carryOut?: (result: SisenseModalResult) => Promise<boolean>;
}

export interface SisenseModalResult {
  readonly dismiss?: true;
  readonly action?: SisenseModalAction;
  readonly dashboardId?: number;
  readonly id?: number;
  readonly title?: string;
  readonly widget?: number | null;
  readonly position?: number;
  readonly colspan?: number;
  readonly publishing?: boolean;
  /** The configuration as text. */
  readonly dashboard?: string;
}
