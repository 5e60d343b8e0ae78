/*
 * Turns an age in days into the colour and the label of a property box. Both are computed from the
 * one input by methods that share the same upper limit, so 'red' and the text for more than a
 * month begin together.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { type PropertyBoxColor, PropertyBoxComponent } from '@app/ui/icons/property-box.component';

const WEEK = 7;
const MONTH = 30;

/** How long ago a vehicle was put on the market: the fresher, the greener. */
@Component({
  selector: 'local-market-age-display',
  imports: [PropertyBoxComponent],
  template: `<property-box [colorClass]="colorClass()" [label]="label()" />`,
})
export class LocalMarketAgeDisplayComponent {
  readonly ageInDays = input<number | null>();

  private readonly translation = inject(TranslationService);

  readonly colorClass = computed(() => this.getColorClass(this.ageInDays()));
  readonly label = computed(() => this.getLabel(this.ageInDays()));

  /**
   * Each limit still belongs to the fresher side: 7 is green and 30 is yellow.
   */
  getColorClass(age: number | null | undefined): PropertyBoxColor | null {
    if (age == null) return null;
    if (age <= WEEK) return 'green';
    return age <= MONTH ? 'yellow' : 'red';
  }

  /**
   * Negative ages and parts of a day between 0 and 1 get no label, but exactly 0 gives '0
   * daysAgo'. The rest is rounded down, so 7.9 reads as 7 days.
   */
  getLabel(age: number | null | undefined): string | null {
    if (age == null || age < 0 || (age > 0 && age < 1)) return null;
    if (age > MONTH) return this.translation.translate('plusOneMonthAgo');
    return `${Math.floor(age)} ${this.translation.translate(age === 1 ? 'dayAgo' : 'daysAgo')}`;
  }
}
