import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logError } from '@app/core/session/http/errors';
import { TolvanService, type TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { dateFromToday, shortDateDisplay, toApiDate } from '@app/core/utils/dates';
import { sum } from '@app/core/utils/numbers';
import { isValidEmail, joinNonEmpty, phoneDisplay } from '@app/core/utils/texts';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaErrorsService } from '@app/trade/actions/engine/cta-errors.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { CtaViewId } from '@app/trade/actions/engine/cta-view-id';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { ymmt } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';
import { IncreaseOfferState, createIncreaseOfferState } from './increase-offer-state';
import { toWholeNumber } from './whole-number';

/** An offer stands for two digits' worth of days at most. */
const MAX_DAYS = 99;

/** Raises the offer to the customer of the open appraisal, and tells the customer by e-mail. */
@Injectable({ providedIn: 'root' })
export class IncreaseOfferService extends BaseStore<IncreaseOfferState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly ctaErrors = inject(CtaErrorsService);
  private readonly ctaLoading = inject(CtaLoadingService);
  private readonly ctaNav = inject(CtaNavService);
  private readonly notificationService = inject(NotificationService);
  private readonly tolvanService = inject(TolvanService);
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  constructor() {
    super(createIncreaseOfferState());
    inject(UserScope).onEnd(() => this.resetForNewUser());
    // What was written to one customer must not go to the next.
    this.appraisalStore
      .select$(({ appraisal }) => appraisal?.id)
      .subscribe(() => this.setState(createIncreaseOfferState()));
    this.appraisalStore.targetTrade$.subscribe(() => this.setState({}));
  }

  override setState(partial: Partial<IncreaseOfferState>): IncreaseOfferState | undefined {
    const { amount, numDays, agreeToTerms } = { ...this.state, ...partial };
    const isRaise = (amount ?? 0) > 0;
    const isTimely = !!numDays && numDays > 0 && numDays <= MAX_DAYS;
    return super.setState({
      ...partial,
      updatedOffer: sum([this.targetTrade, amount]),
      expirationDateMmDdYy: isTimely ? this.expiryIn(numDays) : '',
      pricingFormValid: isRaise && isTimely && agreeToTerms,
    });
  }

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

  onAmountChanged(amount: string | number | null): void {
    this.setState({ amount: toWholeNumber(amount) });
  }

  onDaysChanged(days: string | number | null): void {
    this.setState({ numDays: toWholeNumber(days) });
  }

  /** Takes the new total. Answers whether the offer was raised; the user is told here. */
  async increaseOffer(total: number): Promise<boolean> {
    const { id, email } = this.appraisalStore.getAppraisal();
    if (!id || this.ctaLoading.typeIsLoading(CtaType.IncreaseOffer)) return false;
    this.ctaErrors.setSingleResponse(null);
    if (!isValidEmail(email)) {
      this.ctaErrors.setSingleResponse('increaseOffer.error.email');
      return false;
    }
    if (!this.state.emailSubject) this.setText();

    this.setRunning(true);
    const refusal = await this.send(id, total);
    if (refusal === null && this.appraisalStore.isOpen(id)) {
      // Raised is raised, also when the record can't be read anew.
      await this.appraisalStore.loadAppraisal(id).catch(logError);
    }
    this.setRunning(false);
    this.tellOutcome(refusal, id);
    return refusal === null;
  }

  private async send(id: number, total: number): Promise<string | null> {
    const { amount, numDays, emailSubject, emailMessage } = this.state;
    const { email } = this.appraisalStore.getAppraisal();
    try {
      await this.appraisalStore.flushPendingSave();
      const { status, data } = await firstValueFrom(
        this.tolvanService.postRequest<TolvanReply<string>>(`appraisal/bid/${id}`, {
          offer: total,
          increase: amount,
          days: numDays,
          expires: toApiDate(dateFromToday({ days: numDays ?? 0 })),
          email,
          subject: emailSubject,
          message: emailMessage,
        }),
      );
      return status === 0 ? null : data || 'increaseOffer.error';
    } catch (error) {
      logError(error);
      return 'increaseOffer.error';
    }
  }

  private tellOutcome(refusal: string | null, id: number): void {
    if (!this.appraisalStore.isOpen(id)) {
      if (refusal !== null) this.notificationService.showError(refusal);
      return;
    }
    if (refusal !== null) {
      this.ctaErrors.setSingleResponse(refusal);
      return;
    }
    const texts = this.ctaLoading.getSuccessMessagesByCtaType(CtaType.IncreaseOffer);
    this.ctaLoading.setSuccess(CtaType.IncreaseOffer, texts);
    this.ctaNav.setViewById(CtaViewId.ActionSyncing);
  }

  /** A dealer value is sent as a raise, too: neither of the two may begin while the other runs. */
  private setRunning(isRunning: boolean): void {
    const { items } = this.ctaLoading.getState();
    this.ctaLoading.setState({ items: { ...items, [CtaActionValue.SetDealerValue]: isRunning } });
    this.ctaLoading.patchLoadingByType(CtaType.IncreaseOffer, isRunning);
  }

  private expiryIn(days: number): string {
    return shortDateDisplay(dateFromToday({ days })) ?? '';
  }

  private get targetTrade(): number {
    return this.appraisalStore.getState().pricing.targetTrade;
  }
}
