import type { CorvaskReport } from '@app/core/session/tolvan/vehicle.service';
import type { DisclosureMap } from '@app/vehicle/record/model/appraisal';
import type { ObdScanEntry, ObdScanItem } from '@app/vehicle/record/model/obd-scan';

export type {
  DiagnosticAdjustment,
  ObdMessageKey,
  ObdScanRecord,
} from '@app/vehicle/record/model/obd-scan';

/** The node of the realtime database through which a scan reaches the open appraisal. */
export interface ObdFeedValue {
  /** The scan that waits to be taken over. */
  data?: ObdPendingScan | null;
}

export interface ObdPendingScan {
  recalculate?: unknown;
  diagnostics?: { appraisal_field: string; diagnostic_id: number | string }[] | null;
  /** The database drops empty lists and records: absent means that nothing was found. */
  hasLightsAdjustment2?: DisclosureMap[] | null;
  hasMechanicalIssues2?: DisclosureMap[] | null;
  location?: { lat: number; lon: number } | null;
  source?: string | number | null;
}

export const ObdAdjustmentType = { LIGHTS: 'lights', MECHANICAL: 'mechanical' } as const;
export type ObdAdjustmentType = (typeof ObdAdjustmentType)[keyof typeof ObdAdjustmentType];

/** One trouble code as the tables show it. */
export interface ObdCodeRow {
  key?: string;
  dtc?: string;
  level?: string;
  description?: string;
  partCost?: number;
}

/** What was found for one item of a condition list, with the key of its name and its price. */
export interface MappedObdEntry extends Omit<ObdScanEntry, 'value' | 'adjustment'> {
  value?: ObdCodeRow[];
  adjustment?: number | null;
}

export interface MappedObdItem extends Omit<ObdScanItem, 'value'> {
  value: MappedObdEntry[];
  hasAdjustments: boolean;
  totalAdjustments?: number;
}

export interface CorvaskReportState {
  response: CorvaskReport | null;
  hasReport: boolean | null;
  hasFailed?: boolean;
}

export const KestrinConnectionStatus = {
  DISCONNECTED: 'disconnected',
  CONNECT: 'connect',
  CONNECTED: 'connected',
  COMPLETED: 'completed',
  SUCCESS: 'success',
  ERROR: 'error',
} as const;
export type KestrinConnectionStatus =
  (typeof KestrinConnectionStatus)[keyof typeof KestrinConnectionStatus];

/** What the scanner's plugin reports. */
export interface KestrinPluginResponse {
  status: KestrinConnectionStatus;
  statusCode?: string;
}

export interface CorvaskErrorNotice {
  code: string;
  message: string;
  category: string;
}

export interface CorvaskMessageNotice {
  message: string;
}

/** How a vehicle's latest report ended, in the rows of lists. */
export const KestrinReportStatus = { Good: 0, Bad: 1, Warning: 2 } as const;
export type KestrinReportStatus = (typeof KestrinReportStatus)[keyof typeof KestrinReportStatus];
