/*
 * Draws a select box of people for one grid filter and feeds it from a service. On init the people
 * are fetched with the grid's current controls; the reply fills the choices, while a failure swaps
 * the select for a state whose retry runs the same load again. The picked value isn't kept here:
 * it goes out through emitChange and is read back from the inherited values.
 */
import { Component, OnInit, computed, inject, signal } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';
import { SalespeopleService } from './salespeople.service';

/** The people of the dealership that was chosen when the filters were opened. */
@Component({
  selector: 'salesperson-filter',
  imports: [ListStateComponent, SelectInputComponent],
  template: `
    @if (hasFailed()) {
      <list-state hasFailed [isEmpty]="false" (retried)="load()" />
    } @else {
      <select-input
        width="100%"
        aria-label="salesAssociate"
        [defaultOption]="placeholder"
        [options]="choices()"
        [value]="selected()"
        [disabled]="gridLoading()"
        (onValueChange)="emitChange([$event])"
      />
    }
  `,
})
export class SalespersonFilterComponent extends BaseGridFilterDirective implements OnInit {
  protected readonly placeholder = { id: null, label: 'salesAssociate' };
  protected readonly choices = signal<readonly Choice[]>([]);
  protected readonly hasFailed = signal(false);
  /**
   * The filter's value is an array even for a single choice: [12] selects 12, and an empty array
   * gives null, which is the id of the placeholder.
   */
  protected readonly selected = computed(() => this.values()[0] ?? null);

  private readonly salespeople = inject(SalespeopleService);

  override ngOnInit(): void {
    super.ngOnInit();
    this.load();
  }

  protected load(): void {
    // Cleared before the request, so that a retry brings the select back at once and not only when
    // the reply comes.
    this.hasFailed.set(false);
    // The controls are read once per call, so a later change of them isn't followed until load
    // runs again.
    const people$ = this.salespeople.fetch(this.grid.getState().controls);
    this.takeUntilDestroyed(people$).subscribe({
      next: (people) => this.choices.set(people.map(({ id, name }) => ({ id, label: name }))),
      error: (error: unknown) => {
        logError(error);
        this.hasFailed.set(true);
      },
    });
  }
}
