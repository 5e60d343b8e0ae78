/*
 * Prints the mmr valuation: the base price with its averages on one half, the adjusted price above
 * a dial on the other. Both computed values derive from the one adjustments input, so price, arrow
 * and needle change together. gaugeOf supplies the middle of the range and the angle, and the
 * template turns the needle image by it. While there is no input the needle stands upright and no
 * arrow is shown.
 */
import { Component, computed, input } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import type { MmrAdjustments } from '@app/vehicle/guidebooks/books/mmr.service';
import { CurrencyOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/currency-or-na.pipe';
import { NumberOrNaPipe } from '@app/vehicle/guidebooks/price-bar/parts/number-or-na.pipe';
import { gaugeOf } from '../mmr-gauge';
/**
 * The needle turns about its bottom centre, and its left offset of 50% less 7.5px, half its width
 * of 15px, puts that point in the middle of the dial. Changing the width means changing the offset
 * too.
 */
@Component({
  selector: 'guidebook-print-mmr-values',
  imports: [LabelPipe, BrontIconComponent, CurrencyOrNaPipe, NumberOrNaPipe, TranslatePipe],
  template: `
    <div class="half">
      <div class="box">
        {{ 'printGuidebook.baseMmr' | translate }}
        <strong>{{ adjustments()?.basePrice | currencyOrNa }}</strong>
      </div>
      <div>
        <p>
          {{ 'printGuidebook.averageOdometer' | label }}
          <b>{{ adjustments()?.averageOdometer | numberOrNa }} {{ adjustments()?.units }}</b>
        </p>
        <p>
          {{ 'averageCondition' | label }}
          <b>{{ adjustments()?.formattedAverageGrade ?? ('na' | translate) }}</b>
        </p>
        <p>
          {{ 'typicalRange' | label }}
          <b>{{ [adjustments()?.lowRange, adjustments()?.highRange] | currencyOrNa }}</b>
        </p>
      </div>
    </div>
    <div class="half column">
      <div class="box">
        {{ 'printGuidebook.adjusted' | translate }}
        <strong>
          {{ adjustments()?.adjustedMmr | currencyOrNa }}
          @if (arrow(); as name) {
            <bront-icon [name]="name" [fontSizePx]="20" />
          }
        </strong>
      </div>
      <div class="band">
        <span>{{ adjustments()?.lowRange | currencyOrNa }}</span>
        <span class="middle">{{ gauge().rangeMiddle | currencyOrNa }}</span>
        <span>{{ adjustments()?.highRange | currencyOrNa }}</span>
      </div>
      <div class="dial">
        <img alt="" src="assets/images/mmr-gauge.svg" />
        <img
          class="needle"
          alt=""
          src="assets/images/mmr-gauge-needle.svg"
          [style.rotate.deg]="gauge().rotation"
        />
      </div>
    </div>
  `,
  styleUrl: './print-section.scss',
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-6);
      max-height: 320px;
    }
    .half {
      display: flex;
      gap: var(--space-4);
      align-items: center;
    }
    .column {
      flex-direction: column;
      gap: var(--space-2);
    }
    .box {
      padding: var(--space-2) var(--space-4);
      background: var(--color-aquahaze);
      text-align: center;
    }
    strong {
      display: block;
      font-size: 24px;
      line-height: 32px;
    }
    .band {
      display: flex;
      align-items: flex-end;
      justify-content: space-between;
      width: 290px;
      height: 32px;
    }
    .middle {
      align-self: flex-start;
    }
    .dial {
      position: relative;
      width: 290px;
    }
    .dial img {
      display: block;
      width: 100%;
      max-height: 170px;
    }
    .dial .needle {
      position: absolute;
      bottom: 0;
      left: calc(50% - 7.5px);
      width: 15px;
      max-height: 120px;
      transform-origin: bottom center;
    }
  `,
})
export class GuidebookPrintMmrValuesComponent {
  /**
   * The units are added by layoutOf from the odometer state.
   */
  readonly adjustments = input<MmrAdjustments & { units: string }>();

  /**
   * With a range of 10,000 to 12,000 and an adjusted 11,500, the middle is 11,000 and the needle
   * leans 500 / 1,000 * 53 = 26.5 degrees to the right. An undefined input falls to gaugeOf's
   * empty default and gives a null middle and 0 degrees.
   */
  protected readonly gauge = computed(() => gaugeOf(this.adjustments()));
  protected readonly arrow = computed((): IconName | null => {
    const { basePrice, adjustedMmr } = this.adjustments() ?? {};
    // No arrow if either price is missing or 0, or if the adjustment changed nothing.
    if (!basePrice || !adjustedMmr || basePrice === adjustedMmr) return null;
    // A base of 11,000 adjusted to 11,500 points up.
    return adjustedMmr > basePrice ? 'arrow_upward' : 'arrow_downward';
  });
}
