/*
 * Offers three offer states as checkboxes, built once, when the component is created, by the
 * inherited choicesOf.
 */
import { Component } from '@angular/core';
import { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { BaseOfferStatusFilterDirective } from './base-offer-status-filter.directive';

const { CANCELLED, PROCESSING, COMPLETED } = MaOfferStates;

@Component({
  selector: 'ma-buying-offer-status-filter',
  imports: [MultiSelectCheckboxesComponent],
  templateUrl: './offer-status-filter.component.html',
})
export class MaBuyingOfferStatusFilterComponent extends BaseOfferStatusFilterDirective {
  /**
   * The order of this array is the order of the choices: cancelled, processing, completed.
   */
  protected readonly choices = this.choicesOf([CANCELLED, PROCESSING, COMPLETED]);
}
