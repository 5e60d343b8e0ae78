/*
 * Offers miles and kilometres as two buttons of which the one matching the value is marked as
 * pressed. A click writes the unit's flag to the two-way value, and the parent does any conversion
 * of the reading itself.
 */
import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import type { Flag } from '@app/vehicle/record/model/appraisal';

/** Miles or kilometres. */
@Component({
  selector: 'mi-km-toggle',
  imports: [TranslatePipe],
  template: `
    @for (unit of units; track unit.value) {
      <button
        type="button"
        [class.selected]="value() === unit.value"
        [attr.aria-pressed]="value() === unit.value"
        [disabled]="readOnly()"
        (click)="value.set(unit.value)"
      >
        {{ unit.label | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      overflow: hidden;
      border: 1px solid var(--color-dark-grey);
      border-radius: 4px;
    }

    :host(.disabled) {
      opacity: 0.5;
    }

    button {
      min-width: 40px;
      height: 30px;
      text-align: center;
      cursor: pointer;
    }

    button:disabled {
      cursor: default;
    }

    .selected {
      background: var(--color-dark-grey);
      color: var(--color-white);
    }
  `,
  host: { role: 'group', '[class.disabled]': 'readOnly()' },
})
export class MiKmToggleComponent {
  /**
   * Compared strictly with 1 and 0, so null or undefined leaves both buttons unmarked.
   */
  readonly value = model<Flag | null>();
  readonly readOnly = input(false, { transform: flag });

  /**
   * The flag answers whether the unit is miles: 1 for miles, 0 for kilometres. The order here is
   * the order of the buttons, and the value also serves as the tracking key, so it has to be
   * unique.
   */
  protected readonly units: readonly { value: Flag; label: string }[] = [
    { value: 1, label: 'mi' },
    { value: 0, label: 'km' },
  ];
}
