/*
 * Looks up dealerships by a typed text and emits the chosen id as the filter value. Each text goes
 * through searches$ to the API, and the replies come out of choices$.
 */
import { Component, OnInit, inject } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { describeFailure } from '@app/core/session/http/errors';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { BaseTypeaheadFilterDirective } from '@app/ui/grid/filters/base-typeahead-filter.directive';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { EMPTY, Subject, catchError, defer, switchMap } from 'rxjs';

/** The dealership whose vehicles are shown, found by its name. */
@Component({
  selector: 'ma-wholesale-dealer-filter',
  imports: [BrontIconComponent, BrontTooltipComponent, TypeaheadComponent],
  templateUrl: '../../ui/grid/filters/typeahead-filter.component.html',
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    typeahead {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class MaWholesaleDealerFilterComponent
  extends BaseTypeaheadFilterDirective
  implements OnInit
{
  private readonly api = inject(MarketplaceAutomationApiService);
  private readonly searches$ = new Subject<string>();

  protected readonly placeholder = 'marketplaceAutomationList.filters.dealership.placeholder';
  protected readonly inputId = 'dealership-typeahead-filter-input';
  protected readonly dataQa = 'dealership-filter-input';
  protected readonly tooltip = null;
  /**
   * A new text makes switchMap drop the request still running, so a late reply for 'no' cannot
   * replace the choices for 'north'.
   */
  protected readonly choices$ = this.searches$.pipe(switchMap((text) => this.fetchChoices(text)));

  override ngOnInit(): void {
    super.ngOnInit();
    this.searchFor('');
  }

  protected searchFor(text: string): void {
    this.searches$.next(text);
  }

  /**
   * The id travels as an array of one; a null id is emitted as [null].
   */
  protected write(id: ChoiceId | null): void {
    this.emitChange([id]);
  }

  /**
   * Errors are caught inside the inner stream. Caught after switchMap instead, the first failure
   * would end choices$ and later texts would go unanswered.
   */
  private fetchChoices(text: string) {
    // With defer, an exception thrown while the request is being made also reaches catchError.
    return defer(() => this.api.fetchWholesaleDealerChoices(text)).pipe(
      catchError((error) => {
        console.error('Error fetching dealer choices', describeFailure(error));
        // Completes without a value, so a failed search emits no choices, not even an empty list.
        return EMPTY;
      }),
    );
  }
}
