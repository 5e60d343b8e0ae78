import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import {
  type DisclosuresModeState,
  DisclosuresStore,
} from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  AppraisalReadOnlyService,
  type ReadOnlyState,
} from '@app/vehicle/record/store/read-only.service';
import { Subject, combineLatest } from 'rxjs';
import { CorvaskStateService } from './corvask-state.service';
import { obdMessageKey } from './obd-message-key';
import { ObdStateService } from './obd-state.service';
import { ObdService } from './obd.service';
import type { CorvaskReportState, ObdScanRecord } from './types';

export interface ObdMessageState {
  translationKey: string | null;
  resetKey: string | null;
}

/** Follows the scans that arrive for the open appraisal, and says what they mean. */
@Injectable({ providedIn: 'root' })
export class ObdMessageStateService extends BaseStore<ObdMessageState> {
  /** The user has read that a scan has arrived. */
  readonly dataReceivedMessageConfirmed$ = new Subject<void>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly readOnly = inject(AppraisalReadOnlyService);
  private readonly vexaService = inject(VexaService);
  private readonly confirmService = inject(ConfirmService);
  private readonly obdService = inject(ObdService);
  private readonly obdState = inject(ObdStateService);
  private readonly corvaskState = inject(CorvaskStateService);

  constructor() {
    super({ translationKey: null, resetKey: null });
    inject(UserScope).onEnd(() => this.reset());
  }

  /** To be called for each appraisal that is opened, once it has loaded. */
  initialize(): boolean {
    if (!this.vexaService.user?.profile.dealer.obd_enabled) return false;
    this.endSubscriptions();
    const { id } = this.appraisalStore.getAppraisal();
    if (id) {
      this.takeUntilDestroyed(this.obdService.obdDataFeed$(id)).subscribe({
        next: ({ data }) => this.takeScan(data),
        error: logError,
      });
    }
    const inputs$ = combineLatest([
      this.disclosuresStore.mode$,
      this.readOnly.state$,
      this.corvaskState.state$,
    ]);
    this.takeUntilDestroyed(inputs$).subscribe((inputs) => this.updateTranslation(...inputs));
    return true;
  }

  updateTranslation(
    { isDetail }: DisclosuresModeState,
    { isReadOnly }: ReadOnlyState,
    { response }: CorvaskReportState,
  ): void {
    const appraisal = this.appraisalStore.getAppraisal();
    const { user } = this.vexaService;
    this.setState({
      translationKey: obdMessageKey({
        appraisal,
        user,
        isDetail,
        isReadOnly,
        reportColor: response?.color,
      }),
      resetKey: appraisal.obd2?.manualReset ? 'dtc.manualReset' : null,
    });
  }

  reset(): void {
    this.endSubscriptions();
    this.setState({ translationKey: null, resetKey: null });
  }

  private takeScan(record: ObdScanRecord | undefined): void {
    this.appraisalStore.setPartialAppraisal({ obd2: record });
    const { obd2, lastScanDate } = this.appraisalStore.getAppraisal();
    const { response } = this.corvaskState.getState();
    // Until the new report is there, the scan says how it ended.
    if (obd2?.color && response) {
      this.corvaskState.setState({ response: { ...response, color: obd2.color } });
    }
    this.updateTranslation(
      this.disclosuresStore.getState().mode,
      this.readOnly.getState(),
      this.corvaskState.getState(),
    );
    this.tellUser();
    this.obdService.sendUpdate();
    this.corvaskState.fetchKestrinReport();
    this.obdState.setTranslationsAndUpdateState(obd2, lastScanDate);
  }

  private tellUser(): void {
    const { translationKey } = this.state;
    this.confirmService.closeModal();
    this.confirmService
      .confirmViaModal({
        minWidth: '300px',
        maxWidth: '300px',
        data: {
          title: `obd.modal.title.${translationKey}`,
          description: `obd.modal.message.${translationKey}`,
          confirmLabel: 'ok',
          hasConfirmButton: true,
          hasCancelButton: false,
        },
      })
      .subscribe(() => this.dataReceivedMessageConfirmed$.next());
  }
}
