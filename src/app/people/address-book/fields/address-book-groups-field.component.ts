/*
 * Narrows the general multi-select to what a choice of groups needs. It keeps no choice of its
 * own: a change is only emitted, and the parent has to pass the new values back in.
 */
import { Component, input, output } from '@angular/core';
import type { Choice, ChoiceId } from '@app/core/common/choices';
import { MultiSelectInputComponent } from '@app/ui/forms/inputs/multi-select-input.component';
import { flag } from '@app/ui/input-transforms';

/** The groups that a contact belongs to. */
@Component({
  selector: 'address-book-groups-field',
  imports: [MultiSelectInputComponent],
  template: `
    <multi-select-input
      width="100%"
      placeholder="addressBook.contactDetail.groups.placeholder"
      [value]="values()"
      [choices]="choices()"
      [disabled]="disabled()"
      (onChange)="onChange.emit($event)"
      (openChanged)="onBlur.emit()"
    />
  `,
})
export class AddressBookGroupsFieldComponent {
  readonly values = input<readonly ChoiceId[] | null>();
  readonly choices = input<readonly Choice<string, string>[] | null>();
  readonly disabled = input(false, { transform: flag });

  readonly onChange = output<ChoiceId[]>();
  /**
   * Stands in for a blur event. The payload of `openChanged` is dropped, so listeners don't learn
   * the new state.
   */
  readonly onBlur = output();
}
