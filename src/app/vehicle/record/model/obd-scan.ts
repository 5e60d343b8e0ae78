/** What a scan found, in a sentence. */
export type ObdMessageKey =
  'noValueImpactingIssues' | 'detailMode' | 'estimateMode' | 'noIssues' | 'noScan';

/** One finding of a scan; its form depends on the section that it belongs to. */
export interface ObdScanEntry {
  key?: string;
  value?: unknown;
  dtc?: string;
  level?: string;
  description?: string;
  partCost?: number;
  translation?: string;
  adjustment?: number;
}

export interface ObdScanItem {
  /** "lights", "mechanical" or another condition section. */
  key: string;
  translation?: string;
  value?: ObdScanEntry[];
}

export interface DiagnosticAdjustment {
  diagnostic_id: number | string;
  value: number;
}

/** The latest scan of the vehicle's diagnostics port, kept as the appraisal's `obd2`. */
export interface ObdScanRecord {
  scan_id?: number | string | null;
  color?: 'green' | 'yellow' | 'red' | 'gray' | null;
  items?: ObdScanItem[] | null;
  timeCleared?: unknown;
  timeSet?: unknown;
  milesCleared?: unknown;
  milesSet?: unknown;
  warmupsClear?: unknown;
  manualReset?: 0 | 1 | null;
  reset_description?: string[] | null;
  kestrin_report_id?: string | null;
  diagnostics?: DiagnosticAdjustment[];
  issue_count?: number;
  value_deduct?: number;
  /** In the copy of a report: what it said of the scan, which follows from amounts that it leaves out. */
  message?: ObdMessageKey | null;
}
