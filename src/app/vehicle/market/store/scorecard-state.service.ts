/*
 * Holds the figures that rate the open vehicle on its market: consumer interest, depreciation,
 * market day supply and the days that comparable vehicles are on offer. Opening an appraisal asks
 * for them, while a new VIN or place repeats only the last two. Each figure has its own request
 * and fills its own part of the state when the reply arrives. All requests run through `follow`,
 * which ignores replies for another vehicle and records outages. It relies on `vehicleId`, so that
 * field has to be up to date before a request starts.
 */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { BaseStore } from '@app/core/base/base-store';
import { type TrimVin, VIN_LENGTH } from '@app/core/platform/vin';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { isOutage, logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay, round } from '@app/core/utils/numbers';
import { whileSame } from '@app/core/utils/still';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import {
  type AppraisalParticipant,
  AppraisalParticipants,
} from '@app/vehicle/record/store/appraisal-participants';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { type Observable, Subscription, from } from 'rxjs';
import { MarketCheckService } from './market-check.service';
import {
  type Fit,
  fitOfDays,
  getConsumerInterestFit,
  getConsumerInterestString,
} from './scorecard-fits';

export interface ScorecardState {
  consumer_interest: string | null;
  consumer_interest_fit: Fit;
  /**
   * Starts as true and is switched off for Canadian users. It isn't one of the figures, so a
   * change of vehicle doesn't reset it.
   */
  show_consumer_interest: boolean;
  /** Dollars. */
  depreciation_per_day_amount: number | null;
  depreciation_per_day_fit: Fit;
  /** A day's and a month's. */
  depreciation_strings: string[];
  /** Days on the market of comparable vehicles nearby. */
  local_dom: number | null;
  local_dom_fit: Fit;
  /**
   * Empty until a reply arrives, then the number of days or the translated "na".
   */
  local_dom_scorecard_display_value: number | string;
  /** Days until the market would be empty. */
  mds: number | null;
  mds_fit: Fit;
  mds_scorecard_display_value: string;
  /** Some figures couldn't be asked for. */
  has_failed: boolean;
}

interface DepreciationReply {
  status?: string;
  depreciation?: number;
}

/**
 * A status that isn't listed here ends up as null, which means not rated.
 */
const depreciationFits: Record<string, Fit> = { bad: -1, average: 0, good: 1 };

/**
 * A function and not a constant, so that each reset gets its own `depreciation_strings` array.
 */
const createFigures = () => ({
  consumer_interest: null,
  consumer_interest_fit: null,
  depreciation_per_day_amount: null,
  depreciation_per_day_fit: null,
  depreciation_strings: [],
  local_dom: null,
  local_dom_fit: null,
  local_dom_scorecard_display_value: '',
  mds: null,
  mds_fit: null,
  mds_scorecard_display_value: '',
  has_failed: false,
});

/** How the open vehicle stands on its market. */
@Injectable({ providedIn: 'root' })
export class ScorecardStateService
  extends BaseStore<ScorecardState>
  implements AppraisalParticipant
{
  private readonly store = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  private readonly brontide = inject(BrontideService);
  private readonly market = inject(MarketCheckService);
  private readonly translation = inject(TranslationService);
  private readonly router = inject(Router);

  /**
   * The appraisal's id and gid that the figures belong to, written "id/gid"; null until the first
   * appraisal is handled.
   */
  private vehicleId: string | null = null;
  /** Each question ends the one before, which was for another place. */
  private daySupply = Subscription.EMPTY;
  private localDom = Subscription.EMPTY;

  constructor() {
    super({ ...createFigures(), show_consumer_interest: true });
    inject(UserScope).onEnd(() => this.resetForNewUser());
    inject(AppraisalParticipants).register('scorecard', this);
  }

  /**
   * Consumer interest and depreciation are looked up by gid, so they need one, as well as a
   * profile that shows the scorecard. The two figures that go by VIN are asked for without these
   * conditions.
   */
  resetForAppraisalChange(appraisal: Appraisal): void {
    // On a printed report the method ends before it touches the state or sends a request.
    if (this.router.routerState.snapshot.root.firstChild?.data['isPrintedReport']) return;
    // Has to run before the requests, because it sets the `vehicleId` that `follow` compares with.
    this.forgetOtherVehicle(appraisal);
    const profile = this.vexaService.user?.profile;
    if (profile?.show_scorecard && appraisal.gid) {
      this.setConsumerInterest(profile.dealer.id, appraisal.gid);
      this.setDepreciation(appraisal.gid);
    }
    if (this.vexaService.isCanadaUser) this.setState({ show_consumer_interest: false });
    this.setMdsFit(AppraisalUtils.vinOrGeneratedVin(appraisal));
    this.setLocalDomFit(appraisal);
  }

  /**
   * `has_failed` is cleared by hand because the vehicle is still the same, so `forgetOtherVehicle`
   * won't reset it.
   */
  tryAgain(): void {
    const { appraisal } = this.store.getState();
    if (!appraisal) return;
    this.setState({ has_failed: false });
    this.resetForAppraisalChange(appraisal);
  }

  /**
   * The figures looked up by gid don't depend on the VIN, so only the other two are asked for
   * again.
   */
  vinSet(): void {
    this.locationChanged();
  }

  /**
   * The old figures stay on show until the new replies replace them. Nothing happens without an
   * open appraisal.
   */
  locationChanged(): void {
    const { appraisal } = this.store.getState();
    if (!appraisal) return;
    this.setMdsFit(AppraisalUtils.vinOrGeneratedVin(appraisal));
    this.setLocalDomFit(appraisal);
  }

  /** Figures of another vehicle would pass for this one's. */
  private forgetOtherVehicle({ id, gid }: Appraisal): void {
    // Both parts count: going from "7/100" to "7/200" clears the figures although the appraisal is
    // the same. A repeated call for one vehicle keeps them, which avoids emptying the card during
    // a refresh.
    const vehicleId = `${id}/${gid}`;
    if (this.vehicleId !== vehicleId) this.setState(createFigures());
    this.vehicleId = vehicleId;
  }

  private setConsumerInterest(dealerId: number, gid: number | string): void {
    const endpoint = BrontideEndpoints.ScorecardScarcity(dealerId, gid);
    this.follow(
      this.brontide.getJson<{ scarcity?: { scarcity?: number | null } }>({ endpoint }),
      ({ scarcity }) => {
        // A ratio that is missing at either level gives the text key "na" and no rating. Between
        // two bands the text is null, and it is stored as null without being translated.
        const text = getConsumerInterestString(scarcity?.scarcity);
        this.setState({
          consumer_interest: text && this.translation.translate(text),
          consumer_interest_fit: getConsumerInterestFit(scarcity?.scarcity),
        });
      },
    );
  }

  private setDepreciation(gid: number | string): void {
    const endpoint = BrontideEndpoints.ScorecardDeprecation(gid);
    this.follow(
      this.brontide.getJson<DepreciationReply>({ endpoint }),
      ({ status, depreciation }) => {
        // A reply without an amount leaves the state as it is, so a newly opened vehicle keeps its
        // empty figures.
        if (typeof depreciation !== 'number') return;
        this.setState({
          depreciation_strings: this.depreciationTexts(depreciation),
          depreciation_per_day_amount: depreciation,
          depreciation_per_day_fit: depreciationFits[status ?? ''] ?? null,
        });
      },
    );
  }

  /**
   * The month is 30 times the unrounded daily amount, so rounding happens once per text: 1234.5
   * gives "$1,234.50 daily" and "$37,035.00 monthly". Zero gives a single "na" in place of the two
   * texts.
   */
  private depreciationTexts(perDay: number): string[] {
    if (perDay === 0) return [this.translation.translate('na')];
    const amount = (dollars: number, period: string) =>
      `${dollarDisplay(round(dollars, 2), 2)} ${this.translation.translate(period)}`;
    return [amount(perDay, 'daily'), amount(30 * perDay, 'monthly')];
  }

  private setMdsFit(vin: TrimVin): void {
    const take = (mds: number | null) => {
      // 0 is treated as unknown, like null. Passed on to `fitOfDays`, it would be rated as good.
      const fit = mds ? fitOfDays(mds) : null;
      this.setState({
        mds,
        mds_fit: fit,
        mds_scorecard_display_value: mds ? String(mds) : this.translation.translate('na'),
      });
    };
    this.daySupply.unsubscribe();
    // A failure also stores null, since otherwise the number for the former place would stay on
    // show.
    this.daySupply = this.follow(
      from(this.market.getMarketDaySupply(vin)),
      ({ mds }) => take(mds ?? null),
      () => take(null),
    );
  }

  private setLocalDomFit({ vin, generatedVin }: Appraisal): void {
    // A VIN that is too short can't be looked up by itself, so a pattern made from the generated
    // VIN takes its place.
    const isComplete = (vin?.length ?? 0) >= VIN_LENGTH;
    const pattern = isComplete ? (vin ?? '') : this.market.wildcardVin(generatedVin);
    this.localDom.unsubscribe();
    this.localDom = this.follow(this.market.getVinStats(pattern), ({ stats }) => {
      const median = stats?.dom_active?.median;
      // A missing median gives null and reads "na", while a median of null counts as 0. Rounding
      // comes before the rating so that both agree with the number shown: 30.4 becomes 30 and is
      // rated 1.
      const local_dom = median === undefined ? null : Math.round(median ?? 0);
      this.setState({
        local_dom,
        local_dom_fit: fitOfDays(local_dom),
        local_dom_scorecard_display_value: local_dom ?? this.translation.translate('na'),
      });
    });
  }

  /** Replies about a vehicle that is no longer open change nothing. */
  private follow<T>(
    reply$: Observable<T>,
    next: (reply: T) => void,
    onFailure: () => void = () => undefined,
  ): Subscription {
    // The key includes the VIN, so a reply is also outdated when the VIN changes within one
    // appraisal. The place is not part of it, which is why the two questions that depend on the
    // place unsubscribe their predecessors themselves.
    const isSame = whileSame<T>(() => `${this.vehicleId} ${this.store.getAppraisal().vin}`);
    return reply$.pipe(isSame).subscribe({
      next,
      // Failures end here, one request at a time, so the other figures still arrive. `onFailure`
      // lets the caller clear its own figure.
      error: (error: unknown) => {
        logError(error);
        onFailure();
        // A refusal would be the same the next time.
        if (isOutage(error)) this.setState({ has_failed: true });
      },
    });
  }
}
