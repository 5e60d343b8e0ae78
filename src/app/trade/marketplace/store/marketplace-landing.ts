/*
 * Adds to the marketplace store what must happen when an appraisal is opened, left or navigated
 * around. A landing starts a new visit, accepts a pending contact request, then checks the VIN and
 * fetches the listing side by side. Each of these captures the visit before it waits and writes to
 * the state afterwards only if that visit is still the current one. Router events run alongside
 * and settle whether the user looks on as a buyer. Subclasses share the visit check, the form
 * reset and the VIN cache, and init must run for the subscriptions to exist.
 */
import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { AppraisalListTypeId, MarketplaceListType } from '@app/core/common/list-ids';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { urlPath, urlQueryParams } from '@app/core/utils/urls';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { AppraisalCreateService } from '@app/vehicle/record/store/appraisal-create.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { filter, firstValueFrom, skip, startWith } from 'rxjs';
import { MarketplaceListingApiService } from '../api/marketplace-listing-api.service';
import { MarketplaceContactService } from '../invite/marketplace-contact.service';
import { MarketplaceQueryParam } from '../model/codes';
import { ExtendedListing } from '../model/extended-listing';
import { MarketplaceState } from '../model/marketplace-state';
import type { MarketplaceShareForm } from '../model/share-form';
import { MarketplaceShareFormService } from './marketplace-share-form.service';
import { MarketplaceStore } from './marketplace.store';

type Id = number | string | null | undefined;

/**
 * Matches /appraisal/7/marketplace/12 but nothing deeper; a longer path such as
 * /appraisal/7/marketplace/12/x counts as a sub page only.
 */
const LISTING_PAGE = /^\/appraisal\/[^/]+\/marketplace\/[^/]+$/;
/** They open from an appraisal and from a listing alike. */
const SUB_PAGE = /^\/appraisal\/[^/]+\/./;

/** Keeps the held listing in step with the appraisal that is open, and with how it was opened. */
export abstract class MarketplaceLanding extends MarketplaceStore {
  protected readonly api = inject(MarketplaceListingApiService);
  protected readonly appraisalStore = inject(AppraisalStore);
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly shareForms = inject(MarketplaceShareFormService);
  private readonly contactService = inject(MarketplaceContactService);
  private readonly createService = inject(AppraisalCreateService);
  private readonly router = inject(Router);

  /** Whether somebody offers the vehicle, by VIN. */
  private readonly listedVins = new Map<string, boolean>();
  /** A new one for each appraisal that is opened or left, to tell replies that come too late. */
  private visit = {};
  /**
   * Every landing calls followAppraisal, and this flag holds it to a single set of subscriptions.
   */
  private followsAppraisal = false;

  constructor() {
    super();
    inject(UserScope).onEnd(() => this.reset());
  }

  override init(): void {
    if (this.didInit) return;
    this.vexaService.user$.subscribe((user) =>
      this.setState({ shareChoices: this.actions.getShareChoices(user) }),
    );
    this.createService.newAppraisalCreated$.subscribe(() => this.clearListingAndResetForm());
    this.modeService.isConsumerMode$
      .pipe(skip(1))
      .subscribe(() => this.doConditionalCtaNavigation());
    // The starting null makes followRoute judge the URL that is already open, whose NavigationEnd
    // may have passed before this subscription.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        startWith(null),
      )
      .subscribe(() => this.followRoute(this.router.url));
    // The sidebar says so when it opens a list.
    this.context
      .selectBoolean$(({ isBuyerContext }) => isBuyerContext)
      .subscribe((isBuyerContext) => this.setIsBuyerContext(isBuyerContext));
    super.init();
  }

  async onAppraisalLanding(appraisalId: Id, vin: string | null | undefined, listingId: Id) {
    if (!appraisalId) return;
    this.visit = {};
    // Has to follow the new visit above, because the check compares against the visit that is
    // current when it is made.
    const isStillOpen = this.sameVisit();
    this.addressBook.clearSelectionsAndRecipients();
    this.setState({ createValidationErrors: [] });
    await this.contactService.conditionallyAcceptContactRequestInQueryParams().catch(logError);
    if (!isStillOpen()) return;

    // Neither call is awaited, but their order before the last setState matters: fetchInPlace
    // resets the form before its first await, so the read-only message text is filled into the
    // form as reset. The other way round, the reset would come after the text.
    void this.checkForListingsByVinAsync(vin);
    void this.conditionallyFetchListing(appraisalId, listingId);
    this.followAppraisal();
    this.setState({
      formValue: this.shareForms.populateMessageBodyReadonlyText(this.state.formValue),
    });
  }

  setIsBuyerContext(isBuyerContext: boolean): void {
    if (isBuyerContext !== this.state.isBuyerContext) this.setState({ isBuyerContext });
  }

  /**
   * An empty change is useful too: it judges the present form anew, which followAppraisal relies
   * on when the pricing changes.
   */
  onFormValueChange(change: Partial<MarketplaceShareForm>): void {
    const next = this.shareForms.onFormValueChange(change, this.state.formValue);
    if (this.wouldResultInStateChange(next, this.state)) this.setState(next);
  }

  clearListing(): void {
    // A fetch under way now drops its reply and will no longer end its own loading state, so that
    // has to be switched off here.
    this.visit = {};
    if (this.state.listing || this.state.loadingListing) {
      this.setState({ listing: null, loadingListing: false });
    }
  }

  reset(): void {
    this.visit = {};
    this.listedVins.clear();
    // The share choices depend on the user, and init sets them only when user$ emits, so they are
    // worked out again on top of the defaults.
    this.setState({
      ...MarketplaceState.create(),
      shareChoices: this.actions.getShareChoices(this.vexaService.user),
    });
  }

  protected sameVisit(): () => boolean {
    return sameStill(() => this.visit);
  }

  protected clearListingAndResetForm(): void {
    this.setState({ listing: null, ...this.shareForms.resetFormProps() });
  }

  protected setVinIsListed(hasListing: boolean): void {
    const vin = this.appraisalStore.getState().appraisal?.vin;
    if (vin) this.listedVins.set(vin, hasListing);
    this.setState({ vinCheck: { hasListing, hasChecked: true, isLoading: false } });
  }

  /** An appraisal without a VIN has nothing to check: it may be shared. */
  protected async checkForListingsByVinAsync(vin: string | null | undefined): Promise<void> {
    // Undefined means that this VIN has no stored answer yet; a stored false is an answer and
    // skips the request just as true does. Without a VIN the result is false at once.
    const known = vin ? this.listedVins.get(vin) : false;
    if (!vin || known !== undefined) {
      this.setState({ vinCheck: { hasListing: !!known, hasChecked: true, isLoading: false } });
      return;
    }
    const isStillOpen = this.sameVisit();
    this.setState({ vinCheck: { isLoading: true, hasChecked: false, hasListing: null } });
    const hasListing = await this.isVinListed(vin);
    // Stored even when the visit is over, since the answer belongs to the VIN and not to the page.
    // A null is not stored, so the next landing asks again.
    if (hasListing !== null) this.listedVins.set(vin, hasListing);
    if (!isStillOpen()) return;
    this.setState({ vinCheck: { hasListing, hasChecked: hasListing !== null, isLoading: false } });
  }

  /** Null when nobody can tell. */
  private async isVinListed(vin: string): Promise<boolean | null> {
    try {
      return !!(await firstValueFrom(this.api.fetchActiveUnexpiredListingByVin(vin)));
    } catch (error) {
      if (isNotFound(error)) return false;
      console.error('Error fetching listing by vin.', describeFailure(error));
      return null;
    }
  }

  private async conditionallyFetchListing(appraisalId: Id, listingId: Id): Promise<void> {
    const held = this.state.listing;
    if (listingId) {
      // Ids may be numbers or strings, so both sides become strings: a held 12 matches '12' from
      // the route, and the listing stays without a new request.
      if (String(this.listingId) === String(listingId)) return;
      return this.fetchInPlace(this.api.fetchListingById(listingId));
    }
    const isOfAppraisal = String(ExtendedListing.appraisalId(held)) === String(appraisalId);
    // Only a sold listing of this same appraisal is kept; any other is replaced by the most recent
    // one.
    if (isOfAppraisal && held?.isSold) return;
    return this.fetchInPlace(this.api.fetchMostRecentListingByAppraisalId(appraisalId ?? ''));
  }

  /**
   * The request is already on its way when this is called. A failed one ends as a null listing,
   * and a 404 is not logged because having no listing is an ordinary answer.
   */
  private async fetchInPlace(reply: Promise<ExtendedListing | null>): Promise<void> {
    const isStillOpen = this.sameVisit();
    this.clearListingAndResetForm();
    this.setState({ loadingListing: true });
    const listing = await reply.catch((error: unknown) => {
      if (!isNotFound(error)) console.error('Failed to fetch listing.', describeFailure(error));
      return null;
    });
    if (isStillOpen()) this.setState({ listing, loadingListing: false });
  }

  private followAppraisal(): void {
    if (this.followsAppraisal) return;
    this.followsAppraisal = true;
    const judgedOn = [CtaView.ShareOnMarketplaceForm(), CtaView.ShareOnMarketplaceAgreement()];
    // The target auction value bounds the price.
    this.appraisalStore.pricing$.subscribe(() => {
      // The form is judged again only while one of the two share views is showing; elsewhere a new
      // price target leaves it alone.
      if (this.ctaNav.currentViewMatchesAny(judgedOn)) this.onFormValueChange({});
    });
    this.expiration.listingExpired$.subscribe((listing) =>
      this.setState({ listing: { ...listing, isExpired: true, isInactive: true } }),
    );
  }

  private followRoute(url: string): void {
    const path = urlPath(url);
    if (!LISTING_PAGE.test(path)) {
      // /appraisal/7/photos keeps the buyer flag as it was, while /appraisal/7 or a list page
      // clears it.
      if (!SUB_PAGE.test(path)) this.setIsBuyerContext(false);
      return;
    }
    const query = urlQueryParams(url);
    const { fromMarketplaceList, fromAppraisalDetail } = MarketplaceQueryParam;
    // A missing query parameter becomes null, which also wipes the list id left by an earlier
    // listing page.
    const next: Partial<MarketplaceState> = {
      isBuyerContext: true,
      previousMarketplaceListId: (query[fromMarketplaceList] as MarketplaceListType) ?? null,
      previousAppraisalListId: (query[fromAppraisalDetail] as AppraisalListTypeId) ?? null,
    };
    if (this.wouldResultInStateChange(next, this.state)) this.setState(next);
  }
}

const isNotFound = (error: unknown): boolean => describeFailure(error).status === 404;
