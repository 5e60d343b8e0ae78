/*
 * Carries out what a user does with the marketplace listing of the open appraisal: offer, relist,
 * invite, remove and buy. State lives in the store, and landing, form rules, purchases and
 * permissions are delegated. Long actions follow one path: claim a running action, look for
 * obstacles or read the listing anew, attempt the request, judge the outcome by the listing found,
 * then publish it and report success or failure. Ids and prices are taken before the first wait,
 * because the user may open another vehicle meanwhile; results are therefore checked against what
 * is open before they reach the state.
 */
import { Injectable, Injector, type Signal, inject } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { ValidationResult } from '@app/core/common/validation-result';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaRunService, type Obstacle } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { sameStill } from '@app/core/utils/still';
import type { ConfirmCancelModalConfig } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { firstValueFrom } from 'rxjs';
import { type ListingRequest, toListingRequest } from '../api/listing-request';
import { MarketplaceListingApiService } from '../api/marketplace-listing-api.service';
import { hasEmail } from '../api/recipient-lists';
import { type ListingVisibility, MarketplaceErrorCode } from '../model/codes';
import { MarketplaceError, failureTexts, marketplaceErrorKey } from '../model/errors';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceDialogs } from '../model/marketplace-dialogs';
import type { MarketplaceState } from '../model/marketplace-state';
import { FacilitatorChoices, type MarketplaceShareForm } from '../model/share-form';
import { type ListingAttempt, ListingAttempts } from './listing-attempt';
import { ListingPurchaseService } from './listing-purchase.service';
import { MarketplaceActionsService } from './marketplace-actions.service';
import { MarketplaceLandingService } from './marketplace-landing.service';
import { MarketplaceProgressService, type RunningAction } from './marketplace-progress.service';
import { MarketplaceShareFormService } from './marketplace-share-form.service';
import { MarketplaceStore } from './marketplace.store';

/**
 * The marketplace side of the open appraisal: its listing, the form that offers it, and what the
 * user does with both. Long actions report in the action column.
 */
@Injectable({ providedIn: 'root' })
export class MarketplaceService extends BaseService {
  private readonly actions = inject(MarketplaceActionsService);
  private readonly api = inject(MarketplaceListingApiService);
  private readonly attempts = inject(ListingAttempts);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly confirmService = inject(ConfirmService);
  private readonly context = inject(MarketplaceContext);
  private readonly ctaErrors = inject(CtaErrorsService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly injector = inject(Injector);
  private readonly landing = inject(MarketplaceLandingService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly progress = inject(MarketplaceProgressService);
  private readonly purchases = inject(ListingPurchaseService);
  private readonly runs = inject(CtaRunService);
  private readonly shareForms = inject(MarketplaceShareFormService);
  private readonly store = inject(MarketplaceStore);
  private readonly vexaService = inject(VexaService);

  override init(): void {
    // A second run would subscribe to the pricing again and judge the form twice for each change.
    if (this.didInit) return;
    this.landing.init();
    const judgedOn = [CtaView.ShareOnMarketplaceForm(), CtaView.ShareOnMarketplaceAgreement()];
    // The target auction value bounds the price.
    this.appraisalStore.pricing$.subscribe(() => {
      // An empty change judges the same form again under the new target. Outside the two share
      // views this is skipped; createListing judges once more before sending.
      if (this.ctaNav.currentViewMatchesAny(judgedOn)) this.onFormValueChange({});
    });
    super.init();
  }

  // The record

  readonly state$ = this.store.state$;
  readonly emissions = this.store.emissions;
  readonly isBuyerContextChanged$ = this.store.isBuyerContextChanged$;

  get isBuyerContext(): boolean {
    return this.getState().isBuyerContext;
  }

  get listing(): ExtendedListing | null {
    return this.getState().listing;
  }

  get listingId(): number | null {
    return ExtendedListing.listingId(this.listing);
  }

  get listingPrice(): number | null {
    return ExtendedListing.offerPrice(this.listing);
  }

  get previousListType(): MarketplaceListType | null {
    return this.getState().previousMarketplaceListId;
  }

  get shareFlowStepCount(): number {
    return this.getState().shareFormStepCount;
  }

  getState(): MarketplaceState {
    return this.store.getState();
  }

  setState(partial: Partial<MarketplaceState>): MarketplaceState {
    return this.store.setState(partial);
  }

  selectSignal<T>(selector: (state: MarketplaceState) => T): Signal<T> {
    return this.store.selectSignal(selector);
  }

  logState(label?: string): void {
    this.store.logState(label);
  }

  getPermittedActions() {
    return this.actions.getPermittedActions(this.getState());
  }

  getListingRights() {
    return this.actions.getListingRights(this.getState());
  }

  // The open appraisal

  onAppraisalLanding(
    ...appraisal: Parameters<MarketplaceLandingService['onAppraisalLanding']>
  ): Promise<void> {
    return this.landing.onAppraisalLanding(...appraisal);
  }

  setIsBuyerContext(isBuyerContext: boolean): void {
    this.landing.setIsBuyerContext(isBuyerContext);
  }

  clearListing(): void {
    this.landing.clearListing();
  }

  reset(): void {
    this.landing.reset();
  }

  // Offering it

  handleShareCTASelection(): void {
    this.ctaNav.setViewByValue(CtaView.ShareOnMarketplaceDealerReview());
  }

  onFormValueChange(change: Partial<MarketplaceShareForm>): void {
    const next = this.shareForms.onFormValueChange(change, this.getState().formValue);
    // Spares the subscribers an emission when the judged form equals what is already held.
    if (this.store.wouldResultInStateChange(next, this.getState())) this.setState(next);
  }

  setAgreeToTerms(didAgreeToTerms: boolean): void {
    this.setState({ didAgreeToTerms });
  }

  async fetchFacilitatorOptions(): Promise<void> {
    // Cleared first so that a retry doesn't show the earlier failure. If the request fails again,
    // choices loaded before stay in place.
    this.setState({ haveFacilitatorsFailed: false });
    try {
      const facilitators = await this.api.fetchFacilitators();
      const facilitatorChoices = FacilitatorChoices.toChoices(facilitators);
      this.setState({ facilitators, facilitatorChoices });
    } catch (error) {
      console.error('Error fetching facilitators.', describeFailure(error));
      this.setState({ haveFacilitatorsFailed: true });
    }
  }

  validateListingVisibility(
    visibility: ListingVisibility | null,
    appraisal: number | null | undefined,
  ): Promise<ValidationResult> {
    return this.validate({ visibility, appraisal: appraisal ?? undefined });
  }

  /**
   * Checks run from cheap to costly: completeness, obstacles, the form, and last the server's
   * validation. The form value is read once, so what is validated and what is sent are the same.
   */
  async createListing(): Promise<void> {
    const { formValue } = this.getState();
    const { id } = this.appraisalStore.getAppraisal();
    // Checked before an action is claimed, so an incomplete appraisal shows no progress.
    if (!id || !this.isComplete()) return;

    const action = this.progress.begin(CtaType.ShareOnMarketplace, id);
    if (!action) return;
    const formView = CtaView.ShareOnMarketplaceAgreement();
    // A colleague may have sold it; and what is still to be saved belongs to what other dealers see.
    const obstacle = await this.runs.obstacleTo(CtaType.ShareOnMarketplace.value);
    if (obstacle) {
      action.refuse(obstacle, formView);
      return;
    }
    // What was changed since may have brought the target auction value below the price.
    this.onFormValueChange({});
    if (!this.getState().formValid) {
      const text = 'marketplace.shareForm.exceedsTargetAuctionDescription';
      action.refuse({ text, isPassing: true }, CtaView.ShareOnMarketplaceForm());
      return;
    }
    // Completeness is asked again because the appraisal may have changed during the wait. The
    // order matters: an incomplete appraisal skips the request for validation.
    if (!this.isComplete() || !(await this.validate(toListingRequest(formValue, id))).isValid) {
      action.fail(failureTexts('shareOnMarketplace', 'failed'), formView);
      action.leave();
      return;
    }
    const send = () => this.api.createListing(formValue, id);
    await this.offer(action, formView, id, formValue.price, send);
  }

  /** Tells what the appraisal lacks. */
  private isComplete(): boolean {
    const appraisal = this.appraisalStore.getAppraisal();
    return this.ctaErrors.passesValidation(CtaType.ShareOnMarketplace.value, appraisal);
  }

  /** Offers the vehicle of an ended listing once more: a new listing takes its place. */
  async relistVehicle(): Promise<void> {
    // The price is kept from before the wait, since looking for obstacles refreshes the held
    // listing. offer uses it to recognise the new listing.
    const { listingId: id, listingPrice: price } = this;
    const appraisalId = ExtendedListing.appraisalId(this.listing);
    if (!id || !appraisalId) return;
    // Claimed under the appraisal's id, not the listing's, because the new listing gets an id of
    // its own.
    const action = this.progress.begin(CtaType.ShareOnMarketplace, appraisalId, PageAction.Relist);
    if (!action) return;
    const listingView = CtaView.ManageMarketplaceListing();
    const obstacle = await this.obstacleTo(PageAction.Relist, id);
    if (obstacle) {
      action.refuse(obstacle, listingView);
      return;
    }
    const send = () => this.api.relistListing(id);
    await this.offer(action, listingView, appraisalId, price, send);
  }

  /** Answers whether they are invited. */
  async addMembers(emails: readonly string[]): Promise<boolean> {
    const id = this.listingId;
    if (!id || !emails.length) return false;
    this.setState({ loadingListing: true });
    const obstacle = await this.obstacleTo(PageAction.InviteDealers, id);
    // An obstacle is given the shape of a failed attempt with a known outcome, so the code below
    // treats both alike and no invitation is sent.
    const { isDone, isKnown, listing } = obstacle
      ? { isDone: false, isKnown: true, listing: null }
      : await this.attempts.make({
          send: () => this.api.addMembers(id, emails),
          read: () => this.api.fetchListingById(id),
          // Every address has to be among the members. If one of two is missing, the whole call
          // counts as not done.
          isDone: ({ memberEmails }) => emails.every((email) => hasEmail(email, memberEmails)),
        });
    this.store.refresh(listing);
    // The user may have moved to another listing, whose loading flag isn't this call's to clear.
    if (this.listingId === id) this.setState({ loadingListing: false });
    if (!isDone) {
      // An obstacle's own text comes first. Otherwise the message says either that inviting failed
      // or that no answer came, in which case the invitations may have gone out.
      const failure = isKnown ? 'marketplace.errors.addMembers' : UNANSWERED;
      this.notificationService.showError(obstacle?.text ?? failure);
    }
    return isDone;
  }

  /** A listing is read anew before anything is decided by it. */
  private obstacleTo(action: PageAction, id: number): Promise<Obstacle | null> {
    return this.runs.obstacleTo(action, {
      lookAgain: async () => this.store.refresh(await this.api.fetchListingById(id)),
    });
  }

  // Ending a listing

  async removeListing(): Promise<void> {
    // The whole listing is kept, not only its id, because the removed version is built from it
    // further down.
    const { listing: held, listingId: id } = this;
    if (!held || !id) return;
    const action = this.progress.begin(CtaType.RemoveFromMarketplace, id);
    if (!action) return;

    const { isDone, isKnown, listing } = await this.attempts.make({
      send: async () => {
        // Somebody may have bought the vehicle since the page was opened.
        const current = await this.api.fetchListingById(id);
        // A sold listing is returned as the result without sending a removal. It doesn't pass
        // isDone, and the branches after the attempt pick it up by isSold.
        if (current?.isSold) return current;
        const reply = await firstValueFrom(this.api.removeListing(id));
        // An empty reply counts as a failure, so the removal isn't announced on the strength of a
        // request that nobody confirmed.
        if (!reply) throw new Error('The removal was not confirmed.');
        // The reply isn't used as a listing; the held one is copied with its status changed, which
        // is what isDone looks for.
        return ExtendedListing.fromListing({
          ...held.listing,
          status: MarketplaceListingStatus.REMOVED,
        });
      },
      read: () => this.api.fetchListingById(id),
      isDone: ({ isRemoved }) => isRemoved,
    });
    // Sold is tested before anything else: it isn't a removal, yet it has its own text and leads
    // to the default view instead of the listing.
    if (listing?.isSold) {
      this.store.refresh(listing);
      // Elsewhere the toast says it, which names the vehicle.
      if (action.isWatched()) this.tell(MarketplaceDialogs.CantRemoveAlreadySold);
      action.fail(failureTexts('removeFromMarketplace', 'sold'), this.ctaNav.defaultView);
      action.leave();
    } else if (isDone) {
      // State is brought up to date before success is reported, so the view that follows already
      // finds the listing removed.
      this.publish(listing);
      this.context.listingEnded$.next(id);
      action.succeed(CtaView.ManageMarketplaceListing());
      action.leave();
    } else {
      // Known means the listing is certainly still there; unknown leaves open whether the removal
      // went through.
      const texts = failureTexts('removeFromMarketplace', isKnown ? 'failed' : 'unknown');
      action.fail(texts, CtaView.ManageMarketplaceListing());
    }
  }

  /** The price is what the user read when agreeing. */
  async purchaseListing(agreedPrice = this.listingPrice): Promise<void> {
    const id = this.listingId;
    if (!id) {
      console.error('No listing id.  Returning.');
      return;
    }
    if (this.getState().userIsAtSellersDealership) {
      console.error('A dealership cannot buy from itself.  Returning.');
      return;
    }
    const action = this.progress.begin(CtaType.PurchaseOnMarketplace, id);
    if (!action) return;

    const { failure, listing } = await this.purchases.buy(id, agreedPrice);
    if (failure) {
      // The listing found is stored on failure too, so a new attempt shows the current price.
      this.store.refresh(listing);
      // An ended listing can't be bought any more, so the way back leads to the default view. One
      // still on sale leads back to the confirmation for another try.
      const isOver = !!listing?.isInactive;
      const backView = isOver ? this.ctaNav.defaultView : CtaView.MarketplacePurchaseConfirmation();
      action.fail(failure, backView);
      return;
    }
    this.publish(listing);
    this.context.listingEnded$.next(id);
    action.succeed(CtaView.MarketplacePurchaseDetails());
  }

  /** Answers whether the click on the price has found its view. */
  handlePriceBarClick(): boolean {
    const view = this.viewBehindPrice();
    if (view) this.ctaNav.setViewByValue(view);
    return !!view;
  }

  /**
   * The order decides: a sold listing shows its purchase details to its seller as well, then
   * whoever may manage it gets the management view, and only after that comes buying. Null means
   * that the price leads nowhere for this user.
   */
  private viewBehindPrice(): CtaView | null {
    const { listing, userCanManageListing } = this.getState();
    if (!listing) return null;
    if (listing.isSold) return CtaView.MarketplacePurchaseDetails();
    if (userCanManageListing) return CtaView.ManageMarketplaceListing();
    return this.actions.canBuy(this.getState()) ? CtaView.MarketplacePurchaseConfirmation() : null;
  }

  /**
   * The common end of creating and relisting, which differ only in the request and in the view to
   * return to on failure.
   */
  private async offer(
    action: RunningAction,
    formView: CtaView,
    appraisalId: number,
    price: number | null,
    send: ListingAttempt['send'],
  ): Promise<void> {
    // If the reply doesn't settle it, the appraisal's latest listing does. It counts as this
    // user's own only if it is active, carries the expected price and has the user as seller: with
    // 15,500 expected, one at 14,000 or one from a colleague leaves the attempt undone.
    const { isDone, isKnown, listing, error } = await this.attempts.make({
      send,
      read: () => this.api.fetchMostRecentListingByAppraisalId(appraisalId),
      // A colleague may have been faster.
      isDone: (found) =>
        !found.isInactive &&
        found.listing.offer_price === price &&
        ExtendedListing.sellerId(found) === this.vexaService.userProfileId(),
    });
    // Also a colleague's, which stands in the way.
    const isOpen = this.appraisalStore.isOpen(appraisalId);
    if (listing && isOpen) this.setState({ listing });
    if (!isDone) {
      const texts = failureTexts('shareOnMarketplace', isKnown ? 'failed' : 'unknown');
      const reason = MarketplaceError.reasonIn(error);
      // A reason found in the error replaces the general description; the other texts stay.
      action.fail({ ...texts, ...(reason && { description: reason }) }, formView);
      return;
    }
    this.publish(listing);
    if (isOpen) this.setState(this.shareForms.resetFormProps());
    action.succeed(CtaView.ManageMarketplaceListing());
    // Navigation follows only if the user is still watching the action, so nobody is pulled away
    // from another page.
    if (action.isWatched()) await this.openListing(listing);
  }

  /**
   * Returns the verdict to its caller in any case, but writes it to the state only while the same
   * appraisal and audience are open. A late reply to an earlier choice therefore shows neither
   * errors nor a dialog.
   */
  private async validate(request: Partial<ListingRequest>): Promise<ValidationResult> {
    // Both values are joined into one text, so a change of either one makes the answer outdated.
    const isStillAsked = sameStill(() =>
      [this.appraisalStore.getAppraisal().id, this.getState().formValue.shareWith].join(),
    );
    const result = new ValidationResult();
    try {
      const codes = await this.api.validate(request);
      // A code without a translation key is passed on as it is, so an unfamiliar objection still
      // makes the result invalid.
      for (const code of codes) result.fail(marketplaceErrorKey(code) ?? code);
      if (isStillAsked() && codes.includes(MarketplaceErrorCode.ListingExistsForVin)) {
        this.tell(MarketplaceDialogs.ListingExistsForVin);
        // A colleague may have made it from this very appraisal.
        void this.api.fetchMostRecentListingByAppraisalId(request.appraisal ?? '').then(
          (listing) => isStillAsked() && this.setState({ listing }),
          () => undefined,
        );
      }
    } catch (error) {
      console.error('Error validating listing.', describeFailure(error));
      // No answer is treated as an objection, so createListing stops when the check itself failed.
      result.fail('marketplace.errors.validationFailed');
    }
    if (isStillAsked()) this.setState({ createValidationErrors: result.messages });
    return result;
  }

  /** Tells all that show it of a listing that was made or has ended. */
  private publish(listing: ExtendedListing | null): void {
    // Comes before the guard, so the totals are fetched again even if there is no listing to pass
    // on.
    void this.refreshTotals();
    const appraisalId = ExtendedListing.appraisalId(listing);
    if (!listing || !appraisalId) return;
    this.api.forgetAppraisal(appraisalId);
    this.store.refresh(listing);
    // What follows changes the open appraisal, so an action that ends after the user has moved on
    // must stop here.
    if (!this.appraisalStore.isOpen(appraisalId)) return;
    // A listed or sold vehicle's appraisal can't be changed.
    this.appraisalStore.setPartialAppraisal({ marketplace_status: listing.listing.status });
    // An active listing marks the VIN as listed. A removed or sold one frees it, so the earlier
    // VIN check doesn't keep blocking a new offer.
    this.landing.setVinIsListed(!listing.isInactive);
  }

  private async refreshTotals(): Promise<void> {
    // The list module is loaded only when totals are needed, so its service can't be injected as a
    // field and is taken from the injector afterwards.
    const { MarketplaceListDataService } = await import('../list/marketplace-list-data.service');
    this.injector.get(MarketplaceListDataService).fetchTotals();
  }

  private async openListing(listing: ExtendedListing | null): Promise<void> {
    const appraisalId = ExtendedListing.appraisalId(listing);
    const listingId = ExtendedListing.listingId(listing);
    if (!appraisalId || !listingId) return;
    await this.navService.goToMarketplaceListingDetail(appraisalId, listingId, {
      fromMarketplaceList: MarketplaceListType.ACTIVE,
    });
  }

  private tell(data: ConfirmCancelModalConfig): void {
    // The dialogs shown this way only inform, so the answer is ignored.
    this.confirmService.confirmViaModal({ data }).subscribe();
  }
}
