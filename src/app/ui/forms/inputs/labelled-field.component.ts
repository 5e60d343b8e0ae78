/*
 * Draws a labelled text input and keeps its text in step with the parent through the two-way
 * `value`. Typing fires the directive's `typed` event, upon which its `countable` text is written
 * to `value` and so reported to the parent. The `errors` input both marks the field as refused and
 * brings up the message below it.
 */
import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, or } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import type { Objection } from '@app/ui/inputs/objections';
import type { UiText } from '@app/ui/ui-text';
import { FormFieldErrorComponent } from '../base/form-field-error.component';

/** A text field with its label above and the back end's messages about it below. */
@Component({
  selector: 'labelled-field',
  imports: [FieldTextDirective, FormFieldErrorComponent, TranslatePipe],
  template: `
    <label>
      <span>{{ label() | translate }}</span>
      <input
        #text="fieldText"
        [type]="type()"
        [name]="name()"
        [fieldText]="value()"
        [objection]="objection()"
        [placeholder]="placeholder() | translate"
        [autocomplete]="autocomplete()"
        [required]="required()"
        [disabled]="disabled()"
        [readOnly]="readonly()"
        [class.refused]="isRefused()"
        (typed)="value.set(text.countable)"
      />
    </label>
    @if (errors()) {
      <form-field-error [errors]="errors()" />
    }
  `,
  styleUrl: './labelled-field.component.scss',
  // Only the inner field carries it.
  host: { '[attr.name]': 'null' },
})
export class LabelledFieldComponent {
  readonly label = input<UiText>();
  readonly placeholder = input<UiText>(null);
  readonly name = input.required<string>();
  /**
   * A model, so a parent can bind it both ways; each changed text set while typing goes out as
   * `valueChange`.
   */
  readonly value = model<string | null | undefined>();
  readonly type = input('text', { transform: or('text') });
  readonly autocomplete = input('off', { transform: or('off') });
  readonly required = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  readonly readonly = input(false, { transform: flag });
  /**
   * Marks the field without a message, for instance when the reason is shown elsewhere.
   */
  readonly hasError = input(false, { transform: flag });
  /**
   * Handed on as it is; only its truthiness counts here. Null shows nothing, whereas an empty
   * array is truthy and marks the field.
   */
  readonly errors = input<unknown>();
  readonly objection = input<Objection | null>();

  protected isRefused(): boolean {
    return this.hasError() || !!this.errors();
  }
}
