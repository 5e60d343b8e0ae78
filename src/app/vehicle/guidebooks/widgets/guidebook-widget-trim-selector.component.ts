/*
 * Offers the trims of a book in a select, with an info button beside it if there is a tooltip. The
 * choice isn't stored here: it goes out through onTrimSelect, and the parent passes the selected
 * trim back in. A click toggles the tooltip as well, which helps where there is no hovering.
 */
import { Component, input, output } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import {
  MaskedSelectComponent,
  type MaskedSelectOption,
} from '@app/ui/choices/masked-select.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, or } from '@app/ui/input-transforms';

@Component({
  selector: 'guidebook-widget-trim-selector',
  imports: [BrontIconComponent, MaskedSelectComponent, MatTooltip],
  template: `
    <masked-select
      aria-label="trim"
      [options]="trims()"
      [selectedOption]="selectedTrim()"
      [disabled]="readOnly()"
      (onSelect)="onTrimSelect.emit($event)"
    />
    @if (tooltip(); as tooltip) {
      <button
        #disclaimer="matTooltip"
        type="button"
        matTooltipPosition="above"
        matTooltipClass="pricebar-item-tooltip"
        [matTooltip]="tooltip"
        [attr.aria-label]="tooltip"
        (click)="disclaimer.toggle()"
      >
        <bront-icon name="info" [fontSizePx]="14" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
    }

    button {
      display: flex;
      cursor: help;
    }
  `,
})
export class GuidebookWidgetTrimSelectorComponent {
  readonly trims = input([], { transform: or<readonly MaskedSelectOption[]>([]) });
  readonly selectedTrim = input<string | number | null>('');
  readonly readOnly = input(false, { transform: flag });
  /**
   * Empty while unbound, and an empty text leaves the info button out.
   */
  readonly tooltip = input('', { transform: or('') });

  /**
   * Emits a string even where selectedTrim was given as a number, so a parent that compares the
   * two has to convert one.
   */
  readonly onTrimSelect = output<string>();
}
