/*
 * Turns choices and the parent's selected ids into checkbox rows, and reports the whole new list
 * of ids after each change. A tick goes through `setOne` or `toggleAllSelected` into `emit`, which
 * updates the local `selection` before telling the parent. Rows take their ticks from that local
 * state, but their locks from the parent's `value`. Without choices, `messages` supplies the text
 * to show instead.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { Flag, flag, flagOr, or } from '@app/ui/input-transforms';
import { ErrorsListFlavorKey } from '@app/ui/inputs/errors-list-flavors';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import { Choice, isSameId } from './choice';
import { IdList, areAllSelected, distinctChoiceIds, includesId } from './selection';

/** A list of checkboxes, always open, with an entry for all of them on demand. */
@Component({
  selector: 'multi-select-checkboxes',
  imports: [ErrorsListComponent, GridCheckboxComponent],
  templateUrl: './multi-select-checkboxes.component.html',
  styleUrl: './multi-select-checkboxes.component.scss',
})
export class MultiSelectCheckboxesComponent {
  readonly disabled = input(false, { transform: flag });
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly value = input([], { transform: or<IdList>([]) });
  readonly hasSelectAll = input(false, { transform: flag });
  readonly selectAllLabel = input('selectAll', { transform: or<UiText>('selectAll') });
  /** Null shows no message. */
  readonly noChoicesMessage = input<UiText>('multiSelectCheckboxes.noChoicesMessage.default');
  readonly choicesLoading = input(false, { transform: flag });
  readonly dependenciesSatisfied = input<boolean, Flag>(true, { transform: flagOr(true) });
  readonly missingDependenciesMessage = input<UiText>(null);
  /** Null lets the list grow. */
  readonly maxHeight = input<string | null>('400px');
  readonly minHeight = input<string | null>('33px');
  readonly rowStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly hasUnderlinedRows = input(false, { transform: flag });
  readonly isWrapped = input(false, { transform: flag });
  /**
   * Maps a selected id to the ids it locks. With { 3: [5, 7] }, rows 5 and 7 are disabled once
   * `value` holds 3; 5 locks 3 only if it has an entry of its own.
   */
  readonly mutuallyExclusiveValuesById = input({}, { transform: or<Record<string, IdList>>({}) });

  readonly onChange = output<ChoiceId[]>();

  protected readonly ErrorsListFlavorKey = ErrorsListFlavorKey;

  /** What the user ticked counts at once; the parent's next value replaces it. */
  private readonly selection = linkedSignal<IdList>(() => this.value());

  // The other two follow only what the parent took over.
  protected readonly allSelected = linkedSignal(() => areAllSelected(this.value(), this.choices()));
  private readonly excludedIds = computed(() =>
    this.value().flatMap((id) => this.mutuallyExclusiveValuesById()[id] ?? []),
  );
  protected readonly rows = computed(() =>
    this.choices().map(({ id, label }) => ({
      id,
      label,
      isChecked: includesId(id, this.selection()),
      isDisabled: this.disabled() || includesId(id, this.excludedIds()),
    })),
  );
  protected readonly messages = computed(() => {
    // Messages are only for an empty list. Unmet dependencies come first, even while loading;
    // otherwise loading yields false and thus no message.
    if (this.choices().length) return [];
    const message = this.dependenciesSatisfied()
      ? !this.choicesLoading() && this.noChoicesMessage()
      : this.missingDependenciesMessage();
    return message ? [message] : [];
  });

  protected setOne(isChecked: boolean, id: Choice['id']): void {
    // Only real ids can be reported, so an entry whose id is null does nothing.
    if (id === null) return;
    const others = this.selection().filter((other) => !isSameId(other, id));
    // The filter removed something, so the id was selected already. From [1, 2], ticking 3 gives
    // [1, 2, 3], ticking 2 again gives [1, 2] in the same order, and unticking 1 gives [2].
    const isKnown = others.length < this.selection().length;
    if (isChecked) this.emit(isKnown ? [...this.selection()] : [...others, id]);
    else this.emit(others);
  }

  protected toggleAllSelected(): void {
    // Flipped first, since the next line reads the new state: true reports each distinct choice
    // id, false an empty list.
    this.allSelected.update((isSelected) => !isSelected);
    this.emit(this.allSelected() ? distinctChoiceIds(this.choices()) : []);
  }

  private emit(ids: ChoiceId[]): void {
    // Set before the event, so that rows are right even if the parent never answers. The ticks
    // then stay until `value` changes.
    this.selection.set(ids);
    this.onChange.emit(ids);
  }
}
