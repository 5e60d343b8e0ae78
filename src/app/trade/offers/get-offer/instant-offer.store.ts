/*
 * Keeps the state of the instant offer's steps and carries the offer from the first click to
 * success or refusal. handleGetOfferCtaClick() opens the first step, the steps fill in title,
 * consent and transportation, and groundAndGetOffer() validates them and hands over to
 * OfferRunService, whose result leads to onSuccess() or onError(). A run outlives the view, and
 * the user may open another appraisal meanwhile, so id and amount are fixed at the start and
 * checked against the open appraisal at the end. The state must be reset before its labels and
 * transportationEnabled can be used.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Translatable } from '@app/core/common/translatable';
import { logError } from '@app/core/session/http/errors';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { WindowService } from '@app/core/state/window.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { nestedKey } from '@app/core/utils/texts';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { type CtaTexts, CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
import { type Choice, findChoice } from '@app/ui/forms/inputs/choice';
import type { NotificationHandle } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { isReadingPriced } from '@app/vehicle/record/api/amounts.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { OfferOutcome } from '@app/vehicle/record/model/offer-outcome';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { APPRAISAL_STATUSES, OfferType } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import {
  GetOfferState,
  MIN_INSTANT_OFFER,
  PICKUP_FEE,
  TransportationOption,
} from './get-offer-state';
import { type OfferNotice, OfferNoticeService } from './offer-notice.service';
import { type OfferRun, OfferRunService } from './offer-run.service';

/**
 * Only goes into the text of the drop-off choice; nothing here measures this time.
 */
const DROPOFF_HOURS = 72;
/**
 * Milliseconds that the toast with a refusal stays up.
 */
const REFUSAL_TIMEOUT = 10_000;

/** Takes the instant offer for the open appraisal, by way of the trade desk. */
@Injectable({ providedIn: 'root' })
export class InstantOfferStore extends BaseStore<GetOfferState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaErrors = inject(CtaErrorsService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly ctaStatus = inject(CtaStatusService);
  private readonly notices = inject(OfferNoticeService);
  private readonly notificationService = inject(NotificationService);
  private readonly offers = inject(OfferRunService);
  private readonly run = inject(CtaRunService);
  private readonly tolvanService = inject(TolvanService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);
  private readonly windowService = inject(WindowService);

  private notificationRef: OfferNotice | null = null;
  /** The last one of each appraisal, which its next try takes back. */
  private readonly refusals = new Map<number, NotificationHandle | undefined>();

  constructor() {
    super(GetOfferState.create());
    // The store is a singleton and outlives its user, so the end of the session has to clear it.
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  /**
   * Runs once per user. The fetch comes first and sets its loading flag before its first await;
   * reset() then carries that flag over.
   */
  override init(): void {
    if (this.didInit) return;
    void this.conditionallyFetchDropoffLocations();
    this.reset();
    super.init();
  }

  override resetForNewUser(): void {
    // Lets init() run again for the next user, whose features and branding may differ.
    this.didInit = false;
    this.closeNotification();
    super.resetForNewUser();
  }

  /** For each step, as it opens. The terms are to be agreed to anew. */
  outlastSession(): void {
    // Just the user's own entries. The consent is left out on purpose, so a restored form still
    // asks for it.
    const entered = (state: GetOfferState) =>
      pick(state, 'titleStatus', 'transportationOptionId', 'selectedDropoffChoice');
    storeOutlastsSession({
      name: 'get-offer',
      start: entered(GetOfferState.create()),
      now: () => entered(this.state),
      take: (typed) => this.setState(typed),
    });
  }

  /**
   * Starts the form over but keeps the drop-off locations and their loading flag: they do not
   * depend on the appraisal, and losing the flag during a fetch would allow a second one.
   */
  reset(): void {
    const { isLoadingDropoffLocations, dropoffLocationChoices } = this.state;
    const offerDisplay = nestedKey(this.getOfferLabel());
    this.setState(
      GetOfferState.create({
        submitDisplay: new Translatable('getOffer.transportation.submitButton', { offerDisplay }),
        transportationEnabled: this.transportationFeatureEnabled(),
        isLoadingDropoffLocations,
        dropoffLocationChoices,
      }),
    );
  }

  // Choices

  transportationFeatureEnabled(): boolean {
    // Needs the feature in the profile and a user outside Canada. Without a user it is false.
    const { user, isCanadaUser } = this.vexaService;
    return !!user?.profile.features?.transportation_options && !isCanadaUser;
  }

  getOfferLabel(): string {
    return getConsumerOfferTranslationKey(this.branding);
  }

  async conditionallyFetchDropoffLocations(): Promise<void> {
    const { isLoadingDropoffLocations, dropoffLocationChoices } = this.state;
    if (!this.transportationFeatureEnabled()) return;
    // Neither a running fetch nor a list that is already there is fetched again. An empty list
    // counts as not fetched.
    if (isLoadingDropoffLocations || dropoffLocationChoices.length) return;
    this.setState({ isLoadingDropoffLocations: true });
    // A failure leaves the list empty instead of rejecting, since init() does not wait for this
    // promise.
    const choices = await this.tolvanService.fetchDropoffLocations().catch(() => []);
    this.setState({ isLoadingDropoffLocations: false, dropoffLocationChoices: choices });
  }

  setDidAgreeToTerms(didAgreeToTerms: boolean): void {
    this.setState({ didAgreeToTerms });
  }

  setTitleStatus(titleStatus: number | null): void {
    this.setState({ titleStatus });
  }

  setTransportationOption(transportationOptionId: TransportationOption | null): void {
    this.setState({ transportationOptionId });
  }

  selectDropoffLocationById(id: number | string | null): void {
    // An unknown id, or null for the placeholder, clears the selection.
    const found = findChoice(id, this.state.dropoffLocationChoices);
    this.setState({ selectedDropoffChoice: found ?? null });
  }

  goToSubmitted(): void {
    this.setState({ didSubmit: true });
  }

  getTransportationChoices(): Choice<TransportationOption>[] {
    const key = 'getOffer.transportation.options';
    return [
      {
        id: TransportationOption.PICKUP,
        label: `${key}.pickup.label`,
        description: new Translatable(`${key}.pickup.description`, {
          dealerName: this.vexaService.user?.profile.dealer.name,
          feeDisplay: dollarDisplay(PICKUP_FEE),
          offerDisplay: nestedKey(this.getOfferLabel()),
        }),
      },
      {
        id: TransportationOption.DROPOFF,
        label: `${key}.dropoff.label`,
        description: new Translatable(`${key}.dropoff.description`, { numHours: DROPOFF_HOURS }),
      },
    ];
  }

  // Before the offer is taken

  handleGetOfferCtaClick(): void {
    // Each click begins with a blank form, so neither an old error nor an old consent carries
    // over.
    this.reset();
    // 500 passes, 499 does not. A missing offer counts as 0 and fails as well.
    if (this.instantOffer < MIN_INSTANT_OFFER) {
      this.ctaStatus.setStatusForOne(CtaActionValue.GetOffer, 'error');
      this.showUnderMinValueErrorNotification(this.appraisalStore.getAppraisal().id);
      return;
    }
    this.showFirstView();
  }

  /**
   * The order matters, as the first failure is the one reported. A missing consent is turned down
   * without a message. A target trade of 0 asks for a price before the minimum is looked at.
   */
  doCombinedGroundAndGetOfferValidation(): boolean {
    const { appraisal, pricing } = this.appraisalStore.getState();
    if (!this.ctaErrors.passesValidation(CtaActionValue.GetOffer, appraisal)) return false;
    if (!this.state.didAgreeToTerms) return false;
    if (pricing.targetTrade === 0) {
      this.onError('contactForPrice');
      return false;
    }
    if (this.instantOffer < MIN_INSTANT_OFFER) {
      this.showUnderMinValueErrorNotification(appraisal?.id);
      return false;
    }
    return true;
  }

  showUnderMinValueErrorNotification(appraisalId: number | null | undefined): void {
    // Otherwise the earlier notice would lose its reference and could no longer be closed from
    // here.
    this.closeNotification();
    // On small screens the column would lie over the notice.
    this.ctaNav.closeActionsAndGoToDefaultViewIfMobileOrTablet();
    this.notificationRef = this.notices.show({
      text: 'getOffer.error.belowMinValue.message',
      linkText: this.translation.translate('getOffer.error.belowMinValue.buttonText'),
      appraisalId,
      showCloseButton: true,
      onDone: () => this.closeNotification(),
    });
  }

  /**
   * Also called when nothing is open; the reference is then null and stays so.
   */
  closeNotification(): void {
    this.notices.close(this.notificationRef);
    this.notificationRef = null;
  }

  onAppraisalLanding(): void {
    this.closeNotification();
  }

  // Taking the offer

  async groundAndGetOffer(): Promise<void> {
    // Checked before the run is claimed, so an incomplete form never gets as far as once().
    if (!this.doCombinedGroundAndGetOfferValidation()) return;
    // The amount is passed as a function and can be read again later: if it moves from 18,000 to
    // 13,400 during the catch-up, nothing is saved.
    await this.run.once(this.ctaType, (id) => this.takeOffer(id), {
      amount: () => this.instantOffer,
    });
  }

  setLoading(): void {
    const offerTitle = nestedKey(this.getOfferLabel());
    const texts = this.ctaLoading.getLoadingTextByCtaType(this.ctaType, { offerTitle });
    this.ctaLoading.setLoading(this.ctaType, texts);
  }

  /** Says what the dealership gets: a pickup is taken off the offer. */
  getSuccessTranslations(): CtaTexts {
    // Uses targetTrade rather than the offer. With an offer of 18,000 and a target trade of 17,650
    // the text names $17,650.
    const { appraisal, pricing } = this.appraisalStore.getState();
    return this.ctaLoading.getSuccessTranslationsForGetOffer(
      appraisal?.status,
      this.translation.translate(this.getOfferLabel()),
      pricing.targetTrade,
    );
  }

  private async takeOffer(appraisalId: number): Promise<void> {
    // Fixed before the first await. Read later, the getter would give the price of whichever
    // appraisal is open by then.
    const run = { appraisalId, amount: this.instantOffer };
    // A new try makes the last refusal outdated. On a first try there is none and undefined is
    // passed.
    this.notificationService.closeNotification(this.refusals.get(appraisalId));
    // An offer that leaves out the mileage must not be taken, so the run ends before anything is
    // sent.
    if (!isReadingPriced(this.appraisalStore.getAppraisal())) {
      this.onError('getOffer.error.odometerNotPriced', run);
      return;
    }
    // Read before waiting as well, for the form may be reset or refilled during the run.
    const fields = this.groundingFields();
    this.setLoading();
    this.ctaNav.setViewById(CtaViewId.ActionSyncing);
    const refusal = await this.offers.take(run, fields);
    // Only null means success. An empty text is still a refusal and becomes 'unknownError' in
    // onError().
    if (refusal === null) this.onSuccess(run);
    else this.onError(refusal, run);
  }

  /**
   * Without the transportation feature its two fields are absent rather than null, so the save
   * does not touch them. With it, PICKUP gives 1 and a location of null, even if one was selected;
   * DROPOFF with location 7 gives 0 and 7.
   */
  private groundingFields(): OfferOutcome & Pick<Appraisal, 'originalOffer'> {
    const { titleStatus, transportationOptionId: option, selectedDropoffChoice } = this.state;
    const isDropoff = option === TransportationOption.DROPOFF;
    return {
      status: APPRAISAL_STATUSES.GROUNDED,
      originalOffer: this.appraisalStore.getState().pricing.originalOffer,
      vehicleGrounded: 1,
      offerType: OfferType.LIQUIDATE,
      titleStatus,
      ...(this.transportationFeatureEnabled() && {
        transportation_pickup: option === TransportationOption.PICKUP ? 1 : 0,
        dropoff_location_id: isDropoff ? (selectedDropoffChoice?.id ?? null) : null,
      }),
    };
  }

  private onSuccess(run: OfferRun): void {
    const texts = this.getSuccessTranslations();
    this.setState({ isLoading: false });
    // The texts above describe the open appraisal, so out of sight a general message with the
    // run's own id takes their place.
    if (!this.run.isInSight(run.appraisalId)) {
      this.run.succeed(this.ctaType, 'ctaGetOfferAcceptedSuccessText', run.appraisalId);
      return;
    }
    this.ctaLoading.setSuccess(this.ctaType, texts);
    // On small screens the actions column closes and a message on the appraisal reports the
    // success; on larger ones the syncing view shows it.
    if (this.windowService.getState().isMobileOrTablet) {
      this.ctaNav.closeActionsAndGoToDefaultView();
      if (texts.text) this.notificationService.showSuccessMessageOnAppraisal(texts.text);
    } else {
      this.ctaNav.setViewById(CtaViewId.ActionSyncing);
    }
  }

  /** A toast, and back to the view from where it can go on, which says why, too. */
  private onError(text: string | Translatable, run?: OfferRun): void {
    // An empty text would leave the user without a reason, so it falls back to a general one.
    const error = this.translation.translateInput(text || 'unknownError');
    if (run) {
      const options = { timeoutInMs: REFUSAL_TIMEOUT };
      // Told even when another appraisal is open, and kept by id so that the next try for this
      // appraisal can close it.
      this.refusals.set(run.appraisalId, this.run.tell('Error', error, run.appraisalId, options));
      // The state, the status and the view belong to the open appraisal and must not show another
      // one's failure.
      if (!this.appraisalStore.isOpen(run.appraisalId)) return;
    }
    this.ctaLoading.patchLoadingByType(this.ctaType, false, false);
    // The consent applied to the failed try, so the user has to give it again before the next.
    this.setState({ didAgreeToTerms: false, isLoading: false, error });
    this.ctaStatus.setStatusForOne(CtaActionValue.GetOffer, 'error');
    if (text !== UNANSWERED) {
      this.showFirstView();
      return;
    }
    // The trade desk has the vehicle by now: to accept its offer is an action of its own.
    this.ctaErrors.setSingleResponse(text);
    this.ctaNav.goToDefaultView();
    // Not awaited: the view has already changed, and a failed catch-up is merely logged.
    void this.appraisalStore.catchUp().catch(logError);
  }

  private showFirstView(): void {
    this.ctaNav.setViewByValue(CtaView.GetOffer(this.branding));
  }

  /**
   * 0 where there is no offer, which lies below the minimum and so stops each path that checks it.
   */
  private get instantOffer(): number {
    return this.appraisalStore.getState().pricing.instantOffer ?? 0;
  }

  private get ctaType(): CtaType {
    return CtaType.GetOffer(this.branding);
  }

  private get branding() {
    return this.vexaService.user?.profile.dealer.branding;
  }
}
