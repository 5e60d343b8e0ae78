/*
 * Sets a label on the left against a value on the right, with projected content taking the place
 * of an empty value.
 */
import { Component, input } from '@angular/core';
import { flag, or } from '@app/ui/input-transforms';

/** A figure under its name. Without a value, what stands inside is shown. */
@Component({
  selector: 'inventory-sidebar-stats-row',
  template: `
    <span>{{ label() }}</span>
    <span class="value" [class.bad]="bad()">
      @if (value() !== '') {
        {{ value() }}
      } @else {
        <ng-content />
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      justify-content: space-between;
      padding: var(--space-2) 0;
    }

    :host(:not(:last-child)) {
      border-bottom: 1px dashed var(--color-iron);
    }

    .value {
      font-family: var(--font-medium);
      text-align: right;
      overflow-wrap: anywhere;
    }

    .bad {
      color: var(--color-red);
    }
  `,
})
export class InventorySidebarStatsRowComponent {
  readonly label = input('', { transform: or('') });
  /**
   * The template compares the transformed value with '' and nothing else, so what the transform
   * returns decides whether the projected content appears.
   */
  readonly value = input('', { transform: or('') });
  /**
   * Colours projected content as well, since the class sits on the span around both branches.
   */
  readonly bad = input(false, { transform: flag });
}
