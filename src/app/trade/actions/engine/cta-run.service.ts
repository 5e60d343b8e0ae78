import { Injectable, inject } from '@angular/core';
import { Translatable, type TranslatableParams } from '@app/core/common/translatable';
import { logError } from '@app/core/session/http/errors';
import { inTime } from '@app/core/session/http/in-time';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { WindowService } from '@app/core/state/window.service';
import type { NotificationOptions } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AvailableActionsService } from './available-actions.service';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNavService } from './cta-nav.service';
import { CtaStatusService } from './cta-status.service';
import type { CtaType } from './cta-type';
import { CtaView } from './cta-view';
import { DeliveryService } from './delivery.service';

const ELSEWHERE: NotificationOptions = { timeoutInMs: 8_000 };

type Tell = (
  kind: 'Success' | 'Error',
  message: string | Translatable,
  options?: NotificationOptions,
) => void;

/**
 * The way of everything that leaves the house. `once` is the gate; inside it an action starts, and
 * succeeds or fails for the appraisal whose id it was given, whichever is open by then.
 */
@Injectable({ providedIn: 'root' })
export class CtaRunService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly delivery = inject(DeliveryService);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly navService = inject(CtaNavService);
  private readonly notificationService = inject(NotificationService);
  private readonly statusService = inject(CtaStatusService);
  private readonly userScope = inject(UserScope);
  private readonly windowService = inject(WindowService);

  /** How to tell what becomes of a vehicle's action under way, by its appraisal. */
  private readonly underWay = new Map<number, Tell>();

  constructor() {
    this.userScope.onEnd(() => this.underWay.clear());
  }

  /**
   * Call it where the user confirms. Does nothing while something of the same vehicle is on its way,
   * and ends with a word where the rules say no to the record as the back end has it now. `before`
   * undoes what a first try has changed; an `id` of 0 stands for a vehicle that nobody has appraised.
   * `agreed` reads the figure that the user agreed to: once it is another one, he is asked anew.
   */
  async once(
    type: CtaType,
    work: (id: number) => Promise<unknown>,
    before: Partial<Appraisal> = {},
    id = this.appraisalStore.getAppraisal().id,
    agreed: () => unknown = () => null,
  ): Promise<void> {
    if (id == null || this.underWay.has(id)) return;
    this.underWay.set(id, this.teller(id));
    this.loadingService.patchLoadingByType(type, true);
    try {
      const obstacle = await this.obstacleTo(type, before, id, agreed);
      if (!this.isOpen(id)) return;
      if (obstacle) {
        this.refuse(obstacle);
        return;
      }
      if (this.delivery.isInDoubt(type.value, id)) {
        const mayGo = await this.delivery.mayRepeat(type.value, id);
        if (!this.isOpen(id)) return;
        if (!mayGo && id) {
          await this.appraisalStore.loadAppraisal(id).catch(logError);
        }
        if (!mayGo) return;
      }
      await work(id);
    } finally {
      this.underWay.delete(id);
      this.end(type, id);
    }
  }

  /** Why it can't be done as things stand now, not as they stood when the page was opened. */
  async obstacleTo(
    { value }: CtaType,
    before: Partial<Appraisal> = {},
    id = this.appraisalStore.getAppraisal().id,
    agreed: () => unknown = () => null,
  ): Promise<string | null> {
    const figure = agreed();
    try {
      if (id) await inTime(this.appraisalStore.catchUp());
    } catch (error) {
      logError(error);
      return 'cta.notChecked';
    }
    if (!this.availableActions.mayRun(value, before)) return 'cta.notOnOffer';
    return agreed() === figure ? null : 'cta.figureChanged';
  }

  start(type: CtaType, params: TranslatableParams = {}): void {
    this.loadingService.patchLoadingByType(type, true, null, params);
    this.navService.setState({
      currentView: CtaView.ActionSyncing(),
      actionSyncingBackView: null,
    });
  }

  succeed(type: CtaType, messageKey: string, id: number, options?: NotificationOptions): void {
    if (this.appraisalStore.isOpen(id)) {
      this.statusService.setStatusForOne(type.value, null);
      this.loadingService.patchLoadingByType(type, false, true);
      this.navService.closeActionsAndGoToDefaultViewIfMobileOrTablet();
    }
    this.tell('Success', messageKey, id, options);
  }

  /** The response comes first: it takes the marks of earlier runs away. */
  fail(type: CtaType, message: string | Translatable, id: number): void {
    if (!this.appraisalStore.isOpen(id)) {
      this.tell('Error', message, id);
      return;
    }
    this.loadingService.patchLoadingByType(type, false, false);
    this.tellHere(message);
    this.statusService.setStatusForOne(type.value, 'error');
    this.availableActions.recalculate();
    this.navService.goToDefaultView();
  }

  /** On small screens the column may have been closed meanwhile. */
  tellHere(message: string | Translatable): void {
    this.errorsService.setSingleResponse(message);
    const isHidden =
      this.windowService.getState().isMobileOrTablet &&
      !this.navService.getState().mobileTabletActionsVisible;
    if (isHidden) this.notificationService.showErrorMessageOnAppraisal(message);
  }

  /** A toast alone, for actions that show the rest themselves. */
  tell(
    kind: 'Success' | 'Error',
    message: string | Translatable,
    id: number,
    options?: NotificationOptions,
  ): void {
    this.underWay.get(id)?.(kind, message, options);
  }

  /**
   * Take it at the press. Its toasts name the vehicle once another one or a list is on the screen, and
   * never reach the next user.
   */
  teller(id = this.appraisalStore.getAppraisal().id ?? 0): Tell {
    const vehicle = this.appraisalStore.ymmt;
    const isSameUser = sameStill(() => this.userScope.current);
    return (kind, message, options) => {
      if (!isSameUser()) return;
      if (this.isOpen(id)) {
        this.notificationService[`show${kind}MessageOnAppraisal`](message, {}, options);
        return;
      }
      const outcome = Translatable.fromInput(message);
      const text = new Translatable('delivery.outcome', { vehicle, outcome });
      this.notificationService[`show${kind}`](text, ELSEWHERE);
    };
  }

  private end(type: CtaType, id: number): void {
    if (!this.isOpen(id)) this.loadingService.endElsewhere(type, id);
    else if (this.loadingService.typeIsLoading(type)) {
      this.loadingService.patchLoadingByType(type, false, false);
    }
  }

  private isOpen(id: number): boolean {
    return id ? this.appraisalStore.isOpen(id) : !this.appraisalStore.getAppraisal().id;
  }

  /** What the rules don't allow ends with a word. */
  refuse(reason = 'cta.notOnOffer'): void {
    this.availableActions.recalculate();
    this.tellHere(reason);
    this.navService.goToDefaultView();
  }
}
