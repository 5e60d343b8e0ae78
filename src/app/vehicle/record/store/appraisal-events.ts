import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** What happens to appraisals and concerns other areas, which need not know each other. */
@Injectable({ providedIn: 'root' })
export class AppraisalEvents {
  /** A prospect has become an appraisal. */
  readonly prospectStarted$ = new Subject<void>();
  /** Whatever was open, an auction's vehicle included, has given way to a list of appraisals. */
  readonly listOpened$ = new Subject<void>();
  /** The appraisal of an auction vehicle, by its id, has become one of the dealership's own. */
  readonly auctionConverted$ = new Subject<number>();
  /** With its prices, perhaps long after it was left. */
  readonly saved$ = new Subject<number>();
  readonly archivedChanged$ = new Subject<{ ids: string[]; archived: boolean }>();
}
