/*
 * Holds the form for raising an offer, checks a new total, sends it with the customer's e-mail and
 * stores the result. Entries pass through setState(), and fieldsThatFollow() derives the total,
 * expiry date and validity from them. increaseOffer() does the checks, then send() posts the
 * raise, keepTotal() stores the total and tellOutcome() informs the user. The state is shared by
 * all views of the form and belongs to the open appraisal, so it starts afresh when another is
 * opened. Requests can outlive that change, which is why later steps compare the id.
 */
import { Injectable, computed, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { Translatable } from '@app/core/common/translatable';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateFromToday, shortDateDisplay, toApiDate } from '@app/core/utils/dates';
import { dollarDisplay, round, sum } from '@app/core/utils/numbers';
import { isValidEmail, joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaRunService, type Press } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { RecordFieldsService } from '@app/trade/actions/engine/record-fields.service';
import { storeOutlastsSession } from '@app/ui/forms/base/unsent-fields';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { ymmt } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pick } from 'lodash-es';
import { toLetter } from './increase-offer-letter';
import { IncreaseOfferState, createIncreaseOfferState } from './increase-offer-state';

/** An offer stands for two digits' worth of days at most. */
const MAX_DAYS = 99;

/** Raises the offer to the customer of the open appraisal, and tells the customer by e-mail. */
@Injectable({ providedIn: 'root' })
export class IncreaseOfferService extends BaseStore<IncreaseOfferState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaErrors = inject(CtaErrorsService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly delivery = inject(DeliveryService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);
  private readonly tolvanService = inject(TolvanService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  private readonly availableActions = inject(AvailableActionsService);
  /** Its time may run out while the form is open. */
  readonly obstacle = computed(() => this.availableActions.obstacleTo(CtaType.IncreaseOffer.value));

  /**
   * The subscriptions need no end, as this service is provided in root. Resetting also empties the
   * texts, so a view has to call setText() afterwards.
   */
  constructor() {
    super(createIncreaseOfferState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
    // What was written to one customer must not go to the next.
    this.appraisalStore
      .select$(({ appraisal }) => appraisal?.id)
      .subscribe(() => this.setState(createIncreaseOfferState()));
    // The new total depends on the target trade, which lies outside this state. An empty change is
    // enough to have it derived again.
    this.appraisalStore.targetTrade$.subscribe(() => this.setState({}));
  }

  /**
   * Keeps the derived fields in step with the entries. With a target trade of 10,000, an amount of
   * 500, 3 days and consent, updatedOffer is 10,500 and the form is valid. An amount of null
   * counts as 0 and is no raise; 0 or 100 days leave the date empty and the form invalid.
   */
  protected override fieldsThatFollow(state: IncreaseOfferState): Partial<IncreaseOfferState> {
    const { amount, numDays, agreeToTerms } = state;
    const isRaise = (amount ?? 0) > 0;
    const isTimely = !!numDays && numDays > 0 && numDays <= MAX_DAYS;
    return {
      updatedOffer: sum([this.targetTrade, amount]),
      expirationDateMmDdYy: isTimely ? this.expiryIn(numDays) : '',
      pricingFormValid: isRaise && isTimely && agreeToTerms,
    };
  }

  /**
   * Builds all texts from the appraisal, vehicle and dealer as they are now, so it may be called
   * repeatedly. The subject is the one editable field it touches, and it keeps any subject already
   * there; an emptied one gets the default again.
   */
  setText(): void {
    const { appraisal, vehicle } = this.appraisalStore.getState();
    const dealer = this.vexaService.user?.profile.dealer;
    const text = (key: string, params = {}): string => this.translation.translate(key, params);
    const consumerOfferString = text(getConsumerOfferTranslationKey(dealer?.branding));
    this.setState({
      emailSubject:
        this.state.emailSubject || text('increaseOffer.emailSubject', { dealer: dealer?.name }),
      text: {
        offer: text('increaseOffer.currentOffer'),
        expiredMessage: text('consumerOfferExpiredMessage', { consumerOfferString }),
        updatedOffer: text('increaseOffer.updatedOffer'),
        agreement: text('increaseOffer.agreement', { dealer: dealer?.name }),
        emailToDisplay: joinNonEmpty(
          [text('increaseOffer.to'), appraisal?.firstname, appraisal?.lastname],
          ' ',
        ),
        emailAddressDisplay: appraisal?.email || text('increaseOffer.noEmail'),
        emailMessagePlaceholder: text('increaseOffer.messagePlaceholder'),
        staticMessageOne: text('increaseOfferMessage1', {
          dealer_email: dealer?.contact_email,
          dealer_phone: phoneDisplay(dealer?.contact_phone),
        }),
        inspectionMessageOne: text('increaseOffer.inspection.before'),
        ymmt: ymmt(vehicle) ?? '',
        inspectionMessageTwo: text('increaseOffer.inspection.after'),
      },
    });
  }

  /** For each step of the form, as it opens. */
  outlastSession(): void {
    // Consent is left out on purpose of what is kept, so it has to be given anew. The derived
    // fields are missing because they follow from these four.
    const entered = (state: IncreaseOfferState) =>
      pick(state, 'amount', 'numDays', 'emailSubject', 'emailMessage');
    storeOutlastsSession({
      name: 'increase-offer',
      start: entered(createIncreaseOfferState()),
      now: () => entered(this.state),
      take: (typed) => this.setState(typed),
    });
  }

  onAmountChanged(amount: string | number | null): void {
    this.setState({ amount: round(amount) });
  }

  onDaysChanged(days: string | number | null): void {
    this.setState({ numDays: round(days) });
  }

  /** A total may take the place of a higher one: the dealership then adds less of its own. */
  isRaise(total: number | null): boolean {
    // Compares with the instant offer, not the target trade. With an instant offer of 10,000 and a
    // target trade of 10,500, a total of 10,300 passes, while 10,000 does not. Null becomes 0.
    return Number(total) > this.instantOffer;
  }

  /**
   * Takes the new total, and for a dealer value that action. Answers whether the offer was raised; the
   * user is told here.
   */
  async increaseOffer(
    total: number,
    type = CtaType.IncreaseOffer,
    press: Press = { amount: () => this.targetTrade },
  ): Promise<boolean> {
    // Set from inside the callback, and stays false when a check below stops the raise.
    let isRaised = false;
    // The id is that of the appraisal the action began with. Another may be open once the replies
    // arrive.
    const raise = async (id: number): Promise<void> => {
      // Both checks come before the request, because the e-mail can't be taken back once it is
      // sent.
      if (!isValidEmail(this.appraisalStore.getAppraisal().email)) {
        this.ctaErrors.setSingleResponse('increaseOffer.error.email');
        return;
      }
      if (!this.isRaise(total)) {
        const offer = dollarDisplay(this.instantOffer, 0);
        const tooLow = new Translatable('setDealerValue.error.valueLowerThanCurrent', { offer });
        this.ctaErrors.setSingleResponse(tooLow);
        return;
      }
      const refusal = await this.send(id, total, type);
      isRaised = refusal === null;
      // A total that couldn't be stored is told like a refusal, yet the method still answers true,
      // since the raise itself went through.
      this.tellOutcome(isRaised ? await this.keepTotal(id, total) : refusal, type, id);
      // Another raise is another decision.
      if (isRaised && this.appraisalStore.isOpen(id)) this.setState(createIncreaseOfferState());
    };
    await this.run.once(type, raise, press);
    return isRaised;
  }

  /** The customer has it in writing. Answers what to say where it couldn't be stored. */
  private async keepTotal(id: number, total: number): Promise<string | null> {
    // The store holds the open appraisal only. For one that has been left, the total is written to
    // its record by id.
    if (this.appraisalStore.isOpen(id)) {
      this.appraisalStore.setDealerValue(total);
      return null;
    }
    const { kind } = await this.recordFields.write(id, { user_offer_price: total });
    return kind === 'taken' ? null : 'errorSavingAppraisal';
  }

  private async send(id: number, total: number, { value }: CtaType): Promise<string | null> {
    // Has to run before the state is read. A raise can start without either form step having
    // filled the texts, and the letter would then lack its fixed paragraphs.
    this.setText();
    const { numDays, emailSubject, emailMessage, text } = this.state;
    const { advanceBid, advancedBidExpireDate, email } = this.appraisalStore.getAppraisal();
    // The raise is the whole distance from the instant offer, not the amount typed: a total of
    // 11,000 over an instant offer of 10,000 is 1,000, even if 500 of it was added earlier.
    const raise = total - this.instantOffer;
    const body = {
      offer: total,
      days: numDays,
      expires: toApiDate(dateFromToday({ days: numDays ?? 0 })),
      email,
      subject: emailSubject,
      message: toLetter(emailMessage, text, this.vexaService.user?.profile.dealer),
    };
    const refusal = await this.delivery.send(value, id, {
      entered: { total, numDays, email },
      call: () => this.tolvanService.postRequest<TolvanReply<string>>(`appraisal/bid/${id}`, body),
      // Status 0 is success. Any other status is a refusal, with an empty string where the reply
      // gives no reason; the last line of this method swaps that for a general text.
      refusalOf: ({ status, data }) => (status === 0 ? null : data || ''),
      // Tells from the latest appraisal whether this raise has been stored. If the raise differs
      // from the earlier one, finding it there is proof. If both are 500, the value alone proves
      // nothing, so the expiry date must have changed too.
      hasArrived: async (latest) => {
        const now = await latest();
        const isNew = raise !== advanceBid || now.advancedBidExpireDate !== advancedBidExpireDate;
        return isNew && now.advanceBid === raise;
      },
    });
    return refusal === '' ? 'increaseOffer.error' : refusal;
  }

  /**
   * Null means success. A refusal is shown in place if the appraisal is still open, and otherwise
   * reported with its id. Success moves to the syncing view only while the appraisal is in sight,
   * so a user who has gone elsewhere isn't pulled away.
   */
  private tellOutcome(refusal: string | null, type: CtaType, id: number): void {
    if (refusal !== null) {
      if (this.appraisalStore.isOpen(id)) this.run.tellHere(refusal);
      else this.run.fail(type, refusal, id);
      return;
    }
    if (!this.run.isInSight(id)) {
      this.run.succeed(type, 'ctaIncreaseOfferSuccessText', id);
      return;
    }
    // The texts are those of the raise even when another type started it, while the success is
    // recorded under the type that ran.
    const texts = this.ctaLoading.getSuccessMessagesByCtaType(CtaType.IncreaseOffer);
    this.ctaLoading.setSuccess(type, texts);
    this.ctaNav.setViewById(CtaViewId.ActionSyncing);
  }

  private expiryIn(days: number): string {
    return shortDateDisplay(dateFromToday({ days })) ?? '';
  }

  /**
   * A missing instant offer counts as 0, so any positive total is then a raise.
   */
  private get instantOffer(): number {
    return this.appraisalStore.getState().pricing.instantOffer ?? 0;
  }

  private get targetTrade(): number {
    return this.appraisalStore.getState().pricing.targetTrade;
  }
}
