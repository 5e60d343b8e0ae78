import { Component, computed, inject, input, model, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import type { Objection } from '@app/ui/inputs/objections';
import { type AuthFieldName, authField } from './auth-fields';
import { Submission } from './submission';

/** A text field of the account forms, with its label and the messages about it. */
@Component({
  selector: 'auth-field',
  imports: [FieldTextDirective, FormFieldErrorComponent, TranslatePipe],
  templateUrl: './auth-field.component.html',
  styleUrl: './auth-field.component.scss',
  // Only the inner field carries them.
  host: { '[attr.name]': 'null', '[attr.autocomplete]': 'null' },
})
export class AuthFieldComponent {
  readonly name = input.required<AuthFieldName>();
  readonly label = input<string>();
  /** The label stands in the field and shrinks once something is typed. */
  readonly labelInside = input(false);
  readonly value = model<string | null | undefined>('');
  /** Which keys a phone shows: an `inputmode`. */
  readonly keyboard = input<string | null>(null);
  readonly autocomplete = input<string>();
  readonly required = input(false);
  readonly disabled = input(false);
  readonly readonly = input(false);
  /** In place of what the back end has refused about it. */
  readonly errors = input<unknown>();
  readonly objection = input<Objection | null>();

  readonly left = output();

  protected readonly field = computed(() => authField(this.name()));
  protected readonly shownLabel = computed(() => this.label() ?? this.field().label);
  private readonly refusal = inject(Submission, { optional: true })?.messagesOf(this.name);
  protected readonly messages = computed(() => this.errors() ?? this.refusal?.());
}
