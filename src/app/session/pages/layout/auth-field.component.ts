import { Component, ElementRef, input, model, viewChild } from '@angular/core';
import { FormFieldErrorComponent } from '@app/forms/base/form-field-error.component';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';

/** A text field whose label stands inside until something is typed. */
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
  readonly name = input.required<string>();
  readonly value = model<string | null>('');
  readonly type = input('text');
  readonly autocomplete = input('on');
  readonly inputmode = input<string | null>(null);
  readonly required = input(false);
  readonly disabled = input(false);
  readonly readonly = input(false);
  /** The back end's messages about this field. */
  readonly errors = input<unknown>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  focus(): void {
    this.field().nativeElement.focus();
  }
}
