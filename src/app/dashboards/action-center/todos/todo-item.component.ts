import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { TodoItem } from '../data/todo-groups';

/** One kind of open work and how much there is of it. */
@Component({
  selector: 'todo-item',
  imports: [DecimalPipe, TranslatePipe],
  template: `
    <button type="button">
      <span class="label">{{ item().translationKey | translate }}</span>
      <span class="count">{{ item().value | number }}</span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-2);
      width: 100%;
      padding: var(--space-1) var(--space-2);
      border-radius: 4px;
      text-align: start;

      &:hover {
        background: var(--color-alabaster);
      }
    }

    @media (pointer: coarse) {
      button {
        padding-block: var(--space-2);
      }
    }

    .label {
      color: var(--color-blue);
      line-height: 20px;
      text-decoration: underline;
    }

    .count {
      min-width: 24px;
      padding: 2px 6px;
      border-radius: 10px;
      background: var(--color-lily-white);
      font: 11px / 16px var(--font-medium);
      font-variant-numeric: tabular-nums;
      text-align: center;
    }
  `,
})
export class TodoItemComponent {
  readonly item = input.required<TodoItem>();
}
