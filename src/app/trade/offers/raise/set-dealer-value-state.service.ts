import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { IncreaseOfferService } from './increase-offer.service';

export interface SetDealerValueState {
  allowPlaceOffer: boolean;
  didAgreeToTerms: boolean;
  bidExpirationDays: number | null;
  /** The new total offer in whole dollars. */
  dealerValue: number | null;
  meetsMinimumDealerValue: boolean | null;
  isValidEmail: boolean | null;
}

const createState = (): SetDealerValueState => ({
  allowPlaceOffer: false,
  didAgreeToTerms: false,
  bidExpirationDays: null,
  dealerValue: null,
  meetsMinimumDealerValue: null,
  isValidEmail: null,
});

/** The value that the dealership itself puts on the vehicle, above the offer. */
@Injectable({ providedIn: 'root' })
export class SetDealerValueStateService extends BaseStore<SetDealerValueState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly increaseOfferService = inject(IncreaseOfferService);

  /** What the customer was offered when the form was opened, or its user last told. */
  private seenOffer = 0;

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  protected override fieldsThatFollow(state: SetDealerValueState): Partial<SetDealerValueState> {
    const meetsMinimumDealerValue = this.increaseOfferService.isRaise(state.dealerValue);
    const days = state.bidExpirationDays ?? 0;
    return {
      meetsMinimumDealerValue,
      allowPlaceOffer:
        state.didAgreeToTerms &&
        Number.isInteger(state.dealerValue) &&
        meetsMinimumDealerValue &&
        Number.isInteger(days) &&
        days > 0 &&
        !!state.isValidEmail,
    };
  }

  initialize(): void {
    this.seenOffer = this.offer;
    this.setState({
      didAgreeToTerms: false,
      bidExpirationDays: null,
      dealerValue: this.appraisalStore.getAppraisal().user_offer_price ?? null,
    });
  }

  setAgreeToTerms(didAgreeToTerms: boolean): void {
    this.setState({ didAgreeToTerms });
  }

  setBidExpirationDays(bidExpirationDays: number | null): void {
    this.setState({ bidExpirationDays });
  }

  setDealerValue(dealerValue: number | null): void {
    this.setState({ dealerValue });
  }

  async placeBid(): Promise<void> {
    const { allowPlaceOffer, dealerValue, bidExpirationDays } = this.state;
    if (!allowPlaceOffer || dealerValue === null) return;
    this.increaseOfferService.onDaysChanged(bidExpirationDays);
    // Nobody lowers by accident what a colleague has offered since, also where the page shows it.
    const agreed = dealerValue < this.offer ? this.seenOffer : this.offer;
    // Compared once the record has been read: of another offer he is told then.
    const amount = () => (this.seenOffer = this.offer);
    const press = { agreed, amount };
    await this.increaseOfferService.increaseOffer(dealerValue, CtaType.SetDealerValue, press);
  }

  reset(): void {
    this.setState(createState());
  }

  private get offer(): number {
    return this.appraisalStore.getState().pricing.targetTrade;
  }
}
