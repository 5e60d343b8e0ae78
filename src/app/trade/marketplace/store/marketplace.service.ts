import { Injectable, Injector, inject } from '@angular/core';
import { defaultDialogConfig } from '@app/core/common/constants';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { ValidationResult } from '@app/core/common/validation-result';
import { NavService } from '@app/core/navigation/nav.service';
import { describeFailure } from '@app/core/session/http/errors';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaStatusService } from '@app/trade/actions/engine/cta-status.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import type { ConfirmCancelModalConfig } from '@app/ui/dialogs/confirm-modal-config';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { firstValueFrom } from 'rxjs';
import { type ListingRequest, toListingRequest } from '../api/listing-request';
import {
  type ListingVisibility,
  MarketplaceErrorCode,
  MarketplaceListingDisposition,
} from '../model/codes';
import { marketplaceErrorKey } from '../model/errors';
import { ExtendedListing } from '../model/extended-listing';
import type { MarketplaceListing } from '../model/listing';
import { MarketplaceDialogs } from '../model/marketplace-dialogs';
import { FacilitatorChoices } from '../model/share-form';
import { MarketplaceLanding } from './marketplace-landing';

/**
 * The marketplace side of the open appraisal: its listing, the form that offers it, and what the
 * user does with both. Long actions report in the action column.
 */
@Injectable({ providedIn: 'root' })
export class MarketplaceService extends MarketplaceLanding {
  private readonly ctaErrors = inject(CtaErrorsService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaStatus = inject(CtaStatusService);
  private readonly confirmService = inject(ConfirmService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly injector = inject(Injector);

  // Offering the open appraisal

  handleShareCTASelection(): void {
    this.ctaNav.setViewByValue(CtaView.ShareOnMarketplaceDealerReview());
  }

  setAgreeToTerms(didAgreeToTerms: boolean): void {
    this.setState({ didAgreeToTerms });
  }

  async fetchFacilitatorOptions(): Promise<void> {
    try {
      const facilitators = await this.api.fetchFacilitators();
      const facilitatorChoices = FacilitatorChoices.toChoices(facilitators);
      this.setState({ facilitators, facilitatorChoices });
    } catch (error) {
      console.error('Error fetching facilitators.', describeFailure(error));
    }
  }

  validateListingVisibility(
    visibility: ListingVisibility | null,
    appraisal: number | null | undefined,
  ): Promise<ValidationResult> {
    return this.validate({ visibility, appraisal: appraisal ?? undefined });
  }

  async createListing(): Promise<void> {
    const appraisal = this.appraisalStore.getAppraisal();
    const type = CtaType.ShareOnMarketplace;
    if (!this.state.formValid || !appraisal.id) return;
    if (!this.ctaErrors.passesValidation(type.value, appraisal)) return;

    const isStillOpen = this.sameVisit();
    const form = this.state.formValue;
    this.start(type);
    try {
      // What is still to be saved belongs to what the other dealers see.
      await this.appraisalStore.flushPendingSave();
      const { isValid } = await this.validate(toListingRequest(form, appraisal.id));
      if (!isValid) {
        this.fail(type);
        if (isStillOpen()) this.ctaNav.setViewByValue(CtaView.ShareOnMarketplaceAgreement());
        return;
      }
      const listing = await this.api.createListing(form, appraisal.id);
      this.succeed(type, listing);
      if (!isStillOpen()) return;
      this.setVinIsListed(true);
      this.setState({ listing, ...this.shareForms.resetFormProps() });
      await this.openListing(listing);
    } catch (error) {
      console.error('Error creating listing.', describeFailure(error));
      this.fail(type, CtaView.ShareOnMarketplaceAgreement());
    }
  }

  /** Offers the vehicle of an ended listing once more: a new listing takes its place. */
  async relistVehicle(): Promise<void> {
    const id = this.listingId;
    const type = CtaType.ShareOnMarketplace;
    if (!id) return;

    const isStillOpen = this.sameVisit();
    this.start(type);
    try {
      const listing = await this.api.relistListing(id);
      this.succeed(type, listing);
      if (!isStillOpen()) return;
      this.setVinIsListed(true);
      this.setState({ listing });
      this.ctaNav.setActionSyncingBackView(CtaView.ManageMarketplaceListing());
      await this.openListing(listing);
    } catch (error) {
      console.error('Error relisting vehicle.', describeFailure(error));
      this.fail(type, CtaView.ManageMarketplaceListing());
    }
  }

  async addMembers(emails: readonly string[]): Promise<void> {
    const id = this.listingId;
    if (!id || !emails.length) return;
    const isStillOpen = this.sameVisit();
    this.setState({ loadingListing: true });
    try {
      const listing = await this.api.addMembers(id, emails);
      if (isStillOpen()) this.setState({ listing, loadingListing: false });
    } catch (error) {
      console.error('Error adding members.', describeFailure(error));
      if (isStillOpen()) this.setState({ loadingListing: false });
      this.notificationService.showError('marketplace.errors.addMembers');
    }
  }

  // Ending a listing

  async removeListing(): Promise<void> {
    const held = this.listing;
    const id = this.listingId;
    const type = CtaType.RemoveFromMarketplace;
    if (!held || !id) return;

    const isStillOpen = this.sameVisit();
    this.start(type);
    try {
      const isUnsold = await this.validateSoldStatus(id, isStillOpen);
      const reply = isUnsold && (await firstValueFrom(this.api.removeListing(id)));
      if (!reply) {
        this.fail(type);
        if (isStillOpen()) this.ctaNav.goToDefaultView();
        return;
      }
      const listing = rebuild(held, { status: MarketplaceListingStatus.REMOVED });
      this.succeed(type, listing);
      this.context.listingEnded$.next(id);
      if (!isStillOpen()) return;
      this.setVinIsListed(false);
      this.setState({ listing });
      this.ctaNav.setViewByValue(CtaView.ManageMarketplaceListing());
    } catch (error) {
      console.error('Error removing listing.', describeFailure(error));
      this.fail(type);
      if (isStillOpen()) this.ctaNav.goToDefaultView();
    }
  }

  async purchaseListing(): Promise<void> {
    const held = this.listing;
    const id = this.listingId;
    const type = CtaType.PurchaseOnMarketplace;
    if (!held || !id) {
      console.error('No listing id.  Returning.');
      return;
    }
    if (this.state.userIsAtSellersDealership) {
      console.error('A dealership cannot buy from itself.  Returning.');
      return;
    }

    const isStillOpen = this.sameVisit();
    this.start(type);
    try {
      const { appraisal } = await firstValueFrom(this.api.purchaseListing(id));
      const listing = await this.fetchPurchased(appraisal, held);
      this.succeed(type, listing);
      this.context.listingEnded$.next(id);
      if (!isStillOpen()) return;
      this.ctaNav.setActionSyncingBackView(CtaView.MarketplacePurchaseDetails());
      this.holdBehindProgress(listing);
    } catch (error) {
      console.error('Error purchasing listing.', describeFailure(error));
      this.fail(type, this.ctaNav.defaultView);
      const code = this.api.getFirstKnownCode(error);
      const texts = code && this.api.getKeysByCode(code);
      if (!texts) return;
      this.ctaLoading.setError(type, texts);
      // The vehicle mustn't be offered any longer.
      const listing = await this.api.fetchListingById(id).catch(() => null);
      if (listing && isStillOpen()) this.holdBehindProgress(listing);
    }
  }

  /** Answers whether the click on the price has found its view. */
  handlePriceBarClick(): boolean {
    const view = this.viewBehindPrice();
    if (view) this.ctaNav.setViewByValue(view);
    return !!view;
  }

  private viewBehindPrice(): CtaView | null {
    const { listing, userCanManageListing } = this.state;
    if (!listing) return null;
    if (listing.isSold) return CtaView.MarketplacePurchaseDetails();
    if (userCanManageListing) return CtaView.ManageMarketplaceListing();
    return this.actions.canBuy(this.state) ? CtaView.MarketplacePurchaseConfirmation() : null;
  }

  private async validate(request: Partial<ListingRequest>): Promise<ValidationResult> {
    const isStillOpen = this.sameVisit();
    const result = new ValidationResult();
    try {
      const codes = await this.api.validate(request);
      for (const code of codes) result.fail(marketplaceErrorKey(code) ?? code);
      if (codes.includes(MarketplaceErrorCode.ListingExistsForVin)) {
        this.tell(MarketplaceDialogs.ListingExistsForVin);
      }
    } catch (error) {
      console.error('Error validating listing.', describeFailure(error));
      result.fail('marketplace.errors.validationFailed');
    }
    if (isStillOpen()) this.setState({ createValidationErrors: result.messages });
    return result;
  }

  /** Somebody may have bought the vehicle since the page was opened. */
  private async validateSoldStatus(id: number, isStillOpen: () => boolean): Promise<boolean> {
    const listing = await this.api.fetchListingById(id);
    if (!listing?.isSold) return true;
    this.tell(MarketplaceDialogs.CantRemoveAlreadySold);
    if (isStillOpen()) this.setState({ listing });
    return false;
  }

  /** The vehicle is bought by now, so a failure to read the listing again is none of the purchase. */
  private async fetchPurchased(
    appraisalId: number,
    held: ExtendedListing,
  ): Promise<ExtendedListing | null> {
    try {
      return await this.api.fetchMostRecentListingByAppraisalId(appraisalId);
    } catch (error) {
      console.error('Failed to fetch listing.', describeFailure(error));
      return rebuild(held, this.purchaseByUser());
    }
  }

  private purchaseByUser(): Partial<MarketplaceListing> {
    const { user } = this.vexaService;
    return {
      status: MarketplaceListingStatus.SOLD,
      disposition: MarketplaceListingDisposition.WON,
      purchased: new Date().toISOString(),
      buyer_dealer: this.vexaService.userDealerId ?? null,
      buyer_dealer_name: this.vexaService.userDealerName ?? null,
      buyer: user && {
        id: user.profile.id,
        first_name: user.first_name,
        last_name: user.last_name,
        email: user.email,
        contact_phone: user.profile.contact_phone ?? null,
        photo: user.profile.profile_picture_url ?? null,
      },
    };
  }

  // Progress in the action column

  private start(type: CtaType): void {
    this.ctaLoading.patchLoadingByType(type, true);
    this.ctaNav.setActionSyncingBackView(null);
    this.ctaNav.setViewByValue(CtaView.ActionSyncing());
  }

  private succeed(type: CtaType, listing: ExtendedListing | null): void {
    this.ctaStatus.setStatusForOne(type.value, null);
    this.ctaLoading.patchLoadingByType(type, false, true);
    this.markAppraisal(listing);
    void this.refreshTotals();
  }

  /** A listing that has ended brings up its own view, before the user has read the outcome. */
  private holdBehindProgress(listing: ExtendedListing | null): void {
    this.setState({ listing });
    this.ctaNav.setViewByValue(CtaView.ActionSyncing());
  }

  /** Where the progress view stays, `backView` is the way out of it. */
  private fail(type: CtaType, backView: CtaView | null = null): void {
    this.ctaStatus.setStatusForOne(type.value, 'error');
    this.ctaLoading.patchLoadingByType(type, false, false);
    if (backView) this.ctaNav.setActionSyncingBackView(backView);
  }

  /** A listed or sold vehicle's appraisal can't be changed. */
  private markAppraisal(listing: ExtendedListing | null): void {
    const appraisalId = ExtendedListing.appraisalId(listing);
    const marketplace_status = ExtendedListing.status(listing);
    if (!appraisalId || marketplace_status === null) return;
    this.api.forgetAppraisal(appraisalId);
    if (this.appraisalStore.isOpen(appraisalId)) {
      this.appraisalStore.setPartialAppraisal({ marketplace_status });
    }
  }

  private async refreshTotals(): Promise<void> {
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
    this.confirmService.confirmViaModal({ ...defaultDialogConfig, data }).subscribe();
  }
}

const rebuild = (
  { listing }: ExtendedListing,
  changes: Partial<MarketplaceListing>,
): ExtendedListing | null => ExtendedListing.fromListing({ ...listing, ...changes });
