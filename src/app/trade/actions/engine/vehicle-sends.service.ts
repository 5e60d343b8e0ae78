import { Injectable, inject } from '@angular/core';
import { copyToClipboard } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ScorecardStateService } from '@app/vehicle/market/store/scorecard-state.service';
import { PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { IasReply, RefusableReply } from '@app/vehicle/record/api/replies';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { firstValueFrom } from 'rxjs';
import { AvailableActionsService } from './available-actions.service';
import { CtaErrorsService } from './cta-errors.service';
import { CtaLoadingService } from './cta-loading.service';
import { CtaNeighboursService } from './cta-neighbours';
import { CtaRunService } from './cta-run.service';
import { CtaType } from './cta-type';

export interface VautoOrder {
  price: number;
  notes: string;
}

/** One way out of the application, or back. */
interface Transfer<Reply> {
  type: CtaType;
  /** What takes the action's place in the list. */
  counterpart?: CtaType;
  flags: Partial<Appraisal>;
  call(appraisal: Appraisal & { id: number }): Promise<Reply>;
  /** Why it was refused: null for a success, an empty text when nobody says. */
  refusalOf(reply: Reply): string | null;
  /** Said when a refusal has no reason. */
  failureKey: string;
  successKey: string;
}

const refusalOfIas = ({ status, data }: IasReply): string | null =>
  status === 0 && data?.amStatus === 'Success' ? null : (data?.amMessage ?? '');

const refusalOf = ({ status, data }: RefusableReply): string | null =>
  status === 0 ? null : typeof data === 'string' ? data : '';

/** Sends the open vehicle to other systems and takes it back from them. */
@Injectable({ providedIn: 'root' })
export class VehicleSendsService {
  private readonly api = inject(AppraisalApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly availableActions = inject(AvailableActionsService);
  private readonly commonProblems = inject(CommonProblemsStateService);
  private readonly disclosuresStore = inject(DisclosuresStore);
  private readonly errorsService = inject(CtaErrorsService);
  private readonly loadingService = inject(CtaLoadingService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly neighbours = inject(CtaNeighboursService);
  private readonly notificationService = inject(NotificationService);
  private readonly printer = inject(PrinterService);
  private readonly run = inject(CtaRunService);
  private readonly scorecard = inject(ScorecardStateService);

  private isSendingToSims = false;

  async sendToIas(): Promise<void> {
    if (this.lacksTargetTrade('iasPushFail')) return;
    await this.transfer<IasReply>({
      type: CtaType.SendToIas,
      counterpart: CtaType.RemoveFromIas,
      flags: { pushedToIas: 1 },
      call: async ({ id }) => {
        const retail = this.pricing?.targetRetail ?? null;
        return firstValueFrom(this.api.pushToIas(id, await this.reportLink(), retail));
      },
      refusalOf: refusalOfIas,
      failureKey: 'sendToIasErrorOcurred',
      successKey: 'ctaSendToIasSucessText',
    });
  }

  async removeFromIas(): Promise<void> {
    const { isEstimate } = this.disclosuresStore.getState().mode;
    await this.transfer<IasReply>({
      type: CtaType.RemoveFromIas,
      counterpart: isEstimate ? undefined : CtaType.SendToIas,
      flags: { pushedToIas: 0 },
      call: ({ id, vin }) => firstValueFrom(this.api.removeFromIas(id, vin ?? '')),
      refusalOf: refusalOfIas,
      failureKey: 'removeFromIasErrorOccurred',
      successKey: 'ctaRemoveFromIasSuccessText',
    });
  }

  async sendToVauto({ price, notes }: VautoOrder): Promise<void> {
    await this.transfer<RefusableReply>({
      type: CtaType.SendToVauto,
      flags: { pushedToVauto: 1 },
      call: async ({ id: appraisalId }) => {
        const pdfUrl = await this.printer.fetchConditionReportWebLink('dealer');
        return firstValueFrom(this.api.pushToVauto({ appraisalId, pdfUrl, price, notes }));
      },
      refusalOf,
      failureKey: 'sendToVautoErrorOcurred',
      successKey: 'ctaSendToVautoSucessText',
    });
  }

  async sendToDiaMarket(): Promise<void> {
    if (this.lacksTargetTrade('diaMarketPushFail')) return;
    await this.transfer<RefusableReply>({
      type: CtaType.SendToDiaMarket,
      counterpart: CtaType.RemoveFromDiaMarket,
      flags: { pushedToDiaMarket: 1 },
      call: async ({ id, location, hasDisclosuresAdj2: disclosures }) => {
        const vehicle = {
          id,
          location,
          commonProblems: this.commonProblems.getState().scorecard_display_value,
          dailyDepreciation: this.scorecard.getState().depreciation_per_day_amount,
          retail: this.pricing?.targetRetail ?? null,
          targetTradePrice: this.pricing?.targetTrade ?? 0,
          originalOwner: disclosures?.[0]?.['origOwner']?.value ?? null,
          // Last: another vehicle may be open when the link comes.
          conditionReport: await this.reportLink(),
        };
        return firstValueFrom(this.api.pushToDiaMarket(vehicle));
      },
      refusalOf,
      failureKey: 'sendToDiaMarketErrorOcurred',
      successKey: 'ctaSendToDiaMarketSucessText',
    });
  }

  async removeFromDiaMarket(): Promise<void> {
    await this.transfer<RefusableReply>({
      type: CtaType.RemoveFromDiaMarket,
      counterpart: CtaType.SendToDiaMarket,
      flags: { pushedToDiaMarket: 0 },
      call: ({ id, vin }) => firstValueFrom(this.api.removeFromDiaMarket(id, vin ?? '')),
      refusalOf,
      failureKey: 'removeFromDiaMarketErrorOccurred',
      successKey: 'ctaRemoveFromDiaMarketSuccessText',
    });
  }

  /** The dealer's own customer system: the appraisal itself doesn't change. */
  async pushToCrm(): Promise<void> {
    const type = CtaType.SendToCrm;
    const { id, type: appraisalType, ...others } = this.appraisalStore.getAppraisal();
    const appraisal = { ...others, id, type: appraisalType };
    if (!id || !this.errorsService.passesValidation(type.value, appraisal)) return;
    if (this.loadingService.typeIsLoading(type)) return;

    this.run.start(type);
    try {
      await this.appraisalStore.flushPendingSave();
      const { status } = await firstValueFrom(this.api.sendToCrm(id, appraisalType));
      if (status !== 0) throw new Error('The CRM refused the appraisal.');
    } catch (error) {
      logError(error);
      this.run.fail(type, 'sendToCrmFail', id);
      return;
    }
    if (this.appraisalStore.isOpen(id)) this.neighbours.get('appraisalRow')?.updatePushedToCrm();
    this.run.succeed(type, 'successfullySentToCrm', id);
  }

  async sendToSims(): Promise<void> {
    if (this.isSendingToSims) return;
    this.isSendingToSims = true;
    const appraisal = { ...this.appraisalStore.getAppraisal() };
    try {
      await this.appraisalStore.flushPendingSave();
      await firstValueFrom(this.api.sendToSims(appraisal));
      this.notificationService.showSuccessMessageOnAppraisal(
        'ctaSendToSimsSuccess',
        {},
        { showIcon: true },
      );
    } catch (error) {
      logError(error);
      this.notificationService.showErrorMessageOnAppraisal('ctaSendToSimsFail');
    } finally {
      this.isSendingToSims = false;
    }
  }

  /** That marketplace takes vehicles by the address of their report. */
  async copyReportLink(): Promise<void> {
    try {
      const link = await this.printer.fetchConditionReportWebLink('dealer');
      if (!(await copyToClipboard(link))) throw new Error('The browser refused the clipboard.');
      this.notificationService.showSuccessMessageOnAppraisal('ctaReportLinkCopied');
    } catch (error) {
      logError(error);
      this.notificationService.showErrorMessageOnAppraisal('ctaReportLinkNotCopied');
    }
  }

  private get pricing() {
    return this.appraisalStore.getState().pricing;
  }

  private lacksTargetTrade(message: string): boolean {
    const isLacking = this.pricing?.targetTrade === 0;
    if (isLacking) this.errorsService.setSingleResponse(message);
    return isLacking;
  }

  private reportLink(): Promise<string> {
    const { isConsumerMode } = this.modeService.getState();
    return this.printer.fetchConditionReportWebLink(isConsumerMode ? 'consumer' : 'dealer');
  }

  private async transfer<Reply>(transfer: Transfer<Reply>): Promise<void> {
    const { type, counterpart, flags, failureKey } = transfer;
    const appraisal = this.appraisalStore.getAppraisal();
    const { id } = appraisal;
    if (!id || this.loadingService.typeIsLoading(type)) return;

    this.run.start(type);
    this.availableActions.edit((types) => CtaType.remove(type, types));
    try {
      await this.appraisalStore.flushPendingSave();
      // Report and prices would be those of the next vehicle.
      if (!this.appraisalStore.isOpen(id)) throw new Error('The appraisal was closed');
      const refusal = transfer.refusalOf(await transfer.call({ ...appraisal, id }));
      if (refusal !== null) {
        this.run.fail(type, refusal.trim() || failureKey, id);
        return;
      }
    } catch (error) {
      logError(error);
      this.run.fail(type, failureKey, id);
      return;
    }

    if (!(await this.saveFlags(flags, id))) {
      this.run.fail(type, 'errorSavingAppraisal', id);
      return;
    }
    this.availableActions.edit((types) =>
      counterpart ? CtaType.add(counterpart, types) : [...types],
    );
    this.run.succeed(type, transfer.successKey, id);
  }

  /** Another vehicle may be open by now: the back end knows of the transfer anyway. */
  private async saveFlags(flags: Partial<Appraisal>, id: number): Promise<boolean> {
    if (!this.appraisalStore.isOpen(id)) return true;
    this.appraisalStore.setPartialAppraisal(flags);
    try {
      await this.appraisalStore.saveAppraisal({ ignoreStillSaving: true });
      return true;
    } catch (error) {
      logError(error);
      return false;
    }
  }
}
