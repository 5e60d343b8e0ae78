/*
 * Offers the states by which sales can be filtered, through the template it shares with the buying
 * filter.
 */
import { Component } from '@angular/core';
import { MultiSelectCheckboxesComponent } from '@app/forms/inputs/multi-select-checkboxes.component';
import { MaOfferStates } from '../model/codes';
import { BaseOfferStatusFilterDirective } from './base-offer-status-filter.directive';

const { PENDING, ACCEPTED, CANCELLED, PROCESSING, COMPLETED } = MaOfferStates;

@Component({
  selector: 'ma-selling-offer-status-filter',
  imports: [MultiSelectCheckboxesComponent],
  templateUrl: './offer-status-filter.component.html',
})
export class MaSellingOfferStatusFilterComponent extends BaseOfferStatusFilterDirective {
  /**
   * Follows the course of a sale, with cancelled before processing. choicesOf keeps this order, so
   * moving an entry moves its choice.
   */
  protected readonly choices = this.choicesOf([
    PENDING,
    ACCEPTED,
    CANCELLED,
    PROCESSING,
    COMPLETED,
  ]);
}
