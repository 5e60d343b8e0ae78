import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { UserScope } from '@app/core/state/user-scope';
import { samePage } from '@app/core/utils/still';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import type { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaLoadingService, type CtaTexts } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaRunService, type Obstacle } from '@app/trade/actions/engine/cta-run.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import type { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import type { PageAction } from '@app/trade/actions/engine/page-actions';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** An outcome is a toast once its user has gone on to something else. */
const TOAST_MS = 8_000;

/** An action under way. Both ends name the view to which "Back" leads. */
export interface RunningAction {
  /** Whether the user still waits for it. */
  isWatched(): boolean;
  succeed(backView: CtaView): void;
  fail(texts: CtaTexts, backView: CtaView): void;
  /** Ends before anything was sent. */
  refuse(obstacle: Obstacle, formView: CtaView): void;
  /** Goes on to that view at once, where it says enough by itself. */
  leave(): void;
}

/** Tells what becomes of the marketplace's actions, and lets each run once at a time. */
@Injectable({ providedIn: 'root' })
export class MarketplaceProgressService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly ctaErrors = inject(CtaErrorsService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly ctaStatus = inject(CtaStatusService);
  private readonly notificationService = inject(NotificationService);
  private readonly navService = inject(NavService);
  private readonly runs = inject(CtaRunService);

  /** By what they act on. */
  private readonly running = new Set<string>();

  constructor() {
    inject(UserScope).onEnd(() => this.running.clear());
  }

  /**
   * Null while the same action runs on the same record: its progress is shown again. Null, too, where
   * the rules say no to what it is.
   */
  begin(
    type: CtaType,
    recordId: number,
    action: CtaActionValue | PageAction = type.value,
  ): RunningAction | null {
    const key = `${type.value} ${recordId}`;
    const isRunning = this.running.has(key);
    const text = isRunning ? null : this.availableActions.obstacleTo(action);
    if (text) {
      this.runs.refuse({ text, isPassing: false });
      return null;
    }
    if (!isRunning) {
      this.ctaErrors.notePress();
      this.running.add(key);
      this.ctaLoading.patchLoadingByType(type, true);
    }
    this.ctaNav.setActionSyncingBackView(null);
    this.ctaNav.setViewByValue(CtaView.ActionSyncing());
    return isRunning ? null : this.follow(type, key);
  }

  private follow(type: CtaType, key: string): RunningAction {
    const vehicle = this.appraisalStore.ymmt;
    const appraisalId = this.appraisalStore.getAppraisal().id ?? 0;
    const isSamePage = samePage(this.navService);
    const isWatched = () => isSamePage() && this.ctaNav.currentViewIs(CtaView.ActionSyncing());
    const end = (backView: CtaView) => {
      this.running.delete(key);
      if (isWatched()) this.ctaNav.setActionSyncingBackView(backView);
      else this.ctaLoading.end(type, appraisalId);
      return isWatched();
    };
    const toast = (outcome: Translatable | null) =>
      new Translatable('marketplace.outcome', { vehicle, outcome });
    const options = { timeoutInMs: TOAST_MS };

    const refuse = ({ text, isPassing }: Obstacle, formView: CtaView) => {
      if (!end(isPassing ? formView : this.ctaNav.defaultView)) {
        this.notificationService.showError(toast(Translatable.fromInput(text)), options);
        return;
      }
      this.ctaLoading.patchLoadingByType(type, false, false);
      this.ctaNav.goToBackViewOrDefaultThenClearBackView();
      this.runs.tellHere(text);
    };

    return {
      isWatched,
      refuse,
      leave: () => isWatched() && this.ctaNav.goToBackViewOrDefaultThenClearBackView(),
      succeed: (backView) => {
        const texts = this.ctaLoading.getSuccessMessagesByCtaType(type);
        if (end(backView)) {
          this.ctaLoading.setSuccess(type, texts);
        } else this.notificationService.showSuccess(toast(texts.text), options);
      },
      fail: (texts, backView) => {
        if (end(backView)) {
          this.ctaStatus.setStatusForOne(type.value, 'error');
          this.ctaLoading.setError(type, texts);
        } else this.notificationService.showError(toast(texts.description), options);
      },
    };
  }
}
