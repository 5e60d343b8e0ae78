/*
 * Shows a translated heading and below it one bulleted line for each text handed in. The lines are
 * printed as they come, without translation, so the caller has to supply them in the user's
 * language. For print, the text shrinks.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** Tells that the trouble codes were cleared before the scan, which hides what they said. */
@Component({
  selector: 'dtc-reset-info',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <div class="header">
      <bront-icon name="info" [fontSizePx]="16" />
      {{ 'dtc.resetInformation' | translate }}
    </div>
    @for (line of resetDescription(); track $index) {
      <div class="line">• {{ line }}</div>
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--text-normal);
      line-height: 16px;
    }

    .header {
      display: flex;
      align-items: center;
      gap: var(--space-1);
      font-family: var(--font-medium);
    }

    .line {
      margin-top: var(--space-1);
    }

    @media print {
      :host {
        font-size: 8px;
        line-height: 10px;
      }
    }
  `,
})
export class DtcResetInfoComponent {
  readonly milesCleared = input<unknown>();
  readonly milesSet = input<unknown>();
  readonly timeCleared = input<unknown>();
  readonly timeSet = input<unknown>();
  readonly warmupsClear = input<unknown>();
  /**
   * Null, undefined or an empty list leaves just the heading. Lines are tracked by position, so
   * equal texts may occur more than once.
   */
  readonly resetDescription = input<readonly string[] | null>();
}
