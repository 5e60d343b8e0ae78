/*
 * Lists the plot's lines with their colours and amounts: first the two dotted ones that are fixed,
 * then those with a checkbox. Cost, recommendation and guidebook prices come from the pricing
 * service, the targets from the appraisal store. A checkbox only tells the service; its tick comes
 * back through the service's view, so nothing is kept here.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { VehiclePricingService } from '../market/vehicle-pricing.service';
import { COST_COLOR, PRICE_LINES, RECOMMENDED_COLOR } from './price-lines';

/** Names the plot's lines; most of them can be switched on and off here. */
@Component({
  selector: 'vehicle-pricing-plot-selectors',
  imports: [CustomCurrencyPipe, GridCheckboxComponent, TranslatePipe],
  template: `
    @for (line of fixedLines(); track line.label) {
      <div>
        <span class="swatch dotted" [style.border-color]="line.color"></span>
        {{ line.label | translate }}
        <strong>{{ line.amount | customCurrency: false }}</strong>
      </div>
    }
    @for (line of lines(); track line.item) {
      <div>
        <grid-checkbox
          [aria-label]="line.label"
          [isChecked]="line.isActive"
          (onChange)="pricing.setPricebookItemActive(line.item, $event)"
        />
        <span class="swatch" [style.border-color]="line.color"></span>
        {{ line.label | translate }}
        <strong>{{ line.amount | customCurrency: false }}</strong>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-6);
      line-height: 16px;
    }

    div {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      white-space: nowrap;
    }

    @media (pointer: coarse) {
      :host {
        row-gap: 0;
      }

      div {
        min-height: 40px;
      }
    }

    .swatch {
      width: 16px;
      border-top: 3px solid;
    }

    .dotted {
      border-top-style: dotted;
    }
  `,
})
export class VehiclePricingPlotSelectorsComponent {
  protected readonly pricing = inject(VehiclePricingService);
  private readonly state = this.pricing.view;
  /**
   * The pricing picked out here is the appraisal's own record of targets, not the service in the
   * field above.
   */
  private readonly targets = inject(AppraisalStore).selectSignal(({ pricing }) => pricing);

  /**
   * Both lines stay listed before any pricing data has arrived, with their amounts undefined until
   * then.
   */
  protected readonly fixedLines = computed(() => {
    const { total_cost, retail_price_recommendation } = this.state().pricingData ?? {};
    return [
      { label: 'totalCarCost', color: COST_COLOR, amount: total_cost },
      { label: 'recommended', color: RECOMMENDED_COLOR, amount: retail_price_recommendation },
    ];
  });
  /**
   * Joins the fixed table of lines with the current amounts and drops the lines that have nothing
   * to show. It runs again when either store changes.
   */
  protected readonly lines = computed(() => {
    const { enabledPricebookItems, guidebookPrices, pricebookItemsActive } = this.state();
    const { targetTrade, targetAuction, targetRetail } = this.targets();
    // Only these three keys are copied, because the test for a target below asks whether the key
    // is present. Other keys of the appraisal's pricing must not pass as targets.
    const targets = { targetTrade, targetAuction, targetRetail };
    // Missing guidebook prices add nothing when spread. The targets come last and so win if a key
    // occurs twice.
    const amounts: Partial<Record<string, number | null>> = { ...guidebookPrices, ...targets };
    // A line's item serves as the key for its amount, its tick and its enabling, so the names must
    // agree. Lines without a label are dropped. A target stays even at 0 or without an amount,
    // while a guidebook line needs both an amount other than 0 and to be enabled: an mmr of 0
    // goes, a targetTrade of 0 stays.
    return PRICE_LINES.map((line) => ({
      ...line,
      isActive: pricebookItemsActive[line.item],
      isTarget: line.item in targets,
      amount: amounts[line.item],
    })).filter(
      ({ item, label, amount, isTarget }) =>
        label && (isTarget || (amount && enabledPricebookItems[item])),
    );
  });
}
