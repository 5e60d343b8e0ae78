/*
 * Draws one button for each segment and reports a click on a segment that may be chosen. It holds
 * no choice of its own: the parent passes the value in, hears the new one and has to pass it back
 * before the highlight moves.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '@app/ui/input-transforms';

export interface Segment<Value> {
  /**
   * Has to be unique within a row, as it identifies the button and is compared with the current
   * value.
   */
  value: Value;
  /**
   * A translation key, not finished text.
   */
  label: string;
  dataQa: string;
  /** Fills the chosen segment. */
  color?: string;
  /**
   * Bars a new choice only. A segment that is already chosen keeps its selected look even when
   * this is set.
   */
  isDisabled?: boolean;
}

/** A row of which one piece is chosen. */
@Component({
  selector: 'choice-segments',
  imports: [TranslationComponent],
  template: `
    @for (segment of segments(); track segment.value) {
      @let isSelected = segment.value === value();
      <button
        type="button"
        [class.selected]="isSelected"
        [class.disabled]="!isSelected && (readOnly() || segment.isDisabled)"
        [style.background]="isSelected ? segment.color : null"
        [attr.data-qa]="segment.dataQa"
        [attr.aria-pressed]="isSelected"
        [attr.aria-disabled]="readOnly() || segment.isDisabled || null"
        (click)="choose(segment)"
      >
        <translation [t]="segment.label" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
    }

    button {
      flex: 1 1 0;
      min-height: 32px;
      padding: 4px 8px;
      border: 1px solid var(--color-gray-chateau);
      font-size: 12px;
      text-align: center;
      cursor: pointer;

      + button {
        margin-left: -1px;
      }

      &:first-child {
        border-radius: 4px 0 0 4px;
      }

      &:last-child {
        border-radius: 0 4px 4px 0;
      }
    }

    .selected {
      background: var(--color-blue-stone);
      color: var(--color-white);
    }

    .disabled {
      background: var(--color-athens-gray);
      color: var(--color-gray);
      cursor: default;
    }
  `,
  host: { role: 'group', '[class.read-only]': 'readOnly()' },
})
export class ChoiceSegmentsComponent<Value extends string | number> {
  readonly segments = input.required<readonly Segment<Value>[]>();
  /**
   * With null or undefined no segment is highlighted, and each one that is not barred can be
   * chosen.
   */
  readonly value = input<Value | null>();
  readonly readOnly = input(false, { transform: flag });

  /** Only what differs from the value and may be chosen. */
  readonly onChoice = output<Value>();

  /**
   * The buttons carry only aria-disabled and still receive clicks, so the refusal has to happen
   * here. With the value at 2, a click on 2 emits nothing and a click on 3 emits 3, unless 3 is
   * barred or the row is read-only.
   */
  protected choose({ value, isDisabled }: Segment<Value>): void {
    if (!this.readOnly() && !isDisabled && value !== this.value()) this.onChoice.emit(value);
  }
}
