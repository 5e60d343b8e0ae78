import { Component, computed, inject, input, signal } from '@angular/core';
import { toNumberOrNull } from '@app/shell/utils/numbers';
import { flag } from '../input-transforms';
import { EmitterService } from './emitter.service';

export type ItemValue = string | number | null;

@Component({
  selector: 'button-group-item',
  template: `
    <button
      type="button"
      [attr.aria-pressed]="isSelected()"
      [attr.aria-disabled]="disabled() || null"
      (click)="handleClick()"
    >
      {{ text() }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
    }

    button {
      box-sizing: border-box;
      width: 100%;
      height: 34px;
      padding: 0 12px;
      border: 1px solid #ced4dc;
      border-radius: 6px;
      background: var(--color-white);
      font-size: 10px;
      text-align: center;
      text-transform: uppercase;
      cursor: pointer;
    }

    :host(.selected) button {
      border-color: #1569ca;
      background: #1569ca;
      color: var(--color-white);
    }

    :host-context(.read-only) button {
      opacity: 0.6;
      cursor: default;
    }

    :host(.disabled) button {
      opacity: 0.5;
      cursor: not-allowed;
    }
  `,
  host: { '[class.disabled]': 'disabled()', '[class.selected]': 'isSelected()' },
})
export class ButtonGroupItemComponent {
  readonly text = input<string | null>();
  readonly givenValue = input<ItemValue>(null, { alias: 'value' });
  readonly disabled = input(false, { transform: flag });

  /** Written by the group. */
  readonly isSelected = signal(false);

  /** The text unless a value is given; what reads as a number is one. */
  readonly value = computed<ItemValue>(() => {
    const value = this.givenValue() ?? this.text() ?? null;
    return toNumberOrNull(value) ?? value;
  });

  private readonly emitter = inject<EmitterService<ButtonGroupItemComponent>>(EmitterService);

  protected handleClick(): void {
    if (!this.disabled()) this.emitter.next(this);
  }
}
