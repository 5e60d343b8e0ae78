import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { sameStill } from '@app/core/utils/still';
import { countdownFrom } from '@app/core/utils/time-remaining';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { LastBid, ManualBid } from '@app/trade/automated-offers/api/replies';
import { manualBidStateLabel } from '@app/trade/automated-offers/model/offer-state-labels';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Subscription, distinctUntilChanged, firstValueFrom, map } from 'rxjs';
import { MaManualBidState } from './ma-manual-bid-state';

/** The bid that the dealership makes by hand on the vehicle of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class MaManualBidStateService extends BaseStore<MaManualBidState> {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly translation = inject(TranslationService);

  /** A new one for each vehicle, to tell replies that come too late. */
  private visit = {};
  private inventoryId: number | null = null;
  private countdown = Subscription.EMPTY;

  constructor() {
    super(MaManualBidState.create());
    inject(UserScope).onEnd(() => this.reset());
    // The actions of such a vehicle depend on its bid, also when it was opened from another list.
    this.appraisalStore
      .select$(({ appraisal }) => appraisal?.id ?? null)
      .subscribe(() => {
        this.reset();
        if (this.appraisalStore.getState().appraisal?.manual_bid_id) void this.initialize();
      });
  }

  override setState(partial: Partial<MaManualBidState>): MaManualBidState | undefined {
    const next = { ...this.state, ...partial };
    return super.setState({
      ...partial,
      outbid: MaManualBidState.isOutbid(next),
      allowPlaceBid: MaManualBidState.mayPlaceBid(next),
    });
  }

  /** Fetches the bid; for a vehicle without one, what others bid. */
  async initialize(): Promise<void> {
    if (this.state.isLoading) return;
    const isSameVisit = this.sameVisit();
    this.setState({ isLoading: true, hasLoaded: false, hasError: false });
    try {
      const { manual_bid_id: bidId } = this.appraisalStore.getAppraisal();
      const bid = bidId ? await firstValueFrom(this.api.fetchWholesaleBid(bidId)) : null;
      const highest = bid?.last_bid_amount ?? (await this.fetchHighestBid());
      if (isSameVisit()) this.take(bid, highest);
    } catch (error) {
      logError(error);
      if (isSameVisit()) this.setState({ isLoading: false, hasError: true });
    }
  }

  /** Begins with the amount that stands: days and terms belong to each bid anew. */
  startEntry(): void {
    this.setState({
      manualBidAmount: this.state.bidObject?.offer_price ?? null,
      bidExpirationDays: null,
      didAgreeToTerms: false,
    });
  }

  async placeBid(): Promise<void> {
    const { allowPlaceBid, bidExpirationDays, manualBidAmount, placeBidInProcess } = this.state;
    const { id } = this.appraisalStore.getAppraisal();
    if (!allowPlaceBid || placeBidInProcess || !id || !this.inventoryId) return;

    const isSameVisit = this.sameVisit();
    this.setState({ placeBidInProcess: true });
    try {
      const bid = await firstValueFrom(
        this.api.postManualBid({
          inventory_item: this.inventoryId,
          appraisal: id,
          offer_price: manualBidAmount ?? 0,
          offer_expiration_days: bidExpirationDays ?? 0,
        }),
      );
      if (!isSameVisit()) return;
      this.take(bid, bid.last_bid_amount);
      this.appraisalStore.setPartialAppraisal({ manual_bid_id: bid.id });
      this.ctaNav.setViewById(CtaViewId.MarketplaceAutomationBidDetails);
    } catch (error) {
      logError(error);
      if (!isSameVisit()) return;
      this.notificationService.showErrorMessageOnAppraisal('ma.manualBid.placeError');
      // Most likely somebody has bid more in the meantime.
      const highest = await this.fetchHighestBid().catch(() => null);
      if (highest && isSameVisit()) this.setState({ offer_price: highest.offer_price });
    } finally {
      if (isSameVisit()) this.setState({ placeBidInProcess: false });
    }
  }

  async withdrawBid(): Promise<void> {
    const type = CtaType.MarketplaceAutomationWithdrawBid;
    const { bidObject } = this.state;
    if (!bidObject || this.ctaLoading.typeIsLoading(type)) return;

    const isSameVisit = this.sameVisit();
    this.ctaLoading.patchLoadingByType(type, true);
    try {
      const bid = await firstValueFrom(this.api.withdrawWholesaleBid(bidObject.id));
      if (!isSameVisit()) return;
      this.take(bid, bid.last_bid_amount);
      this.ctaNav.setViewById(CtaViewId.MarketplaceAutomationBidDetails);
    } catch (error) {
      logError(error);
      if (!isSameVisit()) return;
      this.notificationService.showErrorMessageOnAppraisal('ma.manualBid.withdrawError');
      void this.initialize();
    } finally {
      this.ctaLoading.patchLoadingByType(type, false);
    }
  }

  reset(): void {
    this.visit = {};
    this.inventoryId = null;
    this.countdown.unsubscribe();
    this.resetForNewUser();
  }

  private sameVisit(): () => boolean {
    return sameStill(() => this.visit);
  }

  /** The list that opened the appraisal names the vehicle in the address. */
  private async fetchHighestBid(): Promise<LastBid> {
    this.inventoryId ??= toNumberOrNull(this.navService.queryParams['inventory_id']);
    if (!this.inventoryId) throw new Error('Nothing says which vehicle in stock is bid on.');
    return firstValueFrom(this.api.fetchLastBidAmountByInventoryId(this.inventoryId));
  }

  private take(bidObject: ManualBid | null, highest: LastBid): void {
    this.inventoryId = bidObject?.inventory_item ?? this.inventoryId;
    this.setState({
      isLoading: false,
      hasLoaded: true,
      hasError: false,
      bidObject,
      bidDisplayDetails: {
        title: bidObject ? this.translation.translate(manualBidStateLabel(bidObject.state)) : '',
        message: bidObject
          ? this.translation.translate(`ma.manualBid.message.${bidObject.state}`)
          : '',
      },
      offer_price: highest.offer_price,
      formattedTimeRemaining: '',
    });
    this.startEntry();
    this.countDown(bidObject?.seconds_remaining ?? 0);
  }

  private countDown(seconds: number): void {
    this.countdown.unsubscribe();
    if (seconds <= 0) return;
    this.countdown = countdownFrom(seconds)
      .pipe(
        map(({ statusDisplay }) => statusDisplay),
        distinctUntilChanged(),
      )
      .subscribe((formattedTimeRemaining) => this.setState({ formattedTimeRemaining }));
  }
}
