import { Injectable, inject } from '@angular/core';
import { isAppraisalPageComponent } from '@app/core/common/component-name';
import { Translatable } from '@app/core/common/translatable';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { UNANSWERED } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { dollarDisplay } from '@app/core/utils/numbers';
import { ChatService } from '@app/people/chat/store/chat.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { DeliveryService, onceMore } from '@app/trade/actions/engine/delivery.service';
import { isListed } from '@app/trade/actions/engine/page-actions';
import { RecordFieldsService } from '@app/trade/actions/engine/record-fields.service';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { OfferType } from '@app/vehicle/record/model/codes';
import { PRICES } from '@app/vehicle/record/pricing/price-record';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { valuesOf } from '@app/vehicle/record/store/join-records';
import { RecordPricingService } from '@app/vehicle/record/store/record-pricing.service';
import { isMatch, omit } from 'lodash-es';
import { firstValueFrom } from 'rxjs';

type Field = keyof Appraisal;
type Refusal = string | Translatable;

const LISTED = 'cta.obstacle.listed';

/** What the user agreed to. Another appraisal may be opened before the offer has been taken. */
export interface OfferRun {
  appraisalId: number;
  amount: number;
}

/** Grounds a vehicle, hands it to the trade desk and accepts the desk's offer. */
@Injectable({ providedIn: 'root' })
export class OfferRunService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly chatService = inject(ChatService);
  private readonly delivery = inject(DeliveryService);
  private readonly navService = inject(NavService);
  private readonly pricing = inject(RecordPricingService);
  private readonly recordFields = inject(RecordFieldsService);
  private readonly run = inject(CtaRunService);
  private readonly vexaService = inject(VexaService);

  /** Vehicles that the trade desk doesn't know of yet, with their records as they were before. */
  private readonly grounding = new Map<number, Partial<Appraisal>>();

  constructor() {
    // After a logout nobody would ask for the offer that they were grounded for.
    inject(UserScope).onLeave(() => {
      for (const [id, before] of this.grounding) {
        this.appraisalStore.api
          .patchAppraisal(id, before, { keepalive: true })
          .subscribe({ error: logError });
      }
      this.grounding.clear();
    });
  }

  /**
   * Null once the offer is taken, else why not: an empty text when nobody says. After a refusal the
   * record is as it was before.
   */
  async take(run: OfferRun, fields: Partial<Appraisal>): Promise<Refusal | null> {
    // The offer has a price of its own.
    const changed = [...(Object.keys(fields) as Field[]), ...PRICES];
    const before = valuesOf(this.appraisalStore.getAppraisal(), changed);
    this.grounding.set(run.appraisalId, before);
    const refusal = await this.sell(run, fields);
    this.grounding.delete(run.appraisalId);
    if (refusal !== null && refusal !== UNANSWERED) {
      const prices = await this.pricesWith(run.appraisalId, before).catch(() => null);
      await this.recordFields.write(run.appraisalId, { ...before, ...prices });
    }
    return refusal;
  }

  /** Colleagues may have changed the vehicle meanwhile. */
  private async pricesWith(id: number, fields: Partial<Appraisal>) {
    const latest = await this.appraisalStore.api.fetchLatest(id);
    return (await this.pricing.price({ ...latest, ...fields }))?.prices;
  }

  private async sell(run: OfferRun, fields: Partial<Appraisal>): Promise<Refusal | null> {
    const { appraisalId: id } = run;
    try {
      const grounded = await this.ground(id, fields);
      // The trade desk has no way to forget a vehicle.
      const obstacle = await this.obstacleIn(grounded, run);
      if (obstacle) return obstacle;
      await this.navigateToAppraisalWithPreservedBackUrl(id);
      const code = this.appraisalStore.isOpen(id)
        ? (this.appraisalStore.getAppraisal().offerCode ?? grounded.offerCode)
        : grounded.offerCode;
      this.grounding.delete(id);
      const refusal = code
        ? await this.updateVehicleInTradeDesk(id, code)
        : await this.pushVehicleToTradeDesk(id);
      if (refusal !== null) return refusal;
      const latest = await this.appraisalStore.api.fetchLatest(id);
      return (await this.obstacleIn(latest, run)) ?? (await this.updateOfferStatus(run));
    } catch (error) {
      logError(error);
      return '';
    }
  }

  /** A colleague who pressed or saved at the same moment saw a vehicle that was free, too. */
  private async obstacleIn(record: Appraisal, { amount }: OfferRun): Promise<Refusal | null> {
    if (isListed(record)) return LISTED;
    const priced = await this.pricing.price(record);
    const now = priced?.pricing.instantOffer ?? amount;
    if (now === amount) return null;
    const amounts = { now: dollarDisplay(now), before: dollarDisplay(amount) };
    return new Translatable('cta.amountChanged', amounts);
  }

  /** Goes on, too, where the record shows that a save without an answer has arrived. */
  private async ground(id: number, fields: Partial<Appraisal>): Promise<Appraisal> {
    const store = this.appraisalStore;
    try {
      return await store.saveAllOrNothing(fields, { fetchUpdatesAfterSave: true });
    } catch (error) {
      const latest = await store.api.fetchLatest(id);
      if (!isMatch(latest, omit(fields, PRICES))) throw error;
      if (store.isOpen(id)) await store.catchUp();
      return latest;
    }
  }

  /** Whoever has gone on to another page stays there. */
  async navigateToAppraisalWithPreservedBackUrl(id: number): Promise<void> {
    const { componentName } = this.navService.getState();
    if (!this.run.isStillThere(id) || !isAppraisalPageComponent(componentName)) return;
    await this.navService.goToAppraisalDetailWithPreservedBackUrl(id);
  }

  /** May be repeated: the desk knows the vehicle then. */
  private async pushVehicleToTradeDesk(id: number): Promise<string | null> {
    const { status, data } = await firstValueFrom(
      this.appraisalStore.api.pushVehicleToTradeDesk(id, OfferType.LIQUIDATE).pipe(onceMore()),
    );
    if (status !== 0) return typeof data === 'string' ? data : '';
    const offerCode = typeof data === 'object' ? data.code : null;
    if (!offerCode) return null;
    if (this.appraisalStore.isOpen(id)) this.appraisalStore.setPartialAppraisal({ offerCode });
    this.createChatChannel(offerCode);
    return null;
  }

  private async updateVehicleInTradeDesk(id: number, offerCode: string): Promise<string | null> {
    const { status, data } = await firstValueFrom(
      this.appraisalStore.api.updateVehicleInTradeDesk(id, OfferType.LIQUIDATE).pipe(onceMore()),
    );
    if (status !== 0) return data ?? '';
    this.createChatChannel(offerCode);
    return null;
  }

  private async updateOfferStatus({ appraisalId: id, amount }: OfferRun): Promise<string | null> {
    const refusal = await this.delivery.acceptOffer(id, amount);
    // Accepted is accepted, also when the record can't be read anew.
    if (refusal === null && this.appraisalStore.isOpen(id)) {
      await this.appraisalStore.loadAppraisal(id).catch(logError);
    }
    return refusal;
  }

  private createChatChannel(offerCode: string): void {
    if (!this.vexaService.user?.profile.settings.enable_chat) return;
    void this.chatService.conditionallyCreateChannelByOfferCode(offerCode);
  }
}
