import { Injectable, inject, linkedSignal } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Subject, delay, filter, fromEvent, startWith, switchMap, take, tap } from 'rxjs';
import { CorvaskStateService } from './corvask-state.service';
import type { ObdState } from './describe-scan';
import { ObdStateService } from './obd-state.service';
import { ObdService } from './obd.service';

/** Whoever types would go on into the notice, which also closes his dialog with what he has typed there. */
const TYPING = ':read-write:focus, mat-dialog-container :read-write';
const nobodyTypes$ = fromEvent(document, 'focusout').pipe(
  delay(500),
  startWith(null),
  filter(() => !document.querySelector(TYPING)),
  take(1),
);

/** Tells of the scans that arrive for the open appraisal. */
@Injectable({ providedIn: 'root' })
export class ObdMessageStateService extends BaseService {
  /** The user has read that a scan has arrived. */
  readonly dataReceivedMessageConfirmed$ = new Subject<void>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly confirmService = inject(ConfirmService);
  private readonly obdService = inject(ObdService);
  private readonly obdState = inject(ObdStateService);
  private readonly corvaskState = inject(CorvaskStateService);

  constructor() {
    super();
    inject(UserScope).onEnd(() => this.reset());
  }

  /** To be called for each appraisal that is opened, once it has loaded. */
  initialize(): boolean {
    if (!this.vexaService.user?.profile.dealer.obd_enabled) return false;
    this.endSubscriptions();
    const { id } = this.appraisalStore.getAppraisal();
    if (id) {
      const isOpen = this.appraisalStore.sameVisit();
      const scans$ = this.obdService.obdDataFeed$(id).pipe(
        tap(() => this.renewReport()),
        switchMap(() => nobodyTypes$),
        filter(isOpen),
      );
      this.takeUntilDestroyed(scans$).subscribe(() => this.tellUser(isOpen));
    }
    return true;
  }

  updateTranslation(..._inputs: unknown[]): void {
    this.obdState.setTranslationsAndUpdateState();
  }

  reset(): void {
    this.endSubscriptions();
  }

  /** Until the new report is there, the scan says how it ended. */
  private renewReport(): void {
    const { color } = this.obdState.getState();
    const { response } = this.corvaskState.getState();
    if (color && response) this.corvaskState.setState({ response: { ...response, color } });
    this.corvaskState.fetchKestrinReport();
  }

  /** Its sentence follows what colleagues do to the prices meanwhile, but not to another appraisal. */
  private tellUser(isOpen: () => boolean): void {
    const found = linkedSignal<ObdState['translationKey'], ObdState['translationKey']>({
      source: this.obdState.selectSignal(({ translationKey }) => translationKey),
      computation: (key, before) => (before && !isOpen() ? before.value : key),
    });
    this.confirmService.closeModal();
    this.confirmService
      .confirmViaModal({
        data: {
          minWidth: '300px',
          maxWidth: '300px',
          get title() {
            return `obd.modal.title.${found()}`;
          },
          get description() {
            return `obd.modal.message.${found()}`;
          },
          confirmLabel: 'ok',
          hasConfirmButton: true,
          hasCancelButton: false,
        },
      })
      .subscribe(() => this.dataReceivedMessageConfirmed$.next());
  }
}
