/*
 * Binds the dealership's tag choices and the selected names to the general checkbox list and
 * passes each new selection on as strings. The checkboxes are disabled while the tags load or the
 * caller reports that its grid is loading. No selection is kept here: the emitted names come back
 * only if the caller passes them in.
 */
import { Component, input, output } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { flag, or } from '@app/ui/input-transforms';
import { injectTags } from './inject-tags';

/** The tags as checkboxes, for the filters of lists. */
@Component({
  selector: 'tags-multiselect-checkboxes',
  imports: [MultiSelectCheckboxesComponent],
  template: `
    <multi-select-checkboxes
      maxHeight="250px"
      [choices]="tags().choices"
      [value]="selectedTagNames()"
      [choicesLoading]="tags().isLoading"
      [disabled]="tags().isLoading || gridLoading()"
      (onChange)="choose($event)"
    />
  `,
})
export class TagsMultiselectCheckboxesComponent {
  readonly selectedTagNames = input([], { transform: or<readonly string[]>([]) });
  readonly gridLoading = input(false, { transform: flag });

  readonly onChange = output<string[]>();

  protected readonly tags = injectTags();

  protected choose(names: ChoiceId[]): void {
    this.onChange.emit(names.map(String));
  }
}
