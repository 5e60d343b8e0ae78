/*
 * Gathers the figures of the scorecard from six states into one ordered list that the page and the
 * widget share. Each state is read as a signal, so a change in one of them rebuilds the list. The
 * market state also tells of failure and offers the retry. The page reports through isPageOpen
 * that it is on screen, and the widget reads it, which works because both get the same root
 * instance.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import type { IconName } from '@app/ui/icons/icon-names';
import { customCurrency } from '@app/ui/inputs/currency';
import type { Fit } from '@app/vehicle/market/store/scorecard-fits';
import { ScorecardStateService } from '@app/vehicle/market/store/scorecard-state.service';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { OptionsStateService } from '@app/vehicle/record/sections/options-state.service';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';

export interface ScorecardFigure {
  /**
   * A text key and also the figure's identity. The loops track by it and the widget picks its left
   * column by it, so it must be unique, and a new name has to be carried over there.
   */
  label: string;
  /** In the widget, where it differs. */
  title?: string;
  icon: IconName;
  /**
   * The icon shows 1 as good, 0 as neutral and -1 as bad; null means that there is no judgement.
   */
  fit: Fit;
  /** One text, or two that belong together. */
  texts: (string | number)[];
  /** The price may not include it yet. */
  amount?: 'odometer' | 'claim';
}

/** The figures by which a vehicle is judged, for the page and the widget. */
@Injectable({ providedIn: 'root' })
export class ScorecardFigures {
  private readonly odometer = inject(OdometerStateService).selectSignal((state) => state);
  private readonly options = inject(OptionsStateService).selectSignal((state) => state);
  private readonly history = inject(VehicleHistoryStateService).selectSignal((state) => state);
  /**
   * May be missing, so the damage figure falls back to a null fit and an empty text.
   */
  private readonly damage = inject(DisclosuresStore).selectSignal(({ _calc }) => _calc);
  private readonly problems = inject(CommonProblemsStateService).selectSignal((state) => state);

  private readonly service = inject(ScorecardStateService);
  private readonly market = this.service.selectSignal((state) => state);
  /**
   * Tells of the market state alone; the other five states report no failure here.
   */
  readonly hasFailed = computed(() => this.market().has_failed);

  /** Where the widget stands below the page, it would only repeat it. */
  readonly isPageOpen = signal(false);

  tryAgain(): void {
    this.service.tryAgain();
  }

  /**
   * The order of the entries is the order on the page, and the widget keeps it within each column.
   */
  readonly all = computed<ScorecardFigure[]>(() => {
    // The odometer's fit also serves as the sign that there is an appraisal. Its check must be
    // against null, since 0 is a real fit: with 0 and a reading of '42,000 mi' the text is shown,
    // with null both the reading and the options price are left out.
    const { commaSeparatedLowercaseUnitsDisplay: reading, scorecard_fit } = this.odometer();
    // Without an appraisal, as for some vehicles in stock, a zero would pass for a figure.
    const isHeld = scorecard_fit !== null;
    const market = this.market();
    // Consumer interest comes last, and only when it is switched on and has a value; otherwise an
    // empty list is spread and adds nothing. Its icon needs "as const" because inside the spread
    // the literal would widen to string and no longer match IconName.
    return [
      {
        label: 'odometer',
        icon: 'speed',
        fit: scorecard_fit,
        texts: isHeld && reading ? [reading] : [],
        amount: 'odometer',
      },
      {
        label: 'options',
        icon: 'offline_pin',
        fit: this.options().scorecard_fit,
        texts: isHeld ? [customCurrency(this.options().price)] : [],
      },
      {
        label: 'vhr',
        title: 'history',
        icon: 'history',
        fit: this.history().scorecard_fit,
        texts: [this.history().scorecard_display_value],
        amount: 'claim',
      },
      {
        label: 'scorecard.damage',
        icon: 'warning',
        fit: this.damage()?.scorecardFit ?? null,
        texts: [this.damage()?.scorecardDisplay ?? ''],
      },
      {
        label: 'depreciation',
        icon: 'trending_down',
        fit: market.depreciation_per_day_fit,
        texts: market.depreciation_strings,
      },
      {
        label: 'localDom',
        icon: 'date_range',
        fit: market.local_dom_fit,
        texts: [market.local_dom_scorecard_display_value],
      },
      {
        label: 'marketDaySupply',
        icon: 'insert_chart',
        fit: market.mds_fit,
        texts: [market.mds_scorecard_display_value],
      },
      {
        label: 'commonProblems',
        icon: 'error_outline',
        fit: this.problems().scorecard_fit,
        texts: [this.problems().scorecard_display_value],
      },
      ...(market.show_consumer_interest && market.consumer_interest
        ? [
            {
              label: 'consumerInterest',
              icon: 'group' as const,
              fit: market.consumer_interest_fit,
              texts: [market.consumer_interest],
            },
          ]
        : []),
    ];
  });
}
