/*
 * Draws a shaded box with an icon and a text handed in by the parent; line breaks in the text are
 * kept.
 */
import { Component, input } from '@angular/core';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'cr-disclaimer-banner',
  imports: [BrontIconComponent],
  template: `
    <bront-icon name="error" color="var(--color-dark-grey)" [fontSizePx]="20" />
    <p>{{ text() }}</p>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: flex-start;
      margin: var(--space-3) 0;
      padding: var(--space-3);
      border-radius: 4px;
      background: var(--color-aquahaze);
      font-size: 12px;
      line-height: 20px;
      break-inside: avoid;
    }

    bront-icon {
      flex: none;
    }

    p {
      min-width: 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    @media print {
      :host {
        margin: var(--space-1) 0;
        padding: var(--space-1) var(--space-3);
      }
    }
  `,
})
export class CrDisclaimerBannerComponent {
  /**
   * The parent has to bind this, but undefined is allowed: icon and box then stand there with an
   * empty paragraph.
   */
  readonly text = input.required<string | undefined>();
}
