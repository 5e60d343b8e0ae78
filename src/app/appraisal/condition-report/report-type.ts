import { ValuationMode } from '@app/core/session/model/user-codes';

/** For whom a report is written: it decides its title, its wording and what it leaves out. */
export type ReportType = 'dealer' | 'consumer';

/** The one that is asked for, where the user may see both and no customer looks on. */
export function allowedReportType(
  asked: unknown,
  mode: ValuationMode | undefined,
  seesDealing: boolean,
): ReportType {
  if (mode === ValuationMode.Consumer || !seesDealing) return 'consumer';
  if (mode === ValuationMode.Dealer) return 'dealer';
  return asked === 'consumer' ? 'consumer' : 'dealer';
}
