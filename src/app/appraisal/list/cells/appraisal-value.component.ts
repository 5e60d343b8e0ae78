/*
 * Shows a price that arrives as finished text, with an icon after it when the amount was raised.
 * The icon's negative margin of 12px cancels the cell's right padding of 12px, so the figures line
 * up whether or not a row has the icon; the two numbers have to change together.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** The price of the trade-in, marked when it was raised. */
@Component({
  selector: 'appraisal-value',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    {{ valueDisplay() | translate }}
    @if (hasBeenIncreased()) {
      <bront-icon name="publish" [fontSizePx]="12" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      padding-right: 12px;
      font-family: var(--font-medium);
    }

    /* Beside the figures, which stand one below the other. */
    bront-icon {
      margin-right: -12px;
      color: var(--color-green);
    }
  `,
})
export class AppraisalValueComponent extends BaseGridCellComponent {
  /**
   * Goes through the translate pipe, so it may be a key as well as a figure.
   */
  readonly valueDisplay = input<string | null>();
  readonly hasBeenIncreased = input(false, { transform: flag });
}
