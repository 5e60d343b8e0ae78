import { Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';

/** A text field of the account forms, with its label and the messages about it. */
@Component({
  selector: 'auth-field',
  imports: [FormFieldErrorComponent, TranslatePipe],
  templateUrl: './auth-field.component.html',
  styleUrl: './auth-field.component.scss',
  // Only the inner field carries them.
  host: { '[attr.name]': 'null', '[attr.type]': 'null', '[attr.autocomplete]': 'null' },
})
export class AuthFieldComponent {
  readonly label = input.required<string>();
  /** The label stands in the field and shrinks once something is typed. */
  readonly labelInside = input(false);
  readonly name = input.required<string>();
  readonly value = model<string | null | undefined>('');
  readonly type = input('text');
  /** Which keys a phone shows: an `inputmode`. */
  readonly keyboard = input<string | null>(null);
  readonly autocomplete = input('on');
  readonly required = input(false);
  readonly disabled = input(false);
  readonly readonly = input(false);
  readonly errors = input<unknown>();

  readonly left = output();
}
