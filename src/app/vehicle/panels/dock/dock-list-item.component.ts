/*
 * Lays out one row with a title and value on the left and a formatted amount on the right. The
 * dash appears only when both texts are non-empty. The value's first character decides its casing:
 * CSS capitalizes text such as "cracked", while "45000 mi" is shown as it came.
 */
import { Component, computed, input } from '@angular/core';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';

/** One line of an open list. */
@Component({
  selector: 'dock-list-item',
  imports: [FormattedPriceComponent],
  template: `
    <span class="text">
      <span>{{ title() }}</span>
      @if (title() && value()) {
        <span class="dash">-</span>
      }
      <span class="value" [class.figure]="isFigure()">{{ value() }}</span>
    </span>
    <formatted-price [price]="adjustment()" />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      justify-content: space-between;
      min-height: 15px;
      padding-left: 17px;
      font-size: 11px;
    }

    :host(:last-child) {
      padding-bottom: 5px;
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .dash {
      margin: 0 3px;
    }

    .value:not(.figure) {
      text-transform: capitalize;
    }
  `,
})
export class DockListItemComponent {
  /**
   * Without a title (null, undefined or empty) the value stands alone, as the dash is dropped.
   */
  readonly title = input<string | null>();
  readonly value = input<string | null>();
  readonly adjustment = input<number | null>();

  /** Its unit stays in lower case. */
  protected readonly isFigure = computed(() => /^\d/.test(this.value() ?? ''));
}
