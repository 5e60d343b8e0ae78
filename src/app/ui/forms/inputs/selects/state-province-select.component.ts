/*
 * A drop-down whose list follows the country input: a change of country recomputes the choices and
 * the lock. The template is that of the plain select, and the host element is hidden as long as
 * the country is undefined.
 */
import { Component, computed, input } from '@angular/core';
import { Country } from '@app/core/common/country';
import { StateProvinceChoices } from '@app/core/common/state-province-choices';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { Choice } from '../choice';
import { SelectInputBase } from '../select-input-base';

/** The states or provinces of one country. */
@Component({
  selector: 'state-province-select',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslatePipe],
  templateUrl: '../select-input.component.html',
  styleUrl: '../select-input.component.scss',
  host: { 'data-qa': 'state-province-select', '[class.hidden]': 'country() === undefined' },
})
export class StateProvinceSelectComponent extends SelectInputBase {
  /** Null locks the list; until a country is given at all there is none. */
  readonly country = input<Country | null>();

  /**
   * Computed, so the list can't keep the states of a country that was left.
   */
  protected override readonly choices = computed(() => choicesOf(this.country()));
  /**
   * Both null and undefined lock it, besides the usual disabled and loading.
   */
  protected override readonly isLocked = computed(
    () => this.disabled() || this.isLoading() || !this.country(),
  );
}

/**
 * Any country but these two, and none at all, gives an empty list.
 */
function choicesOf(country: Country | null | undefined): readonly Choice[] {
  if (country === Country.USA) return StateProvinceChoices.usaChoices();
  return country === Country.CANADA ? StateProvinceChoices.canadaChoices() : [];
}
