import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { AppraisalListTypeId, MarketplaceListType } from '@app/core/common/list-ids';
import { BaseService } from '@app/core/base/base-service';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { sameStill } from '@app/core/utils/still';
import { urlPath, urlQueryParams } from '@app/core/utils/urls';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  MarketplaceContext,
  type MarketplaceContextState,
} from '@app/vehicle/record/store/marketplace-context';
import { filter, firstValueFrom, skip, startWith } from 'rxjs';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { MarketplaceListingApiService } from '../api/marketplace-listing-api.service';
import { MarketplaceContactService } from '../invite/marketplace-contact.service';
import { MarketplaceQueryParam } from '../model/codes';
import { ExtendedListing } from '../model/extended-listing';
import type { ListingFailure, MarketplaceState } from '../model/marketplace-state';
import { ListingDetailPath } from '../model/routes';
import { MarketplaceShareFormService } from './marketplace-share-form.service';
import { MarketplaceStore } from './marketplace.store';

type Id = number | string | null | undefined;

/** They open from an appraisal and from a listing alike. */
const SUB_PAGE = /^\/appraisal\/([^/]+)\/./;

/** Keeps the held listing in step with the appraisal that is open, and with how it was opened. */
@Injectable({ providedIn: 'root' })
export class MarketplaceLandingService extends BaseService {
  private readonly store = inject(MarketplaceStore);
  private readonly api = inject(MarketplaceListingApiService);
  private readonly addressBook = inject(MarketplaceAddressBookService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly contactService = inject(MarketplaceContactService);
  private readonly context = inject(MarketplaceContext);
  private readonly createService = inject(AppraisalCreateService);
  private readonly router = inject(Router);
  private readonly shareForms = inject(MarketplaceShareFormService);

  /** Whether somebody offers the vehicle, by VIN. */
  private readonly listedVins = new Map<string, boolean>();
  /** A new one for each appraisal that is opened or left, to tell replies that come too late. */
  private visit = {};
  private landedOn: readonly [appraisalId: Id, listingId: Id] = [null, null];

  constructor() {
    super();
    inject(UserScope).onEnd(() => this.reset());
  }

  override init(): void {
    if (this.didInit) return;
    // The store writes over the context as soon as it starts.
    this.takeOver(this.context.getState());
    this.store.init();
    this.createService.newAppraisalCreated$.subscribe(() => this.clearListingAndResetForm());
    // It would stand on the next vehicle's page, too, and lock that once sold.
    this.appraisalStore.appraisalId$.pipe(skip(1)).subscribe(() => this.clearListing());
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        startWith(null),
      )
      .subscribe(() => this.followRoute(this.router.url));
    this.context.state$.subscribe((context) => this.takeOver(context));
    super.init();
  }

  async onAppraisalLanding(appraisalId: Id, vin: string | null | undefined, listingId: Id) {
    if (!appraisalId) return;
    this.visit = {};
    const isStillOpen = this.sameVisit();
    this.landedOn = [appraisalId, listingId];
    this.addressBook.clearSelectionsAndRecipients();
    this.store.setState({ createValidationErrors: [] });
    await this.contactService.conditionallyAcceptContactRequestInQueryParams().catch(logError);
    if (!isStillOpen()) return;

    const { formValue } = this.store.getState();
    this.store.setState({ formValue: this.shareForms.populateMessageBodyReadonlyText(formValue) });
    await Promise.all([this.checkForListingsByVinAsync(vin), this.fetchListing()]);
  }

  setIsBuyerContext(isBuyerContext: boolean): void {
    if (isBuyerContext !== this.store.getState().isBuyerContext) {
      this.store.setState({ isBuyerContext });
    }
  }

  /** The sidebar says so when it opens a list; a report brings a listing that it had to ask for. */
  private takeOver({ isBuyerContext, listing }: MarketplaceContextState): void {
    const brought = isBuyerContext && listing && { listing, listingFailure: null };
    const next = { isBuyerContext, ...brought };
    if (this.store.wouldResultInStateChange(next, this.store.getState())) this.store.setState(next);
  }

  clearListing(): void {
    this.visit = {};
    const { listing, listingFailure, loadingListing } = this.store.getState();
    if (listing || listingFailure || loadingListing) {
      this.store.setState({ listing: null, listingFailure: null, loadingListing: false });
    }
  }

  reset(): void {
    this.visit = {};
    this.listedVins.clear();
    this.store.reset();
  }

  /** Also "Try again" after a failure. */
  async fetchListing(): Promise<void> {
    const [appraisalId, listingId] = this.landedOn;
    const { listing: held } = this.store.getState();
    if (listingId) {
      if (String(ExtendedListing.listingId(held)) === String(listingId)) return;
      return this.fetchInPlace(() => this.api.fetchListingById(listingId), 'gone');
    }
    const isOfAppraisal = String(ExtendedListing.appraisalId(held)) === String(appraisalId);
    if (isOfAppraisal && held?.isSold) return;
    // Most appraisals were never listed.
    return this.fetchInPlace(
      () => this.api.fetchMostRecentListingByAppraisalId(appraisalId ?? ''),
      null,
    );
  }

  setVinIsListed(hasListing: boolean): void {
    const vin = this.appraisalStore.getState().appraisal?.vin;
    if (vin) this.listedVins.set(vin, hasListing);
    this.store.setState({ vinCheck: { hasListing, hasChecked: true, isLoading: false } });
  }

  /** An appraisal without a VIN has nothing to check: it may be shared. */
  private async checkForListingsByVinAsync(vin: string | null | undefined): Promise<void> {
    // A listing may have ended since: that a VIN had one is no answer.
    if (!vin || this.listedVins.get(vin) === false) {
      this.store.setState({ vinCheck: { hasListing: false, hasChecked: true, isLoading: false } });
      return;
    }
    const isStillOpen = this.sameVisit();
    this.store.setState({ vinCheck: { isLoading: true, hasChecked: false, hasListing: null } });
    const hasListing = await this.isVinListed(vin);
    if (hasListing !== null) this.listedVins.set(vin, hasListing);
    if (!isStillOpen()) return;
    this.store.setState({
      // Whoever creates a listing is told then what the check couldn't say.
      vinCheck: { hasListing, hasChecked: true, isLoading: false },
    });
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

  private async fetchInPlace(
    fetch: () => Promise<ExtendedListing | null>,
    ifNotFound: ListingFailure | null,
  ): Promise<void> {
    const isStillOpen = this.sameVisit();
    this.clearListingAndResetForm();
    this.store.setState({ loadingListing: true, listingFailure: null });
    let listing: ExtendedListing | null = null;
    let listingFailure: ListingFailure | null = null;
    try {
      listing = await fetch();
    } catch (error) {
      listingFailure = isNotFound(error) ? ifNotFound : 'failed';
      if (!isNotFound(error)) console.error('Failed to fetch listing.', describeFailure(error));
    }
    if (isStillOpen()) this.store.setState({ listing, listingFailure, loadingListing: false });
  }

  private sameVisit(): () => boolean {
    return sameStill(() => this.visit);
  }

  private clearListingAndResetForm(): void {
    this.store.setState({ listing: null, ...this.shareForms.resetFormProps() });
  }

  /** The page may come straight from another listing, also of the same appraisal, which stays open. */
  private turnTo(appraisalId: Id, listingId: Id): void {
    const [landedId, landedListingId] = this.landedOn;
    const isSameAppraisal = String(landedId) === String(appraisalId);
    if (isSameAppraisal && String(landedListingId) === String(listingId)) return;
    const heldId = ExtendedListing.listingId(this.store.getState().listing);
    if (String(heldId) !== String(listingId)) this.clearListing();
    if (!isSameAppraisal) return;
    this.landedOn = [landedId, listingId];
    void this.fetchListing();
  }

  private followRoute(url: string): void {
    const path = urlPath(url);
    const page = ListingDetailPath.exec(path);
    if (!page) {
      // A jump through the history may lead to that of another appraisal.
      const isOfOpenOne = this.appraisalStore.isOpen(Number(SUB_PAGE.exec(path)?.[1]));
      if (!isOfOpenOne) this.setIsBuyerContext(false);
      return;
    }
    this.turnTo(page[1], page[2]);
    const query = urlQueryParams(url);
    const { fromMarketplaceList, fromAppraisalDetail } = MarketplaceQueryParam;
    const next: Partial<MarketplaceState> = {
      isBuyerContext: true,
      previousMarketplaceListId: (query[fromMarketplaceList] as MarketplaceListType) ?? null,
      previousAppraisalListId: (query[fromAppraisalDetail] as AppraisalListTypeId) ?? null,
    };
    if (this.store.wouldResultInStateChange(next, this.store.getState())) this.store.setState(next);
  }
}

const isNotFound = (error: unknown): boolean => describeFailure(error).status === 404;
