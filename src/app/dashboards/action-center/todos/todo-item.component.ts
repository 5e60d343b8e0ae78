/*
 * Shows an item's translated name and its count in one row. The row is a button if there is a list
 * to open and a plain div if not, and both draw the same inner template, so the contents are
 * written once. There is no output for a click: it bubbles from the row through the host element,
 * where a parent can listen. A click on the plain row bubbles too, so the listener has to check
 * for itself whether it may act.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { flagOr } from '@app/ui/input-transforms';
import type { TodoItem } from '../data/todo-groups';

/** One kind of open work and how much there is of it. */
@Component({
  selector: 'todo-item',
  imports: [NumberDisplayPipe, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (isLink()) {
      <button type="button" class="row"><ng-container [ngTemplateOutlet]="figure" /></button>
    } @else {
      <div class="row"><ng-container [ngTemplateOutlet]="figure" /></div>
    }
    <ng-template #figure>
      <span class="label">{{ item().translationKey | translate }}</span>
      <span class="count">{{ item().value | numberDisplay }}</span>
    </ng-template>
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-2);
      width: 100%;
      padding: var(--space-1) var(--space-2);
      border-radius: 4px;
      text-align: start;
    }

    button:hover {
      background: var(--color-alabaster);
    }

    @media (pointer: coarse) {
      .row {
        min-height: 40px;
      }
    }

    .label {
      line-height: 20px;
    }

    button .label {
      color: var(--color-blue);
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
  /**
   * Only translationKey and value are read here. An item's isVisible has no effect in this
   * component, so hiding it is up to the parent.
   */
  readonly item = input.required<TodoItem>();
  /** Whether there is a list to open. */
  readonly isLink = input(true, { transform: flagOr(true) });
}
