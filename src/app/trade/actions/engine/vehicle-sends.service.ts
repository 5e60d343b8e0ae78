/*
 * Sends the open vehicle to outside systems, takes it back from some of them, and copies the link
 * to its report. Most ways out are described as a transfer and share one path: catch what is
 * needed from the open vehicle, fetch a report if the receiver wants one, deliver, then save a
 * flag on the appraisal. The two customer and stock systems without such a flag go through the
 * same delivery but skip that last step. Throughout, a refusal of null means success, and any
 * text, even an empty one, means failure.
 */
import { Injectable, inject } from '@angular/core';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { copyToClipboard } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ScorecardStateService } from '@app/vehicle/market/store/scorecard-state.service';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { IasReply, RefusableReply } from '@app/vehicle/record/api/replies';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { OfferOutcome } from '@app/vehicle/record/model/offer-outcome';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { isMatch } from 'lodash-es';
import type { Observable } from 'rxjs';
import { CtaErrorsService } from './cta-errors.service';
import { CtaNeighboursService } from './cta-neighbours';
import { CtaRunService } from './cta-run.service';
import { CtaType } from './cta-type';
import { DeliveryService } from './delivery.service';
import { RecordFieldsService } from './record-fields.service';
import { inTime } from '@app/core/session/http/in-time';

export interface VautoOrder {
  price: number;
  notes: string;
}

/** One way out of the application, or back. */
interface Transfer<Reply> {
  type: CtaType;
  /** A refreshed offer begins without them. */
  flags: OfferOutcome;
  /**
   * Passed on to the delivery as it is, along with the call.
   */
  entered?: unknown;
  /** For receivers that ask for a report. */
  reportType?: ReportType;
  /** Takes what it needs at once: another vehicle may be open when the link to the report comes. */
  prepare(appraisal: Appraisal & { id: number }): (reportUrl: string) => Observable<Reply>;
  /** Why it was refused: null for a success, an empty text when nobody says. */
  refusalOf(reply: Reply): string | null;
  /** Said when a refusal has no reason. */
  failureKey: string;
  successKey: string;
  /**
   * Runs as soon as the receiver has accepted, before the flag is saved, and so even if that save
   * fails.
   */
  onSent?(): void;
}

/**
 * Both the status and amStatus must report success. Status 0 with "Failed" and "Too old." gives
 * "Too old."; a reply without data gives an empty text.
 */
const refusalOfIas = ({ status, data }: IasReply): string | null =>
  status === 0 && data?.amStatus === 'Success' ? null : (data?.amMessage ?? '');

/**
 * Data counts as a reason only if it is text. Status 1 with an object as data gives an empty text,
 * and the caller puts its own words there.
 */
const refusalOf = ({ status, data }: RefusableReply): string | null =>
  status === 0 ? null : typeof data === 'string' ? data : '';

/** Sends the open vehicle to other systems and takes it back from them. */
@Injectable({ providedIn: 'root' })
export class VehicleSendsService {
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly commonProblems = inject(CommonProblemsStateService);
  private readonly delivery = inject(DeliveryService);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly neighbours = inject(CtaNeighboursService);
  private readonly notificationService = inject(NotificationService);
  private readonly printer = inject(PrinterService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);
  private readonly scorecard = inject(ScorecardStateService);

  async sendToIas(): Promise<void> {
    // Stops before the run begins, so no progress is shown and no report is fetched.
    if (this.lacksTargetTrade('iasPushFail')) return;
    await this.transfer<IasReply>({
      type: CtaType.SendToIas,
      flags: { pushedToIas: 1 },
      reportType: this.reportType,
      // The retail price is read here, before the wait for the report, and not in the returned
      // function, which runs after it.
      prepare: ({ id }) => {
        const retail = this.pricing?.targetRetail ?? null;
        return (reportUrl) => this.api.pushToIas(id, reportUrl, retail);
      },
      refusalOf: refusalOfIas,
      failureKey: 'sendToIasErrorOcurred',
      successKey: 'ctaSendToIasSucessText',
    });
  }

  async removeFromIas(): Promise<void> {
    await this.transfer<IasReply>({
      type: CtaType.RemoveFromIas,
      flags: { pushedToIas: 0 },
      // Nothing needs a report here, so the returned function ignores the empty address it is
      // given.
      prepare:
        ({ id, vin }) =>
        () =>
          this.api.removeFromIas(id, vin ?? ''),
      refusalOf: refusalOfIas,
      failureKey: 'removeFromIasErrorOccurred',
      successKey: 'ctaRemoveFromIasSuccessText',
    });
  }

  async sendToVauto(order: VautoOrder, onSent: () => void): Promise<void> {
    const { price, notes } = order;
    await this.transfer<RefusableReply>({
      entered: order,
      onSent,
      type: CtaType.SendToVauto,
      flags: { pushedToVauto: 1 },
      reportType: 'dealer',
      // Price and notes come from the order as it was entered, not from the pricing in the store.
      prepare:
        ({ id: appraisalId }) =>
        (pdfUrl) =>
          this.api.pushToVauto({ appraisalId, pdfUrl, price, notes }),
      refusalOf,
      failureKey: 'sendToVautoErrorOcurred',
      successKey: 'ctaSendToVautoSucessText',
    });
  }

  async sendToDiaMarket(): Promise<void> {
    if (this.lacksTargetTrade('diaMarketPushFail')) return;
    await this.transfer<RefusableReply>({
      type: CtaType.SendToDiaMarket,
      flags: { pushedToDiaMarket: 1 },
      reportType: this.reportType,
      // Problems, depreciation and prices come from stores that follow the open vehicle. They are
      // gathered into one object at once, and only the report's address is added later.
      prepare: ({ id, location, hasDisclosuresAdj2: disclosures }) => {
        const vehicle = {
          id,
          location,
          commonProblems: this.commonProblems.getState().scorecard_display_value,
          dailyDepreciation: this.scorecard.getState().depreciation_per_day_amount,
          retail: this.pricing?.targetRetail ?? null,
          targetTradePrice: this.pricing?.targetTrade ?? 0,
          originalOwner: disclosures?.[0]?.['origOwner']?.value ?? null,
        };
        return (conditionReport) => this.api.pushToDiaMarket({ ...vehicle, conditionReport });
      },
      refusalOf,
      failureKey: 'sendToDiaMarketErrorOcurred',
      successKey: 'ctaSendToDiaMarketSucessText',
    });
  }

  async removeFromDiaMarket(): Promise<void> {
    await this.transfer<RefusableReply>({
      type: CtaType.RemoveFromDiaMarket,
      flags: { pushedToDiaMarket: 0 },
      prepare:
        ({ id, vin }) =>
        () =>
          this.api.removeFromDiaMarket(id, vin ?? ''),
      refusalOf,
      failureKey: 'removeFromDiaMarketErrorOccurred',
      successKey: 'ctaRemoveFromDiaMarketSuccessText',
    });
  }

  /** The dealer's own customer system: the appraisal itself doesn't change. */
  async pushToCrm(): Promise<void> {
    const type = CtaType.SendToCrm;
    // A copy, so that the validation and the call see the same fields even if the store moves on.
    const appraisal = { ...this.appraisalStore.getAppraisal() };
    // Validation comes before the run: with a name or contact missing, nothing starts.
    if (!this.errorsService.passesValidation(type.value, appraisal)) return;
    await this.run.once(type, async (id) => {
      this.run.start(type);
      const refusal = await this.delivery.send(type.value, id, {
        call: () => this.api.sendToCrm(id, appraisal.type),
        refusalOf: ({ status }) => (status === 0 ? null : ''),
        hasArrived: null,
      });
      // Compared with null and not tested for truth, because an empty text is a refusal as well.
      if (refusal !== null) {
        this.run.fail(type, refusal || 'sendToCrmFail', id);
        return;
      }
      // The row belongs to whatever is open now, so it is updated only if that is still the
      // vehicle sent.
      if (this.appraisalStore.isOpen(id)) this.neighbours.get('appraisalRow')?.updatePushedToCrm();
      this.run.succeed(type, 'successfullySentToCrm', id);
    });
  }

  async sendToSims(): Promise<void> {
    const type = CtaType.SendToSims;
    await this.run.once(type, async (id) => {
      const appraisal = { ...this.appraisalStore.getAppraisal() };
      this.run.start(type);
      // The defaults are laid under the reply: no reply at all keeps status 0 and is a success,
      // while { status: 1 } overrides it, gives an empty text and ends in the general failure
      // message.
      const refusal = await this.delivery.send(type.value, id, {
        call: () => this.api.sendToSims(appraisal),
        // A success may come without any reply.
        refusalOf: (reply) => refusalOf({ status: 0, data: '', ...(reply as object) }),
        hasArrived: null,
      });
      if (refusal === null) {
        this.run.succeed(type, 'ctaSendToSimsSuccess', id, { showIcon: true });
      } else {
        this.run.fail(type, refusal || 'ctaSendToSimsFail', id);
      }
    });
  }

  /** That marketplace takes vehicles by the address of their report. */
  async copyReportLink(): Promise<void> {
    try {
      // The promise itself is handed on without waiting for the link, so that copying begins while
      // the click still counts. Browsers may refuse the clipboard to code that asks later.
      const link = inTime(this.printer.fetchConditionReportWebLink('dealer'));
      // A refusal comes back as false. Throwing makes it end in the same message as a link that
      // couldn't be fetched.
      if (!(await copyToClipboard(link))) throw new Error('The browser refused the clipboard.');
      this.notificationService.showSuccessMessageOnAppraisal('ctaReportLinkCopied');
    } catch (error) {
      logError(error);
      this.notificationService.showErrorMessageOnAppraisal('linkNotCopied');
    }
  }

  /**
   * Reads the store on each use, so after a wait it may give the prices of another vehicle. Code
   * that runs later must keep its own copy.
   */
  private get pricing() {
    return this.appraisalStore.getState().pricing;
  }

  /**
   * Does more than answer: it also shows the message. Only a target trade of exactly 0 counts as
   * lacking, not pricing without a value.
   */
  private lacksTargetTrade(message: string): boolean {
    const isLacking = this.pricing?.targetTrade === 0;
    if (isLacking) this.errorsService.setSingleResponse(message);
    return isLacking;
  }

  private get reportType(): ReportType {
    return this.modeService.getState().isConsumerMode ? 'consumer' : 'dealer';
  }

  /**
   * The common path of all transfers. Delivery comes first and the flag second, so a refused
   * vehicle is never marked as sent.
   */
  private async transfer<Reply>(transfer: Transfer<Reply>): Promise<void> {
    const { type, flags, reportType, failureKey } = transfer;
    const send = async (id: number): Promise<void> => {
      this.run.start(type);
      // The id given by the run replaces the one in the copy, and the same id is used for every
      // later step.
      const refusal = await this.hand(transfer, { ...this.appraisalStore.getAppraisal(), id });
      if (refusal !== null) {
        // A reason of blanks alone is trimmed to nothing and gives way to the transfer's own text.
        this.run.fail(type, refusal.trim() || failureKey, id);
        return;
      }
      transfer.onSent?.();
      const saved = await this.recordFields.write(id, flags);
      // The receiver has the vehicle by now. The message therefore speaks of saving the appraisal
      // and not of sending.
      if (saved.kind !== 'taken') {
        this.run.fail(type, 'errorSavingAppraisal', id);
        return;
      }
      this.run.succeed(type, transfer.successKey, id);
    };
    // Whoever sends a vehicle has confirmed what it is like, and that makes its price.
    const amount = () => (reportType ? this.pricing?.targetTrade : null);
    // The amount is passed as a function so that it can be read again later: if the target trade
    // moves from one value to 13,400 in between, the user is asked anew. Transfers without a
    // report give null each time, so a new price doesn't hold them up.
    await this.run.once(type, send, { amount });
  }

  /** Null once it has arrived, else why not. */
  private async hand<Reply>(
    { type, flags, entered, reportType, prepare, refusalOf }: Transfer<Reply>,
    appraisal: Appraisal & { id: number },
  ): Promise<string | null> {
    const { id } = appraisal;
    try {
      // Report and prices would be those of the next vehicle.
      if (!this.appraisalStore.isOpen(id)) throw new Error('The appraisal was closed');
      // Must come before the wait below: it takes its values while this vehicle is certain to be
      // open.
      const call = prepare(appraisal);
      const reportUrl = reportType
        ? await inTime(this.printer.fetchConditionReportWebLink(reportType))
        : '';
      return await this.delivery.send(type.value, id, {
        call: () => call(reportUrl),
        refusalOf,
        entered,
        // Tells from the appraisal's record whether the transfer has taken effect: after a lost
        // reply, a record with pushedToIas 1 matches the flags of a send.
        mark: (record) => isMatch(record, flags),
      });
    } catch (error) {
      // Whatever fails on the way, be it the closed appraisal or the link, is logged and becomes a
      // refusal without a reason, so the run still ends and shows the general text.
      logError(error);
      return '';
    }
  }
}
