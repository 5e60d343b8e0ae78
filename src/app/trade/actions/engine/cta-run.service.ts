import { Injectable, inject } from '@angular/core';
import {
  isAppraisalPageComponent,
  isInventoryPageComponent,
} from '@app/core/common/component-name';
import { Translatable, type TranslatableParams } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { dollarDisplay } from '@app/core/utils/numbers';
import { samePage, sameStill } from '@app/core/utils/still';
import { WindowService } from '@app/core/state/window.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type {
  NotificationHandle,
  NotificationOptions,
} from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { filter, firstValueFrom } from 'rxjs';
import { AvailableActionsService } from './available-actions.service';
import type { CtaActionValue } from './cta-action-value';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNavService } from './cta-nav.service';
import { CtaStatusService } from './cta-status.service';
import type { CtaType } from './cta-type';
import { CtaView } from './cta-view';
import { type PageAction, isSale } from './page-actions';
import { PendingSaleService } from './pending-sale.service';

const ELSEWHERE: NotificationOptions = { timeoutInMs: 8_000 };

/** Answers with the toast, unless that waits until the customer has gone. */
type Tell = (
  kind: 'Success' | 'Error',
  message: string | Translatable,
  options?: NotificationOptions,
) => NotificationHandle | undefined;

/** What decides about a press besides the rules and the record. */
export interface Press {
  /** The appraisal that it is about; 0 stands for a vehicle that nobody has appraised. */
  id?: number | null;
  /** Reads anew what else the rules ask for, such as a bid or a listing. */
  lookAgain?(): Promise<unknown>;
  /** The amount that the user agreed to. Once it is another one, he is asked anew. */
  amount?(): number | null | undefined;
  /** The one on which he has decided, where the page may show another one by now. */
  agreed?: number | null;
  /** Says so, with the amount `now` and the one `before`. */
  changedKey?: string;
  /** A colleague has done the same by now. The page shows it; nobody has to be told. */
  isDone?(): boolean;
}

export interface Obstacle {
  text: string | Translatable;
  /** The next press may go well. */
  isPassing: boolean;
}

/**
 * The way of everything that leaves the house. `once` is the gate; inside it an action starts, and
 * succeeds or fails for the appraisal whose id it was given, whichever is open by then.
 */
@Injectable({ providedIn: 'root' })
export class CtaRunService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly mode = inject(BrontideModeStateService);
  private readonly navService = inject(CtaNavService);
  private readonly notificationService = inject(NotificationService);
  private readonly pages = inject(NavService);
  private readonly pendingSale = inject(PendingSaleService);
  private readonly statusService = inject(CtaStatusService);
  private readonly userScope = inject(UserScope);
  private readonly windowService = inject(WindowService);

  /** How to tell what becomes of a vehicle's action under way, and whom to lead on, by its appraisal. */
  private readonly underWay = new Map<number, { tell: Tell; isStillThere: () => boolean }>();

  constructor() {
    this.userScope.onEnd(() => this.underWay.clear());
    // An offer of several steps would end halfway.
    warnsBeforeClosing(() => this.underWay.size > 0);
  }

  /**
   * Call it where the user confirms. Does nothing while something of the same vehicle is on its way,
   * and ends with a word where the rules say no to things as they stand on the back end by now. The page
   * shows afterwards what has become of the record.
   */
  async once(
    type: CtaType,
    work: (id: number) => Promise<unknown>,
    { id = this.appraisalStore.getAppraisal().id, ...press }: Press = {},
  ): Promise<void> {
    if (id == null || this.underWay.has(id)) return;
    this.underWay.set(id, { tell: this.teller(id), isStillThere: samePage(this.pages) });
    this.errorsService.notePress();
    this.loadingService.patchLoadingByType(type, true);
    try {
      const obstacle = await this.obstacleTo(type.value, press);
      if (!this.isOpen(id)) {
        this.tell('Error', 'cta.leftTooSoon', id);
        return;
      }
      if (obstacle) {
        if (!press.isDone?.()) this.refuse(obstacle);
        return;
      }
      // Photos may have been deleted since the action was chosen. What it lacks is listed then.
      const appraisal = this.appraisalStore.getAppraisal();
      if (!this.errorsService.passesValidation(type.value, appraisal)) return;
      await work(id);
    } finally {
      this.underWay.delete(id);
      this.loadingService.end(type, id);
    }
    // What it has made of the record elsewhere. The next press need not wait: it looks again itself.
    if (this.appraisalStore.isOpen(id)) await this.appraisalStore.catchUp().catch(logError);
  }

  /** Why it can't be done as things stand now, not as they stood when the page was opened. */
  async obstacleTo(
    action: CtaActionValue | PageAction,
    press: Omit<Press, 'id'> = {},
  ): Promise<Obstacle | null> {
    const { lookAgain, amount, agreed = amount?.(), changedKey = 'cta.amountChanged' } = press;
    const isSameVehicle = sameStill(() => this.appraisalStore.getAppraisal().id);
    try {
      await Promise.all([this.appraisalStore.catchUp(), lookAgain?.()]);
      if (isSale(action)) await this.pendingSale.lookAgain();
    } catch (error) {
      logError(error);
      // What was on offer may be sold or taken back by now.
      const isGone = describeFailure(error).status === 404;
      return { text: isGone ? 'cta.gone' : 'cta.notChecked', isPassing: !isGone };
    }
    // What decides about it and goes out with it is that of the next vehicle by now.
    if (!isSameVehicle()) return { text: 'cta.leftTooSoon', isPassing: true };
    const text = this.availableActions.obstacleTo(action);
    if (text) return { text, isPassing: false };
    const now = amount?.();
    if (now === agreed) return null;
    // Where nobody had bid yet, there was no amount.
    const amounts = { now: dollarDisplay(now ?? 0), before: dollarDisplay(agreed ?? 0) };
    return { text: new Translatable(changedKey, amounts), isPassing: true };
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
      this.loadingService.patchLoadingByType(type, false, true);
      this.navService.closeActionsAndGoToDefaultViewIfMobileOrTablet();
    }
    this.tell('Success', messageKey, id, options);
  }

  fail(type: CtaType, message: string | Translatable, id: number): void {
    if (!this.appraisalStore.isOpen(id)) {
      this.tell('Error', message, id);
      return;
    }
    this.loadingService.patchLoadingByType(type, false, false);
    this.tellHere(message);
    this.statusService.setStatusForOne(type.value, 'error');
    this.navService.goToDefaultView();
  }

  /** The page may have been left meanwhile, and on small screens the column may have been closed. */
  tellHere(message: string | Translatable): void {
    this.errorsService.setSingleResponse(message);
    const isClosed =
      this.windowService.getState().isMobileOrTablet &&
      !this.navService.getState().mobileTabletActionsVisible;
    if (isClosed || this.isPageLeft()) this.teller()('Error', message);
  }

  /** A toast alone, for actions that show the rest themselves. */
  tell(
    kind: 'Success' | 'Error',
    message: string | Translatable,
    id: number,
    options?: NotificationOptions,
  ): NotificationHandle | undefined {
    return this.underWay.get(id)?.tell(kind, message, options);
  }

  /** Take it at the press. Its toasts name the vehicle once another one or a list is on the screen. */
  teller(id = this.appraisalStore.getAppraisal().id ?? 0): Tell {
    const vehicle = this.appraisalStore.ymmt;
    return (kind, message, options) =>
      this.inSight(() => {
        if (this.isInSight(id)) {
          return this.notificationService[`show${kind}MessageOnAppraisal`](message, {}, options);
        }
        const outcome = Translatable.fromInput(message);
        const text = new Translatable('delivery.outcome', { vehicle, outcome });
        return this.notificationService[`show${kind}`](text, ELSEWHERE);
      });
  }

  /** What the staff has begun is told once they have the screen back from the customer. */
  private inSight(tell: () => NotificationHandle): NotificationHandle | undefined {
    const isCustomerThere = !!this.mode.getState().isConsumerMode;
    if (!isCustomerThere || this.errorsService.getState().isForCustomer) return tell();
    const isSameUser = sameStill(() => this.userScope.current);
    const isBack$ = this.mode.isConsumerMode$.pipe(filter((isCustomer) => !isCustomer));
    void firstValueFrom(isBack$).then(() => isSameUser() && tell());
    return undefined;
  }

  /** Ask it before an answer leads to another page: is the user where he pressed? */
  isStillThere(id: number): boolean {
    return !!this.underWay.get(id)?.isStillThere();
  }

  /** Whether the user still sees what the column says of it. */
  isInSight(id: number): boolean {
    return this.isOpen(id) && !this.isPageLeft();
  }

  /** A list still holds the appraisal that was open before. */
  private isPageLeft(): boolean {
    const { componentName: name } = this.pages.getState();
    return !!name && !isAppraisalPageComponent(name) && !isInventoryPageComponent(name);
  }

  private isOpen(id: number): boolean {
    return id ? this.appraisalStore.isOpen(id) : !this.appraisalStore.getAppraisal().id;
  }

  /** Ends with a word. What may go well at the next press keeps its form, and all that was entered. */
  refuse({ text, isPassing }: Obstacle): void {
    this.tellHere(text);
    if (!isPassing) this.navService.goToDefaultView();
  }
}
