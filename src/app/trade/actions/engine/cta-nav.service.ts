import { Injectable, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { BaseStore } from '@app/core/base/base-store';
import { OpenVehicleKind, OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { WindowService } from '@app/core/state/window.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { actionsOf } from './action-views';
import { CtaErrorsService } from './cta-errors.service';
import { CtaView } from './cta-view';
import { CtaViewId } from './cta-view-id';

export interface CtaNavState {
  currentView: CtaView | null;
  /** It came while a customer looked on, of something that he saw begin. */
  isOpenedForCustomer: boolean;
  /** The views shown so far, oldest first. */
  history: readonly CtaViewId[];
  mobileTabletActionsVisible: boolean;
  /** Where the progress view leads back to. */
  actionSyncingBackView: CtaView | null;
  /** While an offer is being asked for, the page lets nobody change what it is based on. */
  appraisalControlsDisabled: boolean;
}

const landings: Record<OpenVehicleKind, () => CtaView> = {
  appraisal: CtaView.ActionsLanding,
  inventory: CtaView.InventoryMainLanding,
  maSelling: CtaView.InventoryMaSellingLanding,
  maBuying: CtaView.InventoryMaBuyingLanding,
};

/** Says which view the action column shows, and whether it lies over the page on small screens. */
@Injectable({ providedIn: 'root' })
export class CtaNavService extends BaseStore<CtaNavState> {
  private readonly errorsService = inject(CtaErrorsService);
  private readonly mode = inject(BrontideModeStateService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly windowService = inject(WindowService);

  /** What the staff has open is put away while a customer looks on, and comes back afterwards. */
  readonly isPutAway = computed(() => this.isConsumerMode() && !this.isOpenedForCustomer());
  private readonly isConsumerMode = this.mode.isConsumerMode;
  private readonly isOpenedForCustomer = this.selectSignal((state) => state.isOpenedForCustomer);

  readonly currentViewId$ = this.select$(({ currentView }) => currentView?.id ?? null);
  readonly currentViewChatVisibility$ = this.select$(
    ({ currentView }) => currentView?.elements.chat ?? null,
  );
  readonly mobileTabletActionsVisible$ = this.selectBoolean$(
    ({ mobileTabletActionsVisible }) => mobileTabletActionsVisible,
  );

  constructor() {
    super({
      currentView: null,
      isOpenedForCustomer: false,
      history: [],
      mobileTabletActionsVisible: false,
      actionSyncingBackView: null,
      appraisalControlsDisabled: false,
    });
    inject(UserScope).onEnd(() => this.resetForNewUser());
    // The next vehicle begins with its page.
    toObservable(computed(() => this.openVehicle.vehicle()?.id)).subscribe(() =>
      this.setMobileTabletActionsVisibility(false),
    );
  }

  /** Vehicles in stock have landing views of their own. */
  get defaultView(): CtaView {
    return landings[this.openVehicle.vehicle()?.kind ?? 'appraisal']();
  }

  override setState(partial: Partial<CtaNavState>): CtaNavState | undefined {
    const { currentView, history } = partial;
    if (!currentView || history) return super.setState(partial);
    const isOpenedForCustomer =
      !!this.mode.getState().isConsumerMode &&
      this.errorsService.getState().isForCustomer &&
      isStepOfAction(currentView);
    return super.setState({
      ...partial,
      isOpenedForCustomer,
      history: [...this.state.history, currentView.id],
    });
  }

  protected override fieldsThatFollow(): Partial<CtaNavState> {
    const branding = this.vexaService.user?.profile.dealer.branding;
    return { appraisalControlsDisabled: this.currentViewIs(CtaView.GetOffer(branding)) };
  }

  setViewByValue(currentView: CtaView): void {
    this.setState({ currentView });
  }

  /** The id may come from a link: one that names no view shows the default one. */
  setViewById(id: CtaViewId | string | null | undefined): void {
    this.setViewByValue(CtaView._findById(id) ?? this.defaultView);
  }

  goToDefaultView(): void {
    this.setViewByValue(this.defaultView);
  }

  goToViewByIdOrDefaultView(id: CtaViewId | string | null | undefined): void {
    // A link is followed like a press.
    this.errorsService.notePress();
    this.setViewById(id);
  }

  isDefaultView(): boolean {
    return this.currentViewIs(this.defaultView);
  }

  currentViewIs(view: CtaView): boolean {
    return CtaView._isSameType(view, this.state.currentView);
  }

  currentViewMatchesAny(views: readonly CtaView[]): boolean {
    return views.some((view) => this.currentViewIs(view));
  }

  setMobileTabletActionsVisibility(
    mobileTabletActionsVisible: boolean,
    others: Partial<CtaNavState> = {},
  ): void {
    this.setState({ ...others, mobileTabletActionsVisible });
  }

  closeActionsAndGoToDefaultView(): void {
    this.setMobileTabletActionsVisibility(false, { currentView: this.defaultView });
  }

  closeActionsAndGoToDefaultViewIfMobileOrTablet(): void {
    if (this.windowService.getState().isMobileOrTablet) this.closeActionsAndGoToDefaultView();
  }

  setActionSyncingBackView(actionSyncingBackView: CtaView | null): void {
    this.setState({ actionSyncingBackView });
  }

  goToBackViewOrDefaultThenClearBackView(): void {
    const currentView = this.state.actionSyncingBackView ?? this.defaultView;
    this.setState({ currentView, actionSyncingBackView: null });
  }
}

const isStepOfAction = ({ id }: CtaView): boolean =>
  id === CtaViewId.ActionSyncing || actionsOf(id).length > 0;
