/*
 * Holds what is known of the manual bid on the open vehicle: the bid that stands, the highest bid
 * and what the user is entering. A change of the open appraisal's id starts a new visit, which
 * clears the state and then loads the bid or looks for the vehicle. Fetched and sent bids both end
 * in take, which writes them to the state and restarts the countdown; startEntry then sets the
 * form to match. Placing and withdrawing pass through runOnce and send, and a reply that arrives
 * after the visit has changed leaves the state alone.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import {
  MarketplaceAutomationAccessProps,
  MarketplaceAutomationAccessRules,
} from '@app/core/session/model/marketplace-automation-access';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { sameStill } from '@app/core/utils/still';
import { countdownFrom } from '@app/core/utils/time-remaining';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { isManualBidVehicle } from '@app/trade/actions/engine/cta-rules';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { LastBid, ManualBid } from '@app/trade/automated-offers/api/replies';
import { manualBidStateLabel } from '@app/trade/automated-offers/model/offer-state-labels';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { isArchived } from '@app/vehicle/record/model/rules/kind';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Observable, Subscription, distinctUntilChanged, firstValueFrom, map } from 'rxjs';
import { MaManualBidState, hasRunOut } from './ma-manual-bid-state';

/**
 * One request for send: call starts it, and isDone tells from a bid fetched later whether the
 * request took effect.
 */
interface Sending {
  call(): Observable<ManualBid>;
  isDone(bid: ManualBid): boolean;
  entered?: unknown;
}

/** The bid that the dealership makes by hand on the vehicle of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class MaManualBidStateService extends BaseStore<MaManualBidState> {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaNav = inject(CtaNavService);
  private readonly delivery = inject(DeliveryService);
  private readonly navService = inject(NavService);
  private readonly run = inject(CtaRunService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  /** A new one for each vehicle, to tell replies that come too late. */
  private visit = {};
  /**
   * The empty subscription is already closed, so the first unsubscribe does nothing and no null
   * check is needed.
   */
  private countdown = Subscription.EMPTY;

  constructor() {
    super(MaManualBidState.create());
    // The service is provided in root and outlives a user's session, so the bid has to be cleared
    // when that ends.
    inject(UserScope).onEnd(() => this.reset());
    // The actions of such a vehicle depend on its bid, also when it was opened from another list.
    this.appraisalStore
      .select$(({ appraisal }) => appraisal?.id ?? null)
      .subscribe(() => {
        // Must come first: it would wipe an inventoryId set earlier, and requests started below
        // have to belong to the new visit.
        this.reset();
        // The list that opened the appraisal names the vehicle in the address.
        const inventoryId = toNumberOrNull(this.navService.queryParams['inventory_id']);
        this.setState({ inventoryId });
        const appraisal = this.appraisalStore.getAppraisal();
        // A bid names its own vehicle, which take copies into the state. The search by VIN is left
        // for a vehicle that neither a bid nor the address names.
        if (appraisal.manual_bid_id) void this.initialize();
        else if (!inventoryId && this.mayBid(appraisal)) void this.findVehicle(appraisal);
      });
  }

  /**
   * Both fields are worked out from the other ones, so the setState calls here don't name them.
   * With a highest bid of 12,000 from somebody else, an entry of 12,000 counts as outbid and can't
   * be placed; 12,001 can, once days and terms are filled in.
   */
  protected override fieldsThatFollow(state: MaManualBidState): Partial<MaManualBidState> {
    return {
      outbid: MaManualBidState.isOutbid(state),
      allowPlaceBid: MaManualBidState.mayPlaceBid(state),
    };
  }

  /** Nobody else may ask which vehicle it is. */
  private mayBid(appraisal: Appraisal): boolean {
    const access = MarketplaceAutomationAccessProps.fromProfile(this.vexaService.user?.profile);
    const maySearch = MarketplaceAutomationAccessRules.canAccessVehicleSearch(access);
    return maySearch && isManualBidVehicle(appraisal) && !isArchived(appraisal);
  }

  /** Other lists name only the appraisal. */
  private async findVehicle({ vin }: Appraisal): Promise<void> {
    const isSameVisit = this.sameVisit();
    // A failed search is logged and ends like one without a match: inventoryId stays as it was,
    // and placeBid does nothing while it is null.
    const found = await this.api.fetchWholesaleInventoryItems({ search: vin }).catch(logError);
    // Being among the results isn't enough: the VIN must be exactly the same, or the bid could go
    // to another vehicle.
    const vehicle = found?.results.find((item) => item.vin === vin);
    if (vehicle && isSameVisit()) this.setState({ inventoryId: vehicle.id });
  }

  /** Fetches the bid; for a vehicle without one, what others bid. */
  async initialize(): Promise<void> {
    // A second call during loading returns at once and doesn't wait for the first one.
    if (this.state.isLoading) return;
    const isSameVisit = this.sameVisit();
    this.setState({ isLoading: true, hasLoaded: false, hasError: false });
    try {
      await this.lookAgain();
      // Needs the bid that lookAgain has just stored, because startEntry copies its price.
      if (isSameVisit()) this.startEntry();
    } catch (error) {
      logError(error);
      // After a change of vehicle, isLoading and hasError describe the new one, so a late failure
      // is logged and nothing more.
      if (isSameVisit()) this.setState({ isLoading: false, hasError: true });
    }
  }

  /** What was entered stays. */
  private async lookAgain(isStillWanted = this.sameVisit()): Promise<void> {
    const { manual_bid_id: bidId } = this.appraisalStore.getAppraisal();
    const bid = bidId ? await firstValueFrom(this.api.fetchWholesaleBid(bidId)) : null;
    // A bid brings the highest one along, so the second request is made just where that is
    // missing. It needs an inventoryId and throws without one.
    const highest = bid?.last_bid_amount ?? (await this.fetchHighestBid());
    if (isStillWanted()) this.take(bid, highest);
  }

  /** Begins with the amount that stands: days and terms belong to each bid anew. */
  startEntry(): void {
    // A standing bid of 12,500 puts 12,500 in the field; without a bid it is empty. Clearing days
    // and terms also turns allowPlaceBid off until both are given again.
    this.setState({
      manualBidAmount: this.state.bidObject?.offer_price ?? null,
      bidExpirationDays: null,
      didAgreeToTerms: false,
    });
  }

  /**
   * Does nothing unless the entry is complete and the vehicle known. Otherwise it places a first
   * bid, or changes the one that stands, under the action type that fits.
   */
  placeBid(): Promise<void> {
    const { MarketplaceAutomationEditBid: edit, MarketplaceAutomationManualBid: first } = CtaType;
    if (!this.state.allowPlaceBid || !this.state.inventoryId) return Promise.resolve();
    const type = this.state.bidObject ? edit : first;
    const place = async (appraisal: number): Promise<void> => {
      // Read when the work starts rather than at the press, since the state may have been
      // refreshed in between.
      const { bidExpirationDays, bidObject, inventoryId, manualBidAmount } = this.state;
      if (!inventoryId) return;
      const isSameVisit = this.sameVisit();
      // Kept as one object, so that isDone compares with what was sent even if the user types on
      // meanwhile.
      const order = {
        inventory_item: inventoryId,
        appraisal,
        offer_price: manualBidAmount ?? 0,
        offer_expiration_days: bidExpirationDays ?? 0,
      };
      this.setState({ placeBidInProcess: true });
      const refusal = await this.send(type.value, appraisal, {
        entered: order,
        call: () => this.api.postManualBid(order),
        // The price must also differ from the earlier one, or the old bid would pass for the new.
        // With 12,000 standing and 12,500 sent, a fetched 12,500 counts as done and 12,000
        // doesn't.
        isDone: ({ offer_price: price }) =>
          price === order.offer_price && price !== bidObject?.offer_price,
      });
      if (isSameVisit()) this.setState({ placeBidInProcess: false });
      if (refusal === null) return;
      // Told even when another vehicle is open by now, which is why the appraisal goes along. A
      // refusal without words gets the general message.
      this.run.tell('Error', refusal || 'ma.manualBid.placeError', appraisal);
      // Most likely somebody has bid more in the meantime.
      const highest = await this.fetchHighestBid().catch(() => null);
      if (highest && isSameVisit()) {
        // Both places must change, since isOutbid reads the price from one and offered_by_you from
        // the other. If the user led at 12,000 and somebody now bids 13,000, the old
        // last_bid_amount would still say that the user leads.
        this.setState({
          offer_price: highest.offer_price,
          bidObject: bidObject && { ...bidObject, last_bid_amount: highest },
        });
      }
    };
    return this.runOnce(type, place, {
      // A bid stands on after its vehicle is sold. Only the question for the highest one tells.
      lookAgain: () => Promise.all([this.lookAgain(), this.fetchHighestBid()]),
      // The highest bid on the vehicle, not the amount entered.
      amount: () => this.state.offer_price,
      changedKey: 'ma.manualBid.changed',
    });
  }

  withdrawBid(): Promise<void> {
    const type = CtaType.MarketplaceAutomationWithdrawBid;
    // Taken at the press, so the bid withdrawn is the one the user saw, whatever the state holds
    // later.
    const { bidObject } = this.state;
    if (!bidObject) return Promise.resolve();
    const withdraw = async (appraisal: number): Promise<void> => {
      const isSameVisit = this.sameVisit();
      const refusal = await this.send(type.value, appraisal, {
        call: () => this.api.withdrawWholesaleBid(bidObject.id),
        isDone: ({ state }) => state === 'withdrawn',
      });
      if (refusal === null) return;
      this.run.tell('Error', refusal || 'ma.manualBid.withdrawError', appraisal);
      // The bid may have changed or ended, so it is fetched again and the entry starts over.
      if (isSameVisit()) void this.initialize();
    };
    return this.runOnce(type, withdraw);
  }

  /** Whoever is refused because the bid has changed sees how it stands. */
  private async runOnce(...[type, work, press]: Parameters<CtaRunService['once']>): Promise<void> {
    // Noted before the wait: the view may change afterwards only if this appraisal is still the
    // open one.
    const { id } = this.appraisalStore.getAppraisal();
    // What the caller passes comes last and wins, so placeBid replaces the usual lookAgain with
    // its own stricter one.
    await this.run.once(type, work, { lookAgain: () => this.lookAgain(), ...press });
    const hasBid = !!this.appraisalStore.getAppraisal().manual_bid_id;
    if (hasBid && this.appraisalStore.isOpen(id) && this.ctaNav.isDefaultView()) {
      this.ctaNav.setViewById(CtaViewId.MarketplaceAutomationBidDetails);
    }
  }

  /**
   * The new visit makes replies under way count as late. The countdown must stop too, or it would
   * write the old vehicle's time into the new state.
   */
  reset(): void {
    this.visit = {};
    this.countdown.unsubscribe();
    this.resetForNewUser();
  }

  private sameVisit(): () => boolean {
    return sameStill(() => this.visit);
  }

  /** Shows the bid that comes of it. */
  private send(
    what: string,
    appraisalId: number,
    { call, isDone, entered }: Sending,
  ): Promise<string | null> {
    const isSameVisit = this.sameVisit();
    // Used for the direct reply and for a bid found by hasArrived. Its null means that nothing was
    // refused.
    const show = (bid: ManualBid): null => {
      if (!isSameVisit()) {
        this.run.tell('Success', manualBidStateLabel(bid.state), appraisalId);
        return null;
      }
      // Goes before startEntry, which copies the price of the bid stored here.
      this.take(bid, bid.last_bid_amount);
      this.startEntry();
      // Lets lookAgain find the new bid by its id and runOnce see that there is one.
      this.appraisalStore.setPartialAppraisal({ manual_bid_id: bid.id });
      this.ctaNav.setViewById(CtaViewId.MarketplaceAutomationBidDetails);
      return null;
    };
    return this.delivery.send(what, appraisalId, {
      call,
      entered,
      refusalOf: show,
      // Asks the back end whether the request took effect: the latest appraisal names the bid, and
      // isDone judges it. Without a bid, or with one that doesn't match, nothing is shown.
      hasArrived: async (latest) => {
        const { manual_bid_id: id } = await latest();
        const bid = id ? await firstValueFrom(this.api.fetchWholesaleBid(id)) : null;
        if (!bid || !isDone(bid)) return false;
        show(bid);
        return true;
      },
    });
  }

  private async fetchHighestBid(): Promise<LastBid> {
    const { inventoryId } = this.state;
    // In initialize this ends as hasError; after a refused bid the error is swallowed and the
    // known highest bid stays.
    if (!inventoryId) throw new Error('Nothing says which vehicle in stock is bid on.');
    return firstValueFrom(this.api.fetchLastBidAmountByInventoryId(inventoryId));
  }

  private take(bidObject: ManualBid | null, highest: LastBid): void {
    // A pending bid with 0 seconds left gets the message for expired although its state still says
    // pending; a withdrawn one keeps its own. The title follows the state in both cases.
    const message = bidObject && (hasRunOut(bidObject) ? 'expired' : bidObject.state);
    this.setState({
      inventoryId: bidObject?.inventory_item ?? this.state.inventoryId,
      isLoading: false,
      hasLoaded: true,
      hasError: false,
      bidObject,
      bidDisplayDetails: {
        title: bidObject ? this.translation.translate(manualBidStateLabel(bidObject.state)) : '',
        message: message ? this.translation.translate(`ma.manualBid.message.${message}`) : '',
      },
      offer_price: highest.offer_price,
      formattedTimeRemaining: '',
    });
    // Comes after setState, which blanks the remaining time and would wipe a value that the
    // countdown had already written.
    this.countDown(bidObject?.seconds_remaining ?? 0);
  }

  private countDown(seconds: number): void {
    this.countdown.unsubscribe();
    // Also ends the circle from runOut through take back to here, as runOut passes on 0 seconds.
    if (seconds <= 0) return;
    this.countdown = countdownFrom(seconds)
      .pipe(
        map(({ statusDisplay }) => statusDisplay),
        distinctUntilChanged(),
      )
      .subscribe({
        next: (formattedTimeRemaining) => this.setState({ formattedTimeRemaining }),
        // Runs when the time is up, not on unsubscribe, so a reset or a newer bid doesn't set it
        // off.
        complete: () => this.runOut(),
      });
  }

  private runOut(): void {
    const { bidObject } = this.state;
    // Setting the seconds to 0 makes hasRunOut true at once, without waiting for the back end.
    if (bidObject) this.take({ ...bidObject, seconds_remaining: 0 }, bidObject.last_bid_amount);
    // The back end may have ended it, unless the user bids anew meanwhile.
    this.lookAgain(sameStill(() => this.state.bidObject)).catch(logError);
  }
}
