/*
 * Connects a typeahead field to a filter whose value is only an id. Typed text passes through a
 * pause to searchFor, the subclass delivers the results through choices$, and a pick goes to the
 * grid through write. Since the grid holds no name, the picked choice is remembered here and shown
 * only as long as its id matches the filter's value.
 */
import { Directive, OnInit, computed, signal, viewChild } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { Choice, isSameId } from '@app/ui/forms/inputs/choice';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { Observable, Subject, debounceTime, distinctUntilChanged } from 'rxjs';
import { BaseGridFilterDirective } from './base-grid-filter.directive';

const TYPING_PAUSE = 300;

/** Base of the filters that find their choices by what is typed. */
@Directive()
export abstract class BaseTypeaheadFilterDirective
  extends BaseGridFilterDirective
  implements OnInit
{
  protected readonly typeahead = viewChild(TypeaheadComponent);

  protected readonly options = signal<readonly Choice[]>([]);
  private readonly chosen = signal<Choice | null>(null);
  /** The name of what the list is limited to, where it is known. */
  protected readonly selectedOption = computed(() => {
    const chosen = this.chosen();
    return chosen && isSameId(chosen.id, this.value()) ? chosen : null;
  });
  /** The field then is empty, but there is something to clear. */
  protected readonly hasNamelessValue = computed(() => !!this.value() && !this.selectedOption());

  private readonly typed$ = new Subject<string>();
  private text: string | null = null;

  protected abstract readonly choices$: Observable<Choice[]>;
  protected abstract searchFor(text: string): void;
  protected abstract write(id: ChoiceId | null): void;

  override ngOnInit(): void {
    super.ngOnInit();
    // Repeats are dropped before the pause, so a key that leaves the text unchanged does not
    // prolong the wait.
    this.takeUntilDestroyed(
      this.typed$.pipe(distinctUntilChanged(), debounceTime(TYPING_PAUSE)),
    ).subscribe((text) => this.searchFor(text));
    this.takeUntilDestroyed(this.choices$).subscribe((choices) => {
      this.options.set(choices);
      // A known name is kept even if the new results lack it. Otherwise the results may supply the
      // name for a value that came from the grid.
      if (this.selectedOption()) return;
      this.chosen.set(choices.find(({ id }) => isSameId(id, this.value())) ?? null);
    });
  }

  protected type(text: string): void {
    this.text = text;
    this.typed$.next(text);
  }

  protected searchAtOnce(): void {
    // After a pick text is null, so the search uses the label of the choice; after clearing it is
    // '' and the search is for that.
    this.searchFor(this.text ?? String(this.selectedOption()?.label ?? ''));
  }

  protected select(choice: Choice | null): void {
    this.chosen.set(choice);
    this.write(choice?.id ?? null);
    // Clearing also queues a search for '', so that the options no longer belong to the old text.
    if (choice) this.text = null;
    else this.type('');
  }
}
