/** For whom a report is written: it decides its title, its wording and what it leaves out. */
export type ReportType = 'dealer' | 'consumer';

/** Whether the report was opened from a marketplace listing, as its address says it. */
export const CrBackType = { BACK_TYPE: 'crBackType', MARKETPLACE: 'marketplace' } as const;

export const toReportType = (value: unknown): ReportType =>
  value === 'consumer' ? 'consumer' : 'dealer';
