import { Injectable, inject } from '@angular/core';
import {
  FirebaseObject,
  FirebasePathType,
  FirebaseService,
} from '@app/core/platform/firebase.service';
import { logError } from '@app/core/session/http/errors';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { isReadOnly } from '@app/vehicle/record/model/rules/access';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  EMPTY,
  NEVER,
  Observable,
  catchError,
  defer,
  filter,
  ignoreElements,
  map,
  merge,
  pairwise,
  retry,
  switchMap,
  withLatestFrom,
} from 'rxjs';
import { ObdDiagnosticsService } from './diagnostics.service';
import { joinScan } from './join-scan';
import type { ObdFeedValue, ObdScanRecord } from './types';

type Scans = Parameters<typeof joinScan>[2];

const RETRIES = { count: 3, delay: 5000 };

/** Takes the scans over that arrive for the open appraisal while the user works on it. */
@Injectable({ providedIn: 'root' })
export class ObdService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly tolvanService = inject(TolvanService);
  private readonly firebase = inject(FirebaseService);
  private readonly diagnostics = inject(ObdDiagnosticsService);

  private feed: FirebaseObject<ObdFeedValue> | null = null;
  /** The scan that whoever has the appraisal open may only read, and how it is taken over. */
  private seen: { id: Appraisal['id']; join: (appraisal: Appraisal) => Appraisal } | null = null;

  /** The scans that arrive for the appraisal that is bound now. */
  get recalculateEventReceived$(): Observable<ObdFeedValue> {
    return this.values$.pipe(filter((value): value is ObdFeedValue => !!value?.data?.recalculate));
  }

  private get values$(): Observable<ObdFeedValue | null> {
    return this.feed?.valueChanges() ?? NEVER;
  }

  setupFirebaseObject(appraisalId: number): FirebaseObject<ObdFeedValue> {
    return (this.feed = this.firebase.object(`appraisals/${appraisalId}`, FirebasePathType.DEALER));
  }

  dropFirebaseObject(): void {
    this.feed = null;
    this.seen = null;
  }

  /** For the appraisal that takes the place of one that was closed to changes when it was scanned. */
  withSeenScan(appraisal: Appraisal): Appraisal {
    return this.seen && this.seen.id === appraisal.id ? this.seen.join(appraisal) : appraisal;
  }

  getObdDataForAppraisalV2(appraisalId: number): Observable<{ data?: ObdScanRecord }> {
    return this.tolvanService.getRequest(TolvanEndpoints.obdV2(appraisalId));
  }

  /**
   * Gives the record of each scan, once the appraisal has it. A scan of a car that is no longer open, or
   * whose record can't be had, stays where it is until that car is opened again.
   */
  obdDataFeed$(appraisalId: number): Observable<{ data?: ObdScanRecord }> {
    const isNews$ = this.values$.pipe(map((_value, index) => index > 0));
    const scans$ = this.recalculateEventReceived$.pipe(
      withLatestFrom(isNews$),
      filter(() => this.appraisalStore.isOpen(appraisalId)),
      switchMap(([value, isNews]) => {
        const { obd2: former } = this.appraisalStore.getAppraisal();
        return this.getObdDataForAppraisalV2(appraisalId).pipe(
          // When the scan was made stands in the record of the appraisal.
          switchMap((reply) => this.appraisalStore.catchUp().then(() => reply)),
          retry(RETRIES),
          this.appraisalStore.whileOpen(appraisalId),
          filter(({ data }) => this.take(value, { former, latest: data })),
          // A scan that nobody may take over is there at each visit.
          filter(() => isNews || this.seen?.id !== appraisalId),
          catchError((error: unknown) => {
            logError(error);
            return EMPTY;
          }),
        );
      }),
    );
    // Whoever may only read has the findings and their prices once somebody has taken them over.
    const takenOver$ = this.values$.pipe(
      pairwise(),
      filter(([before, now]) => !!before?.data && !now?.data),
      filter(() => this.appraisalStore.isOpen(appraisalId)),
      switchMap(() => this.appraisalStore.catchUp().catch(logError)),
    );
    return merge(scans$, takenOver$.pipe(ignoreElements()));
  }

  conditionallyUpdateAppraisalProperties(
    appraisal: Appraisal,
    value: ObdFeedValue,
  ): { appraisal: Appraisal; didChange: boolean } {
    const source = value.data?.source;
    const hasNewSource = !!source && String(source) !== String(appraisal.source);
    if (hasNewSource) appraisal.source = String(source);

    const vehicle = this.appraisalStore.getVehicle();
    const diagnostics = this.diagnostics.toDiagnosticAdjustmentsArray(value, vehicle);
    const hasNewDiagnostics =
      diagnostics.length === 0 ||
      !this.diagnostics.isEqual(diagnostics, appraisal.obd2?.diagnostics);
    if (hasNewDiagnostics) {
      appraisal.obd2 = {
        ...appraisal.obd2,
        diagnostics,
        issue_count: diagnostics.filter((diagnostic) => diagnostic.value > 0).length,
        value_deduct: diagnostics.reduce((sum, diagnostic) => sum + diagnostic.value, 0),
      };
    }
    return { appraisal, didChange: hasNewSource || hasNewDiagnostics };
  }

  /** Nobody else needs to take the scan over, once the appraisal is saved with it. */
  sendUpdate(): void {
    const { appraisalStore, feed } = this;
    defer(() => appraisalStore.flushPendingSave())
      .pipe(retry(RETRIES), appraisalStore.whileOpen(appraisalStore.getAppraisal().id))
      .subscribe({ next: () => feed?.update({ data: null }), error: logError });
  }

  /** Whoever may only read the appraisal sees the scan, and leaves it for those who work on it. */
  private take(value: ObdFeedValue, scans: Scans): boolean {
    const { former, latest } = scans;
    const appraisal = this.appraisalStore.getAppraisal();
    if (isReadOnly(appraisal, this.vexaService.user?.profile)) {
      this.seen = { id: appraisal.id, join: (record) => this.join(record, value, scans) };
      this.appraisalStore.setPartialAppraisal({ obd2: latest });
      return former?.scan_id !== latest?.scan_id;
    }
    this.appraisalStore.setAppraisal(this.join(appraisal, value, scans));
    this.appraisalStore.saveAppraisalDebounced();
    this.sendUpdate();
    return true;
  }

  private join(appraisal: Appraisal, value: ObdFeedValue, scans: Scans): Appraisal {
    const pending = value.data ?? {};
    const { location } = pending;
    const scanned = joinScan(appraisal, pending, scans);
    if (location) scanned.location = { lat: location.lat, lon: location.lon, fromScanner: 0 };
    return this.conditionallyUpdateAppraisalProperties(scanned, value).appraisal;
  }
}
