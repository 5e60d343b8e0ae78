/*
 * Turns offer states into choices for the status filters, whose subclasses only name the states
 * they offer.
 */
import { Directive } from '@angular/core';
import { BaseGridFilterDirective } from '@app/grid/filters/base-grid-filter.directive';
import type { Choice } from '@app/shell/common/choices';
import type { MaOfferStates } from '../model/codes';
import { sellingOfferStateLabel } from '../model/offer-state-labels';

/** Base of the filters by the state of an offer. */
@Directive()
export abstract class BaseOfferStatusFilterDirective extends BaseGridFilterDirective {
  protected abstract readonly choices: Choice[];

  /**
   * Keeps the order of the given states. Subclasses may call it from field initializers, as it
   * uses no instance state.
   */
  protected choicesOf(states: MaOfferStates[]): Choice[] {
    return states.map((id) => ({ id, label: sellingOfferStateLabel(id) }));
  }
}
