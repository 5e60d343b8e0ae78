/*
 * Shows a number in a red badge, and nothing at all unless the number is above zero.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'unread-count-indicator',
  template: `
    @if ((count() ?? 0) > 0) {
      <span>{{ count() }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: flex-end;
    }

    span {
      min-width: 21px;
      padding: 0 var(--space-1);
      border-radius: 11px;
      background: var(--color-red);
      color: var(--color-white);
      font-size: var(--text-small);
      line-height: 21px;
      text-align: center;
    }
  `,
})
export class UnreadCountIndicatorComponent {
  /**
   * Null, undefined and 0 all leave the badge out, so callers may pass a count that isn't known
   * yet.
   */
  readonly count = input<number | null>();
}
