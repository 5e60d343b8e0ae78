/*
 * Shows a number on a red background that grows from a disc to a pill as the digits need room.
 * Whether it appears at all is derived from the value.
 */
import { Component, computed, input } from '@angular/core';
import { flagOr } from '../input-transforms';
import { StyleRecord } from '../ui-text';

/** A count on a red disc. */
@Component({
  selector: 'notification-badge',
  template: `
    @if (isVisible()) {
      <span class="notification-badge" [style]="styleOverrides()">{{ value() }} </span>
    }
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .notification-badge {
      display: block;
      min-width: 18px;
      height: 18px;
      padding: 0 5px;
      border-radius: 9px;
      background: var(--color-red);
      color: var(--color-white);
      font: 12px / 18px var(--font-bold);
      text-align: center;
      white-space: nowrap;
    }
  `,
})
export class NotificationBadgeComponent {
  readonly value = input<number | null>();
  readonly displayForZero = input(true, { transform: flagOr(true) });
  readonly styleOverrides = input<StyleRecord | null>();

  /**
   * Zero follows displayForZero, and null or undefined hides the badge. So 3 shows, and 0 shows
   * unless displayForZero is false.
   */
  protected readonly isVisible = computed(() => {
    const value = this.value();
    return value === 0 ? this.displayForZero() : !!value;
  });
}
