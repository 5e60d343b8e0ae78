/*
 * Sends the smaller requests around an appraisal and holds the dashboard counters for the
 * signed-in user. Requests go straight to `TolvanService`, except that `saveMvdaData` first has
 * `AppraisalApi` confirm that the record is still open. Counters reach `dashboardData$` through
 * `patchDashboardData`, whether they were fetched or changed by a caller.
 */
import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanReply, TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { UserScope } from '@app/core/state/user-scope';
import { LocaleService } from '@app/core/translation/locale.service';
import { BehaviorSubject, Observable, defer, map, switchMap } from 'rxjs';
import type { Photo } from '../model/photo';
import { AppraisalApi } from './appraisal.api';
import { AppraisalEndpoints } from './endpoints';
import type { DashboardCounters } from './replies';

/** Side calls about appraisals, and the dealer's counters. */
@Injectable({ providedIn: 'root' })
export class AppraisalService {
  /** Null until the first answer. */
  readonly dashboardData$ = new BehaviorSubject<DashboardCounters | null>(null);

  private readonly api = inject(AppraisalApi);
  private readonly tolvanService = inject(TolvanService);
  private readonly localeService = inject(LocaleService);

  constructor() {
    // Clears the counters with the user's session, so the next user doesn't see them.
    inject(UserScope).onEnd(() => this.dashboardData$.next(null));
  }

  archiveAppraisal(id: number): Observable<unknown> {
    return this.tolvanService.postRequest(AppraisalEndpoints.archive, { ids: [id] });
  }

  /** Leaves out the pictures that could not be copied. */
  copyImages(appraisalId: number, urls: string[], imageSource: string): Observable<Photo[]> {
    return this.tolvanService
      .postRequest<(Photo & { status?: number })[]>(
        AppraisalEndpoints.copyImages,
        { urls },
        { apprid: appraisalId, imagesource: imageSource },
      )
      .pipe(map((photos) => photos.filter(({ status }) => status !== 1)));
  }

  getAppraisalLostReasons<T>(): Observable<T> {
    // Read at the time of the call: after a change of language the reasons have to be asked for
    // again.
    const language = this.localeService.currentLanguage;
    return this.tolvanService.getRequest(TolvanEndpoints.getCategoryOption(language));
  }

  /** A status other than 0 says that there is no record yet. */
  getAppraisalMvda<T>(id: number): Observable<TolvanReply<T>> {
    return this.tolvanService.getRequest(TolvanEndpoints.appraisalMvda(id));
  }

  saveMvdaData(id: number, data: object, exists: boolean): Observable<unknown> {
    const path = TolvanEndpoints.appraisalMvda(id);
    // A function, so that no request is made before the check below has passed.
    const save = () =>
      exists
        ? this.tolvanService.putRequest(path, data)
        : this.tolvanService.postRequest(path, data);
    // Each subscription checks the record afresh. If it is closed, the stream fails with
    // `RECORD_CLOSED` and nothing is saved.
    return defer(() => this.api.fetchOpen(id)).pipe(switchMap(save));
  }

  fetchDashboardData(): void {
    // A failure is only logged; the counters shown before remain.
    this.tolvanService
      .getRequest<DashboardCounters>(TolvanEndpoints.dashboard())
      .subscribe({ next: (counters) => this.patchDashboardData(counters), error: logError });
  }

  patchDashboardData(counters: Partial<DashboardCounters>): void {
    // Lays the given counters over the present ones. Null spreads to nothing, so a patch before
    // the first answer stands alone.
    this.dashboardData$.next({ ...this.dashboardData$.value, ...counters } as DashboardCounters);
  }
}
