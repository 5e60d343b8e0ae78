import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { describeFailure } from '@app/core/session/http/errors';
import { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import { Choice, isSameId } from '@app/ui/forms/inputs/choice';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import type { FilterValue } from '@app/ui/grid/model/search';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import {
  EMPTY,
  Subject,
  catchError,
  debounceTime,
  defer,
  distinctUntilChanged,
  merge,
  switchMap,
} from 'rxjs';

const TYPING_PAUSE = 300;

/** The dealership whose vehicles are shown, found by its name. */
@Component({
  selector: 'ma-wholesale-dealer-filter',
  imports: [BrontIconComponent, TypeaheadComponent],
  template: `
    @if (hasLoaded()) {
      <typeahead
        placeholder="marketplaceAutomationList.filters.dealership.placeholder"
        inputElementId="dealership-typeahead-filter-input"
        dataQa="dealership-filter-input"
        [options]="choices()"
        [selectedOption]="selectedChoice()"
        (onKeyup)="type($event)"
        (onClick)="searches$.next(searchTerm)"
        (onOptionSelect)="onSelect($event)"
      />
      @if (value() && !selectedChoice()) {
        <bront-icon
          name="cancel"
          label="common.clear"
          isClickable
          [fontSizePx]="18"
          (onClick)="onSelect(null)"
        />
      }
    }
  `,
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
export class MaWholesaleDealerFilterComponent extends BaseGridFilterDirective implements OnInit {
  private readonly api = inject(MarketplaceAutomationApiService);

  protected readonly choices = signal<Choice[]>([]);
  protected readonly hasLoaded = signal(false);
  /** Kept apart from the choices, which soon are those of another search. */
  private readonly known = signal<Choice | null>(null);
  protected readonly selectedChoice = computed(() => {
    const known = this.known();
    return known && isSameId(known.id, this.value()) ? known : null;
  });

  protected searchTerm = '';
  private readonly typed$ = new Subject<string>();
  protected readonly searches$ = new Subject<string>();

  override ngOnInit(): void {
    super.ngOnInit();
    const afterTyping$ = this.typed$.pipe(distinctUntilChanged(), debounceTime(TYPING_PAUSE));
    this.takeUntilDestroyed(
      merge(this.searches$, afterTyping$).pipe(switchMap((text) => this.fetchChoices(text))),
    ).subscribe((choices) => this.receive(choices));
    this.searches$.next('');
  }

  private fetchChoices(text: string) {
    return defer(() => this.api.fetchWholesaleDealerChoices(text)).pipe(
      catchError((error) => {
        console.error('Error fetching dealer choices', describeFailure(error));
        return EMPTY;
      }),
    );
  }

  private receive(choices: Choice[]): void {
    this.choices.set(choices);
    if (this.hasLoaded()) return;
    this.hasLoaded.set(true);
    this.known.set(choices.find(({ id }) => isSameId(id, this.value())) ?? null);
  }

  protected type(text: string): void {
    this.searchTerm = text;
    this.typed$.next(text);
  }

  protected onSelect(choice: Choice | null): void {
    this.emitChange([choice?.id ?? null]);
    if (!choice) return this.forgetChoice();
    this.known.set(choice);
    this.searchTerm = String(choice.label ?? '');
  }

  /** Emptied from outside, such as by its tag, the filter empties its field too. */
  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    if (value === null && this.known()) this.forgetChoice();
  }

  private forgetChoice(): void {
    this.known.set(null);
    this.type('');
  }
}
