/*
 * Adapts Material's multiple select to a list of ids owned by the parent, with an optional entry
 * that stands for all choices. `modifiedValues` translates the parent's value into what the select
 * ticks, and `setValues` translates the select's answer back before it is emitted. Nothing
 * selected is stored here: ticks follow `value`. A press made while there were no choices is
 * remembered and opens the list once they arrive.
 */
import {
  Component,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { MatOption } from '@angular/material/core';
import { MatSelect, MatSelectTrigger } from '@angular/material/select';
import type { ChoiceId } from '@app/core/common/choices';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { arraysMatch } from '@app/core/utils/lists';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';
import { errorBorderStyle } from '@app/ui/inputs/error-border-style';
import type { StyleRecord, UiText } from '@app/ui/ui-text';
import { Choice, findChoice } from './choice';
import { IdList, areAllSelected, distinctChoiceIds } from './selection';

/**
 * Travels among the real ids inside the select and is taken out before anything is emitted. No
 * choice may use it as its own id.
 */
const SELECT_ALL = '__SELECT_ALL';

/** A drop-down in which several entries can be ticked. */
@Component({
  selector: 'multi-select-input',
  imports: [BrontIconComponent, MatOption, MatSelect, MatSelectTrigger, TranslatePipe],
  templateUrl: './multi-select-input.component.html',
  styleUrl: './multi-select-input.component.scss',
  host: { '[style.width]': 'width()', '[attr.aria-label]': 'null' },
})
export class MultiSelectInputComponent {
  readonly disabled = input(false, { transform: flag });
  readonly defaultChoice = input<Choice | null>(null);
  readonly choices = input([], { transform: or<readonly Choice[]>([]) });
  readonly value = input([], { transform: or<IdList>([]) });
  readonly hasSelectAll = input(false, { transform: flag });
  readonly width = input<string | null>(null);
  readonly hasError = input(false, { transform: flag });
  readonly selectStyle = input({}, { transform: or<StyleRecord>({}) });
  readonly placeholder = input<UiText>(null);
  readonly ariaLabel = input<UiText>(null, { alias: 'aria-label' });

  readonly onChange = output<ChoiceId[]>();
  readonly openChanged = output<boolean>();
  readonly onFocus = output();
  readonly onBlur = output();

  private readonly translation = inject(TranslationService);
  private readonly select = viewChild.required(MatSelect);

  /** Pressed before there was anything to choose: an empty list can't open. */
  protected isAwaited = false;

  protected readonly BrontideColor = BrontideColor;
  protected readonly selectAllChoice: Choice = { id: SELECT_ALL, label: 'selectAll' };
  protected readonly fieldStyle = computed(() =>
    errorBorderStyle(this.selectStyle(), this.hasError()),
  );

  private readonly allSelected = computed(() => areAllSelected(this.value(), this.choices()));

  /** What the drop-down shows as ticked, in the ids that its entries have. */
  protected readonly modifiedValues = computed(() => {
    const choices = this.choices();
    // An id without a matching choice is kept as it is, so it isn't lost from the next list of
    // values.
    const ids = this.value().map((id) => findChoice(id, choices)?.id ?? id);
    return this.hasSelectAll() && this.allSelected() ? [SELECT_ALL, ...ids] : ids;
  });
  protected readonly selectedText = computed(() => {
    const labels = this.value().map((id) => findChoice(id, this.choices())?.label);
    return this.translation.compactJoin(labels);
  });

  constructor() {
    afterRenderEffect(() => {
      // The choices must be read first: the flag is no signal, and if it were tested first while
      // false, the effect would not track the choices and never run again.
      if (!this.choices().length || !this.isAwaited) return;
      // Reset before opening, or each later change of the choices would open the list again.
      this.isAwaited = false;
      this.select().open();
    });
  }

  protected setValues(ids: ChoiceId[]): void {
    // The select's list may contain the entry for all, so it is resolved before it is reported.
    // Without that entry, a list that matches the current value is not reported.
    if (this.hasSelectAll()) this.onChange.emit(this.withSelectAll(ids));
    else if (!arraysMatch(ids, this.value())) this.onChange.emit(ids);
  }

  /** The entry for all acts only when it was the one that changed. */
  private withSelectAll(ids: ChoiceId[]): ChoiceId[] {
    // `allSelected` still describes the state before the click. With choices 1, 2, 3 and value
    // [1], ticking the entry for all gives [1, 2, 3]. With all selected, unticking it gives [],
    // while unticking 2 leaves the entry in the list and ends in the filter below as [1, 3].
    const isTicked = ids.includes(SELECT_ALL);
    if (isTicked && !this.allSelected()) return distinctChoiceIds(this.choices());
    if (!isTicked && this.allSelected()) return [];
    return ids.filter((id) => id !== SELECT_ALL);
  }
}
