/*
 * Offers the states by which purchases can be filtered, using the template it shares with the
 * selling filter.
 */
import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/forms/inputs/multi-select-checkboxes.component';
import { MaOfferStates } from '../model/codes';
import { BaseOfferStatusFilterDirective } from './base-offer-status-filter.directive';

const { CANCELLED, PROCESSING, COMPLETED } = MaOfferStates;

@Component({
  selector: 'ma-buying-offer-status-filter',
  imports: [MultiSelectCheckboxesComponent],
  templateUrl: './offer-status-filter.component.html',
})
export class MaBuyingOfferStatusFilterComponent extends BaseOfferStatusFilterDirective {
  /**
   * Pending and accepted are left out, unlike in the selling filter. The labels still come from
   * sellingOfferStateLabel.
   */
  protected readonly choices = this.choicesOf([CANCELLED, PROCESSING, COMPLETED]);
}
