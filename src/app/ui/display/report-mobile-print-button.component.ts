/*
 * Shows an icon button that swaps its icon for a spinner while the holder is busy. It declares no
 * output: the button's click bubbles through the host element.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { flag } from '../input-transforms';
import { UiText } from '../ui-text';
import { CircularSpinnerComponent } from './circular-spinner.component';

/** The download mark of a report on phones; its holder listens to the ordinary click. */
@Component({
  selector: 'report-mobile-print-button',
  imports: [BrontIconComponent, CircularSpinnerComponent, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="text() || 'ui.download' | translate">
      @if (spinner()) {
        <circular-spinner class="spinner" />
      } @else {
        <bront-icon class="print" [name]="icon()" [fontSizePx]="24" />
      }
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    button {
      display: flex;
      color: var(--color-blue);
      cursor: pointer;
    }

    .spinner {
      margin-right: 5px;
      color: var(--color-black);
    }
  `,
})
export class ReportMobilePrintButtonComponent {
  /**
   * Changes only the picture. The button isn't disabled meanwhile, so the holder must itself
   * ignore clicks that come during the work.
   */
  readonly spinner = input(false, { transform: flag });
  /**
   * Isn't displayed; it names the button for screen readers. The pipe binds last, so the fallback
   * key is translated too.
   */
  readonly text = input<UiText>();
  readonly icon = input<IconName>('get_app');
}
