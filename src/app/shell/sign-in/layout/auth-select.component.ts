/*
 * Draws a labelled native select over a list of ids and names and keeps the chosen id in a two-way
 * model. A change event hands the option's text to choose, which finds the matching choice and
 * sets the model, and the options then work out again which of them is selected. Messages come
 * from the errors input or from a Submission provided further up; when there are some, the label
 * is marked and the error element is drawn.
 */
import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { type AuthFieldName, authField } from './auth-fields';
import { Submission } from './submission';

type Id = string | number;

/** A choice of the account forms; null until one is made. */
@Component({
  selector: 'auth-select',
  imports: [BrontIconComponent, FormFieldErrorComponent, TranslatePipe],
  template: `
    <label [class.refused]="messages()">
      <select #field [name]="name()" (change)="choose(field.value)">
        <option value="" [selected]="isNothing()"></option>
        @for (choice of choices(); track choice.id) {
          <option [value]="choice.id" [selected]="isChosen(choice)">
            {{ choice.name | translate }}
          </option>
        }
      </select>
      <bront-icon name="keyboard_arrow_down" [fontSizePx]="20" />
      <span>{{ label() | translate }}</span>
    </label>
    @if (messages()) {
      <form-field-error [errors]="messages()" />
    }
  `,
  styleUrl: './auth-field.component.scss',
  host: { '[attr.name]': 'null' },
})
export class AuthSelectComponent<T extends Id> {
  readonly name = input.required<AuthFieldName>();
  readonly choices = input.required<readonly { id: T; name: string }[]>();
  readonly value = model<T | null | undefined>(null);
  readonly errors = input<unknown>();

  protected readonly label = computed(() => authField(this.name()).label);
  /**
   * Optional, so the select also works where no Submission is provided; then only the errors input
   * counts. messagesOf calls inject, so this has to run during construction. The name signal is
   * passed on unread, because a required input has no value yet at this point.
   */
  private readonly refusal = inject(Submission, { optional: true })?.messagesOf(this.name);
  protected readonly messages = computed(() => this.errors() ?? this.refusal?.());

  protected isNothing(): boolean {
    // Also true for an id that isn't among the choices, so the blank option is selected then.
    return !this.choices().some((choice) => this.isChosen(choice));
  }

  /** Back ends send some ids as texts. */
  protected isChosen({ id }: { id: T }): boolean {
    // With a choice of id 7, both 7 and '7' count as chosen.
    return String(id) === String(this.value());
  }

  protected choose(text: string): void {
    const choice = this.choices().find(({ id }) => String(id) === text);
    // The id goes out in the type that the choices hold: the text '7' finds the id 7 and sets the
    // number. A text without a matching choice sets null.
    this.value.set(choice?.id ?? null);
  }
}
