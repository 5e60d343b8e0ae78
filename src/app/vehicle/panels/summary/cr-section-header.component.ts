/*
 * Draws a ruled heading from a translation key and places whatever the parent projects beside it;
 * in print, the heading asks not to be parted from what follows it.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { UiText } from '@app/ui/ui-text';

@Component({
  selector: 'cr-section-header',
  imports: [TranslatePipe],
  template: `
    <header>
      <h2>{{ text() | translate }}</h2>
      <ng-content />
    </header>
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-5);
      border-top: 1px solid var(--color-iron);
      break-after: avoid;
    }

    header {
      display: flex;
      gap: var(--space-3);
      align-items: baseline;
      padding: var(--space-3) 0 var(--space-2);
    }

    h2 {
      font-family: var(--font-medium);
      font-size: 14px;
      line-height: 20px;
    }

    @media print {
      :host {
        margin-top: var(--space-2);
      }

      header {
        padding: var(--space-1) 0;
      }
    }
  `,
})
export class CrSectionHeaderComponent {
  /**
   * Holds a key for the translate pipe, not finished text. Being required, it throws if read
   * before the parent has bound it.
   */
  readonly text = input.required<UiText>();
}
