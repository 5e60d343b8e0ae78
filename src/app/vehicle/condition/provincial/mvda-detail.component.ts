/*
 * Draws the control that fits a detail's `kind`: a group of exclusive buttons for a choice, an
 * amount field for an amount, and a plain text field for what is left. It holds no state of its
 * own. The stored value comes in through `value`, an edit goes out through `changed`, and the
 * parent has to pass the new value back in before the control is in step with the record again.
 */
import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ButtonGroupItemComponent } from '@app/ui/choices/button-group-item.component';
import { ButtonGroupComponent } from '@app/ui/choices/button-group.component';
import { AmountInputComponent } from '@app/ui/forms/inputs/amount-input.component';
import { flag } from '@app/ui/input-transforms';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import type { Detail } from './questions';

/** What somebody who answered yes says further. */
@Component({
  selector: 'mvda-detail',
  imports: [
    ButtonGroupComponent,
    ButtonGroupItemComponent,
    FieldTextDirective,
    FormsModule,
    AmountInputComponent,
    TranslatePipe,
  ],
  template: `
    @if (detail().kind === 'choice') {
      <button-group
        exclusive
        [ngModel]="value()"
        [attr.aria-label]="detail().label | translate"
        (ngModelChange)="changed.emit($event)"
      >
        @for (choice of detail().choices; track choice.value) {
          <button-group-item
            [text]="choice.text | translate"
            [value]="choice.value"
            [disabled]="disabled()"
          />
        }
      </button-group>
    } @else {
      @if (detail().kind === 'amount') {
        <div class="field">
          {{ detail().label | translate }}
          <amount-input
            [label]="detail().label"
            [value]="$any(value())"
            [disabled]="disabled()"
            (onTyped)="changed.emit($event)"
          />
        </div>
      } @else {
        <label class="field">
          {{ detail().label | translate }}
          <input
            type="text"
            [fieldText]="$any(value())"
            [disabled]="disabled()"
            (typed)="changed.emit($event || null)"
          />
        </label>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button-group {
      flex-wrap: wrap;
    }

    .field {
      display: grid;
      gap: var(--space-1);
    }

    input {
      width: 100%;
      height: 40px;
      padding: 0 var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      font-size: 16px;
    }
  `,
})
export class MvdaDetailComponent {
  /**
   * For a choice, the buttons are tracked by their `value`, so two choices of one detail must not
   * share one. A choice detail without `choices` shows an empty group.
   */
  readonly detail = input.required<Detail>();
  /**
   * Untyped because the record holds its fields as `unknown`. The template hands it on unchecked
   * to the amount and text fields.
   */
  readonly value = input<unknown>();
  readonly disabled = input(false, { transform: flag });

  /**
   * A text field that is emptied reports null, not an empty string: typing "ab" and then clearing
   * it ends with null. The other two kinds pass on what their control emits unchanged.
   */
  readonly changed = output<string | number | null>();
}
