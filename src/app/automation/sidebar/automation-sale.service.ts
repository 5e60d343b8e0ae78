/*
 * Carries out the seller's three decisions about the held offer: accept, cancel and complete the
 * sale. Each public method only describes its decision; one shared path then looks at the offer
 * again, sends the request, checks what has become of it and reports the outcome. Offers that come
 * back pass through one method, which updates the held offer only if it is still the same one. The
 * user may open another vehicle meanwhile, so ids and names are taken at the start and a late
 * outcome becomes a notification.
 */
import { Injectable, inject } from '@angular/core';
import { isInventoryPageComponent } from '@app/core/common/component-name';
import { InventoryContexts } from '@app/core/common/list-ids';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { isUnanswered, logError } from '@app/core/session/http/errors';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { TranslationService } from '@app/core/translation/translation.service';
import { InventoryWorkflowStateService } from '@app/inventory/workflow/inventory-workflow-state.service';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { inTime } from '@app/core/session/http/in-time';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { AutomationOffer } from '@app/trade/automated-offers/api/replies';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { Observable, catchError, firstValueFrom, of } from 'rxjs';
import { injectErrorDialog, reasonOf } from './show-offer-error';

const { ACCEPTED, PROCESSING, COMPLETED, CANCELLED } = MaOfferStates;
const {
  MarketplaceAutomationAcceptOffer: ACCEPT,
  MarketplaceAutomationCancelOffer: CANCEL,
  MarketplaceAutomationCompleteSale: COMPLETE,
} = CtaType;

interface Decision {
  /**
   * Its value marks the decision as running and is part of the name under which it is delivered.
   */
  type: CtaType;
  /** What has to be done before, such as the report that goes along. */
  prepare?(): Promise<string>;
  /**
   * The second argument is what the preparation returned, or an empty text if the decision has
   * none.
   */
  send(offerId: number | string, prepared: string): Observable<AutomationOffer>;
  /** The states that tell that it has arrived. */
  leadsTo: readonly MaOfferStates[];
  /**
   * Translation key for a decision that failed. It isn't used when no answer came, as the outcome
   * is unknown then.
   */
  failureKey: string;
}

/** What the seller decides about the held offer. Each decision shows its outcome by itself. */
@Injectable({ providedIn: 'root' })
export class AutomationSaleService {
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly delivery = inject(DeliveryService);
  private readonly navService = inject(NavService);
  private readonly notificationService = inject(NotificationService);
  private readonly offerService = inject(MaOfferService);
  private readonly run = inject(CtaRunService);
  private readonly translation = inject(TranslationService);
  private readonly workflow = inject(InventoryWorkflowStateService);
  /**
   * Has to be called while the service is being created, since it injects what it needs.
   */
  private readonly displayErrorMessage = injectErrorDialog();

  /** Also for a vehicle that was left meanwhile and opened again. */
  readonly isRunning = inject(CtaLoadingService).selectSignal(({ items }) =>
    [ACCEPT, CANCEL, COMPLETE].some(({ value }) => !!items[value]),
  );

  /** The state of the offer that the user may decide about. */
  getOfferState(): MaOfferStates | null {
    // An offer can be held in other contexts too, but only in the selling context does its state
    // count. Otherwise, or with no offer, the result is null.
    const isSelling =
      this.workflow.getState().context === InventoryContexts.MARKETPLACE_AUTOMATION_SELLING;
    return (isSelling && this.offerService.offer?.state) || null;
  }

  acceptOffer(): Promise<AutomationOffer | null> {
    // Read before the offer is looked at again; that look keeps a chosen trim, so what is sent
    // matches what is held.
    const trim = this.offerService.offer?.offer_price_info?.pricing_guidebook_trim ?? null;
    // Later states count as accepted too, because the offer may have moved on by the time it is
    // read again.
    return this.decide({
      type: ACCEPT,
      send: (id) => this.api.acceptOffer(id, trim),
      leadsTo: [ACCEPTED, PROCESSING, COMPLETED],
      failureKey: 'ma.selling.error.acceptOffer',
    });
  }

  cancelOffer(): Promise<AutomationOffer | null> {
    // Only the cancelled state counts as success: if the offer turns out to be accepted instead,
    // the refusal is shown.
    return this.decide({
      type: CANCEL,
      send: (id) => this.api.cancelOffer(id),
      leadsTo: [CANCELLED],
      failureKey: 'ma.selling.error.cancelOffer',
    });
  }

  /** Confirms the sale, once the vehicle has been inspected. */
  async completeSale(makeReportLink: () => Promise<string>): Promise<AutomationOffer | null> {
    // Kept from before the wait, because another appraisal may be open when the decision is
    // through.
    const { id } = this.appraisalStore.getAppraisal();
    const offer = await this.decide({
      type: COMPLETE,
      // The link is made only when the decision is about to be sent. If that fails, the sale isn't
      // sent and the failure is reported like any other.
      prepare: () => inTime(makeReportLink()),
      send: (offerId, link) => this.api.completeSale(offerId, link),
      leadsTo: [PROCESSING, COMPLETED],
      failureKey: 'ma.selling.error.completeSale',
    });
    // The mark goes only on the appraisal that the sale was started from; if another is open by
    // now, it is left alone.
    if (offer && this.appraisalStore.isOpen(id)) {
      this.appraisalStore.setPartialAppraisal({ hasMaOfferInProcessingOrCompleteStatus: true });
    }
    return offer;
  }

  /** The updated offer, or null when nothing has come of it. */
  private async decide(decision: Decision): Promise<AutomationOffer | null> {
    const { type, failureKey } = decision;
    const { offer } = this.offerService;
    // Without an offer to decide about, nothing is sent and nothing is shown.
    if (!offer?.id) return null;
    const { id, inventory_item: item } = offer;
    // Parts that are missing are left out: the year 2020 and the model 'Sedan' without a make give
    // '2020 Sedan'. It is built now because another offer may be held when the outcome comes.
    const vehicle = [item?.year, item?.make, item?.model].filter(Boolean).join(' ');
    // The work returns nothing to its runner, so it leaves its offer here. If the runner never
    // starts the work, null remains.
    const result: { offer: AutomationOffer | null } = { offer: null };
    const work = async (appraisalId: number): Promise<void> => {
      // An object is the updated offer. A text means failure: a reason, an empty text or the mark
      // for no answer.
      let answer = await this.hand(decision, id, appraisalId);
      if (typeof answer === 'string' && answer !== UNANSWERED) {
        // Most likely somebody else was faster, perhaps with the same decision.
        const latest = await this.readAgain(id).catch(() => null);
        // If accepting is refused with 'Too late.' but the offer now reads accepted, the refusal
        // is replaced by that offer and counts as success. A state outside the list, or a read
        // that fails, keeps the refusal.
        if (latest && decision.leadsTo.includes(latest.state)) answer = latest;
      }
      if (typeof answer === 'string') {
        await this.tellFailure(id, vehicle, failureKey, answer);
        return;
      }
      result.offer = answer;
      const outcome = new Translatable(`ma.selling.title.${answer.state}`);
      // On screen the held offer has already been updated, so only a seller who has gone elsewhere
      // needs a message.
      if (!this.isOnScreen(id)) this.notificationService.showSuccess(named(vehicle, outcome));
    };
    // An offer may come before anybody has appraised the vehicle.
    await this.run.once(type, work, {
      id: this.appraisalStore.getAppraisal().id ?? 0,
      // Brings the held offer up to date before anything is sent. The two functions below read
      // that offer when called, so they see the state after this look.
      lookAgain: () => this.lookAgain(id),
      // Lets the runner compare the price before and after the look: 31,300 against 28,300 stops
      // the decision, and the user is asked anew.
      amount: () => this.offerService.offer?.offer_price,
      // Tells whether the held offer is already where the decision leads. An offer in processing,
      // for one, needs no accepting.
      isDone: () => decision.leadsTo.some((state) => state === this.offerService.offer?.state),
    });
    return result.offer;
  }

  /** The updated offer, or why there is none: an empty text when nobody says. */
  private async hand(
    { type, prepare, send, leadsTo }: Decision,
    offerId: number | string,
    appraisalId: number,
  ): Promise<AutomationOffer | string> {
    // Filled by the callbacks below; empty means that no offer has come back yet.
    let updated: AutomationOffer | string = '';
    try {
      // Runs before the delivery starts, so an error here goes straight to the catch and no
      // request is made.
      const prepared = (await prepare?.()) ?? '';
      // Vehicles that nobody has appraised share their id.
      const refusal = await this.delivery.send(`${type.value} of ${offerId}`, appraisalId, {
        // Refusals with a reason arrive as plain texts and not as errors, which leaves errors to
        // stand for replies that explain nothing.
        call: () => withReason(send(offerId, prepared)),
        // A text is passed on as the refusal. Null says that the request was taken, and the offer
        // from the reply is then already held.
        refusalOf: (reply) => {
          if (typeof reply === 'string') return reply;
          updated = this.show(reply);
          return null;
        },
        // Settles a lost reply by reading the offer: after an accept, pending means that it hasn't
        // arrived and accepted that it has. The offer is kept for the return below.
        hasArrived: async () => {
          const latest = await this.readAgain(offerId);
          updated = latest;
          return leadsTo.includes(latest.state);
        },
      });
      // Only a missing refusal counts as success, so an empty text is still a failure. If no
      // callback has left an offer, it is read once more.
      return refusal ?? (updated || (await this.readAgain(offerId)));
    } catch (error) {
      // Failed preparations and failed reads end here. The error is logged and not thrown, and the
      // empty text makes the caller report a failure without a reason.
      logError(error);
      return '';
    }
  }

  private async tellFailure(
    offerId: number | string,
    vehicle: string,
    failureKey: string,
    refusal: string,
  ): Promise<void> {
    // What got no answer may have gone well: nobody can say that it failed.
    const [key, reason] =
      refusal === UNANSWERED ? [refusal, ''] : [failureKey, this.translation.translate(refusal)];
    // The dialog belongs to the offer in view. For any other, a notification names the vehicle, as
    // the screen no longer tells which one is meant.
    if (this.isOnScreen(offerId)) {
      await this.displayErrorMessage(key, reason);
      return;
    }
    // Trimming removes the space that an empty reason leaves at the end.
    const outcome = `${this.translation.translate(key)} ${reason}`.trim();
    this.notificationService.showError(named(vehicle, outcome));
  }

  /** The seller's own choice stays: it goes along with the answer. */
  async lookAgain(id: number | string): Promise<void> {
    // Taken before the request, because the reply replaces the held offer.
    const chosen = this.offerService.offer?.offer_price_info?.pricing_guidebook_trim;
    const latest = await firstValueFrom(this.api.fetchSellerById(id));
    const { offer_price_info: info } = latest;
    // The seller's choice comes first, then the trim of the reply, then null. With 'Sport' chosen
    // and none in the reply, 'Sport' stays.
    const pricing_guidebook_trim = chosen ?? info?.pricing_guidebook_trim ?? null;
    this.show({ ...latest, offer_price_info: { ...info, pricing_guidebook_trim } });
  }

  /**
   * Unlike the look before a decision, this takes the offer just as the server has it, without
   * carrying over a chosen trim.
   */
  private async readAgain(offerId: number | string): Promise<AutomationOffer> {
    return this.show(await firstValueFrom(this.api.fetchSellerById(offerId)));
  }

  private show(offer: AutomationOffer): AutomationOffer {
    // A late reply for an offer that was left must not overwrite the one now held. The caller gets
    // the reply in any case and can judge the outcome by it.
    if (sameId(this.offerService.offer?.id, offer.id)) {
      this.offerService.setOfferObjectFromJson(offer);
    }
    return offer;
  }

  /**
   * Both have to hold: the same offer can still be held after the user has left the inventory
   * pages.
   */
  private isOnScreen(offerId: number | string): boolean {
    const { componentName } = this.navService.getState();
    return isInventoryPageComponent(componentName) && this.offerService.offer?.id === offerId;
  }
}

/**
 * Defined below the class, which works because the methods call it only after the module has been
 * evaluated.
 */
const named = (vehicle: string, outcome: string | Translatable): Translatable =>
  new Translatable('delivery.outcome', { vehicle, outcome });

/** A refusal that says why is an answer, too. */
const withReason = (call: Observable<AutomationOffer>): Observable<AutomationOffer | string> =>
  call.pipe(
    catchError((error: unknown) => {
      // A 400 that says 'Too late.' is emitted as that text. A request without an answer, or an
      // error without a reason, is thrown again so that the delivery sees it as an error and not
      // as a refusal.
      const reason = isUnanswered(error) ? '' : reasonOf(error);
      if (!reason) throw error;
      return of(reason);
    }),
  );
