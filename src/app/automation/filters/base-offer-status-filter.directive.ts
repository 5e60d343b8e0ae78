/*
 * Gives filters by offer state a common way to build their choices: a subclass names the states
 * and choicesOf turns them into labelled choices.
 */
import { Directive } from '@angular/core';
import type { Choice } from '@app/core/common/choices';
import type { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import { sellingOfferStateLabel } from '@app/trade/automated-offers/model/offer-state-labels';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';

/** Base of the filters by the state of an offer. */
@Directive()
export abstract class BaseOfferStatusFilterDirective extends BaseGridFilterDirective {
  protected abstract readonly choices: Choice[];

  /**
   * Keeps the given order and uses the selling labels, whichever list the subclass serves.
   */
  protected choicesOf(states: MaOfferStates[]): Choice[] {
    return states.map((id) => ({ id, label: sellingOfferStateLabel(id) }));
  }
}
