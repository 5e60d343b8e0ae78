/*
 * Draws the button of a dropdown and keeps no state of its own. Text, open state and disabled
 * state come from the parent, and a click is only reported back. The parent has to change isOpen
 * in answer, or arrow, colours and aria-expanded stay as they are.
 */
import { Component, input, output } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** Shows what is chosen, and opens the choices. */
@Component({
  selector: 'dropdown-select-trigger',
  imports: [BrontIconComponent],
  template: `
    <button
      type="button"
      [class.open]="isOpen()"
      [disabled]="disabled()"
      [attr.aria-expanded]="isOpen()"
      (click)="onClick.emit()"
    >
      <span>{{ display() }}</span>
      <bront-icon
        [name]="isOpen() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'"
        [fontSizePx]="20"
      />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-1);
      width: 100%;
      min-width: 96px;
      height: 32px;
      padding: 0 var(--space-1) 0 var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      color: var(--color-black);
      font-size: 13px;
      white-space: nowrap;
      cursor: pointer;
    }

    span {
      overflow: hidden;
      text-overflow: ellipsis;
    }

    .open {
      border-color: var(--color-blue);
      background: var(--color-lily-white);
    }

    button:disabled {
      background: var(--color-alabaster);
      color: var(--color-dark-grey);
      cursor: default;
    }
  `,
})
export class DropdownSelectTriggerComponent {
  readonly disabled = input(false, { transform: flag });
  /**
   * Null or undefined leaves the button without text but at its minimum width; a text too long for
   * it ends in an ellipsis.
   */
  readonly display = input<string | null>();
  readonly isOpen = input(false, { transform: flag });

  /**
   * Stays silent while disabled, since the browser sends no clicks from a disabled button.
   */
  readonly onClick = output();
}
