import { Injectable, inject } from '@angular/core';
import {
  FirebaseObject,
  FirebasePathType,
  FirebaseService,
} from '@app/core/platform/firebase.service';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { LightsDisclosuresStateService } from '@app/vehicle/record/condition/lights-disclosures-state.service';
import { MechanicalDisclosuresStateService } from '@app/vehicle/record/condition/mechanical-disclosures-state.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { NEVER, Observable, filter, switchMap, tap } from 'rxjs';
import { ObdDiagnosticsService } from './diagnostics.service';
import type { ObdFeedValue, ObdScanRecord } from './types';

/** Takes the scans over that arrive for the open appraisal while the user works on it. */
@Injectable({ providedIn: 'root' })
export class ObdService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly tolvanService = inject(TolvanService);
  private readonly firebase = inject(FirebaseService);
  private readonly diagnostics = inject(ObdDiagnosticsService);
  private readonly lights = inject(LightsDisclosuresStateService);
  private readonly mechanical = inject(MechanicalDisclosuresStateService);

  private feed: FirebaseObject<ObdFeedValue> | null = null;

  /** The scans that arrive for the appraisal that is bound now. */
  get recalculateEventReceived$(): Observable<ObdFeedValue> {
    if (!this.feed) return NEVER;
    return this.feed
      .valueChanges()
      .pipe(filter((value): value is ObdFeedValue => !!value?.data?.recalculate));
  }

  setupFirebaseObject(appraisalId: number): FirebaseObject<ObdFeedValue> {
    return (this.feed = this.firebase.object(`appraisals/${appraisalId}`, FirebasePathType.DEALER));
  }

  dropFirebaseObject(): void {
    this.feed = null;
  }

  getObdDataForAppraisalV2(appraisalId: number): Observable<{ data?: ObdScanRecord }> {
    return this.tolvanService.getRequest(TolvanEndpoints.obdV2(appraisalId));
  }

  /**
   * Writes each scan into the appraisal and gives its full record. A scan of a car that is no
   * longer open stays where it is, until that car is opened again.
   */
  obdDataFeed$(appraisalId: number): Observable<{ data?: ObdScanRecord }> {
    return this.recalculateEventReceived$.pipe(
      filter(() => this.appraisalStore.isOpen(appraisalId)),
      tap((value) => this.takeFindings(value)),
      switchMap(() =>
        this.getObdDataForAppraisalV2(appraisalId).pipe(this.appraisalStore.whileOpen(appraisalId)),
      ),
    );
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

  /** The scan was taken over: nobody else needs to. */
  sendUpdate(): void {
    void this.feed?.update({ data: null });
  }

  private takeFindings(value: ObdFeedValue): void {
    const { location, hasLightsAdjustment2, hasMechanicalIssues2 } = value.data ?? {};
    if (location) {
      const { lat, lon } = location;
      this.appraisalStore.setPartialAppraisal({ location: { lat, lon, fromScanner: 0 } });
    }
    // The sections complete the entries.
    this.lights.setDisclosures(hasLightsAdjustment2?.[0] ?? {});
    this.mechanical.setDisclosures(hasMechanicalIssues2?.[0] ?? {});

    const { appraisal, didChange } = this.conditionallyUpdateAppraisalProperties(
      this.appraisalStore.getAppraisal(),
      value,
    );
    if (!didChange) return;
    this.appraisalStore.setAppraisal(appraisal);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
