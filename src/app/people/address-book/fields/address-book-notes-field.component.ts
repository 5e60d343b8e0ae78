/*
 * Shows and edits the notes of a contact, with a label and a description that can be left out. It
 * stores no text itself: the value comes from the parent and edits leave through `onChange`.
 */
import { Component, input, output } from '@angular/core';
import { TextareaWithTriggerComponent } from '@app/ui/forms/inputs/textarea-with-trigger.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { AbDescriptionComponent } from '@app/ui/records/ab-description.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import type { UiText } from '@app/ui/ui-text';

/** What the user notes about a contact for no one else to see. */
@Component({
  selector: 'address-book-notes-field',
  imports: [AbDescriptionComponent, AbSectionLabelComponent, TextareaWithTriggerComponent],
  template: `
    @if (showLabel()) {
      <ab-section-label text="addressBook.contactDetail.sectionLabel.notes" />
    }
    @if (showLDescription()) {
      <ab-description text="addressBook.contactDetail.notes.label" margin="4px 0 8px" />
    }
    <textarea-with-trigger
      [triggerLabel]="triggerLabel()"
      [placeholder]="placeholder()"
      [showTextAreaAlways]="showTextAreaAlways()"
      [value]="value()"
      [maxLength]="500"
      (onChange)="onChange.emit($event)"
    />
  `,
})
export class AddressBookNotesFieldComponent {
  readonly value = input<string | null>();
  readonly showTextAreaAlways = input(false, { transform: flag });
  /**
   * The key is given twice for two cases: as the initial value if the parent binds nothing, and in
   * the transform for a bound value that `or` replaces. Angular doesn't run the transform on the
   * initial value, so neither can be dropped.
   */
  readonly placeholder = input('addressBook.contactDetail.notes.placeholder', {
    transform: or<UiText>('addressBook.contactDetail.notes.placeholder'),
  });
  readonly triggerLabel = input('addressBook.contactDetail.notes.addNotes', {
    transform: or<UiText>('addressBook.contactDetail.notes.addNotes'),
  });
  /**
   * Again the default is given twice, for an unbound input and for the transform; change both
   * together.
   */
  readonly showLabel = input(true, { transform: flagOr(true) });
  readonly showLDescription = input(true, { transform: flagOr(true) });

  readonly onChange = output<string>();
}
