/*
 * Builds the filter panels of the lists, each around a single filter, on top of an inherited
 * factory. The public methods describe a filter by its parameter, component name, limits and tag;
 * the private helpers wrap it in a titled panel, word the open upper end and prepare range tags.
 * Two tables with the same keys give the value type and the default of each parameter.
 */
import { Injectable } from '@angular/core';
import { numberDisplay, percentDisplay, round } from '@app/core/utils/numbers';
import { MaFilterParam as Param, MaOfferStates } from '@app/trade/automated-offers/model/codes';
import { sellingOfferStateLabel } from '@app/trade/automated-offers/model/offer-state-labels';
import { BaseFilterFactory } from '@app/ui/grid/list/base-filter-factory';
import { DynamicFilterProps, FilterPanel, FilterTagDisplayType } from '@app/ui/grid/model/config';
import { type FilterValue, GridUtils } from '@app/ui/grid/model/search';

/** Stands for a price without an upper end. */
const ANY_PRICE = 9_000_000;
/**
 * Fractions, not percents: 0 to 2 in steps of 0.05 is 0 to 200 percent in steps of 5.
 */
const PERCENTAGE = { lowerLimit: 0, upperLimit: 2, delta: 0.05 };
const DAYS = { lowerLimit: 1, upperLimit: 100, delta: 1 };

/** The filters of the lists, each in a panel of its own. */
@Injectable({ providedIn: 'root' })
export class MaFilterPanels extends BaseFilterFactory {
  /**
   * The const assertion keeps each entry a literal type such as 'string[]' instead of a plain
   * string.
   */
  override readonly typeLookup = {
    [Param.OFFER_STATUS]: 'string[]',
    [Param.OFFER_PERCENTAGE]: 'number[]',
    [Param.DOI]: 'number[]',
    [Param.YEAR]: 'string[]',
    [Param.MAKE]: 'string[]',
    [Param.MODEL]: 'string[]',
    [Param.TRIM]: 'string[]',
    [Param.MILEAGE]: 'number[]',
    [Param.RETAIL_LIST_PRICE]: 'number[]',
    [Param.DEALERSHIP_NAME]: 'string',
    [Param.RADIUS]: 'number[]',
  } as const;

  /**
   * A null end leaves a range open, as in [0, null]. The retail price differs: its upper end is
   * the number ANY_PRICE.
   */
  override readonly defaultValues = {
    [Param.OFFER_STATUS]: [],
    [Param.OFFER_PERCENTAGE]: [0, null],
    [Param.DOI]: [1, null],
    [Param.YEAR]: [null, null],
    [Param.MAKE]: [],
    [Param.MODEL]: [],
    [Param.TRIM]: [],
    [Param.MILEAGE]: [0, null],
    [Param.RETAIL_LIST_PRICE]: [0, ANY_PRICE],
    [Param.DEALERSHIP_NAME]: [],
    [Param.RADIUS]: [null],
  };

  /**
   * The caller names the component and the states, so several lists can use this panel with
   * different choices.
   */
  offerStatePanel(componentName: string, states: readonly MaOfferStates[]): FilterPanel {
    const choices = states.map((id) => ({ id, label: sellingOfferStateLabel(id) }));
    return this.panel(
      'offerStatus',
      'offerStatus',
      this.createChoicesFilter(Param.OFFER_STATUS, componentName, choices),
    );
  }

  offerPercentagePanel(componentName: string): FilterPanel {
    // Given in percent, because the label below is made from converted values.
    const ends = { min: '0', max: '200+' };
    const tagDisplay = this.rangeTag('offerPercentage', [0, null], ends);
    // Null must pass through untouched, since Number(null) is 0 and would turn an open end into a
    // limit of zero. Rounding removes floating-point remains: 100 * 0.55 is 55.00000000000001 and
    // becomes 55.
    const inPercent = (part: FilterValue) => (part === null ? null : round(100 * Number(part), 0));
    return this.panel('offerPercentage', 'offerPercentage', {
      id: Param.OFFER_PERCENTAGE,
      type: 'number[]',
      componentName,
      componentProps: {
        ...PERCENTAGE,
        upperRangeExtraChoice: this.openEnd(percentDisplay(PERCENTAGE.upperLimit)),
      },
      tagDisplay: {
        ...tagDisplay,
        type: FilterTagDisplayType.Custom,
        // Only the label is converted; the values returned with it remain fractions. For [0.5,
        // null] the label is made from [50, null].
        getCustomDisplays: ({ id }, values) => {
          const { unitLabel } = tagDisplay.customProps;
          const label = GridUtils.labelledRangeLabel(values.map(inPercent), unitLabel, ends) ?? '';
          return [{ id, label, values }];
        },
      },
    });
  }

  /**
   * Counting starts at 1 in the limits, in the default value and in the tag, so the three have to
   * change together.
   */
  doiPanel(componentName: string): FilterPanel {
    return this.panel('doi', 'doi', {
      id: Param.DOI,
      type: 'number[]',
      componentName,
      componentProps: {
        ...DAYS,
        upperRangeExtraChoice: this.openEnd(numberDisplay(DAYS.upperLimit)),
      },
      tagDisplay: this.rangeTag('doi', [1, null], { min: '1', max: '100+' }),
    });
  }

  dealershipNamePanel(): FilterPanel {
    return this.panel('dealershipName', 'dealershipName', {
      id: Param.DEALERSHIP_NAME,
      type: 'string',
      componentName: 'MaWholesaleDealerFilterComponent',
      tagDisplay: { type: FilterTagDisplayType.SingleIdValue },
    });
  }

  /**
   * The bounds repeat the default value of this parameter, 0 and ANY_PRICE, and have to change
   * with it.
   */
  retailListPricePanel(): FilterPanel {
    const overrides = { id: Param.RETAIL_LIST_PRICE };
    return this.panel(
      'retailListPrice',
      'retailPrice',
      this.createPriceFilter('MaWholesalePriceFilterComponent', 0, ANY_PRICE, overrides),
    );
  }

  radiusPanel(): FilterPanel {
    return this.panel('radius', 'radius', {
      id: Param.RADIUS,
      type: 'number',
      componentName: 'MaWholesaleRadiusFilterComponent',
      tagDisplay: { type: FilterTagDisplayType.SingleIdValue },
    });
  }

  /**
   * The id and the title column may differ: the panel 'retailListPrice' takes its title from
   * columns.retailPrice.
   */
  private panel(id: string, column: string, filter: DynamicFilterProps): FilterPanel {
    const title = `marketplaceAutomationList.columns.${column}`;
    return this.createPanel({ id, title, filters: [this.createFilter(filter)] });
  }

  /**
   * The null id is the same null that stands for an open upper end in the default values.
   */
  private openEnd(value: string | null) {
    return { id: null, label: this.translationService.translate('common.valuePlus', { value }) };
  }

  /**
   * The inferred return type keeps customProps.unitLabel known to the compiler, which
   * offerPercentagePanel reads for its own label. The unit is translated when the panel is built.
   */
  private rangeTag(
    filter: 'doi' | 'offerPercentage',
    rangeDefaultValues: (number | null)[],
    rangeDefaultDisplays: { min: string; max: string },
  ) {
    const unitLabel = this.translationService.translate(
      `marketplaceAutomationList.filters.${filter}.tagUnitLabel`,
    );
    return {
      type: FilterTagDisplayType.LabelledValueRange,
      rangeDefaultValues,
      rangeDefaultDisplays,
      customProps: { unitLabel },
    };
  }
}
