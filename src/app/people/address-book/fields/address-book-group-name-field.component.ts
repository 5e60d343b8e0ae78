/*
 * Text input for the name of a group, with an error text above it. It extends the plain text input
 * to take over its inputs and outputs, then passes them to an inner `text-input` and sends that
 * one's key, focus and Enter events on.
 */
import { Component, input } from '@angular/core';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import { ErrorDisplayComponent } from '@app/ui/inputs/error-display.component';
import { MAX_GROUP_NAME_LENGTH } from '../model/group';

@Component({
  selector: 'address-book-group-name-field',
  imports: [ErrorDisplayComponent, TextInputComponent],
  template: `
    <error-display [text]="error()" />
    <text-input
      placeholder="addressBook.createGroupModal.name.placeholder"
      [value]="value()"
      [disabled]="disabled()"
      [hasError]="hasError()"
      [maxLength]="MAX_LENGTH"
      (onKeyup)="onKeyup.emit($event)"
      (onFocus)="onFocus.emit()"
      (onEnterKeyup)="onEnterKeyup.emit($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    error-display {
      margin-bottom: var(--space-1);
    }
  `,
})
export class AddressBookGroupNameFieldComponent extends TextInputComponent {
  readonly error = input<string | null>(null);

  /**
   * Made a member because the template can't reach the imported constant.
   */
  protected readonly MAX_LENGTH = MAX_GROUP_NAME_LENGTH;
}
