/*
 * Draws a back button with a fixed label and leaves the navigation to its parent.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'back-link',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button type="button" (click)="onClick.emit()">
      <bront-icon name="chevron_left" [fontSizePx]="20" />
      {{ 'backToAccountOverview' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 16px;
    }

    button {
      display: flex;
      gap: 4px;
      align-items: center;
      margin-left: -6px;
      color: var(--color-blue);
      font-size: var(--text-normal);
      line-height: 24px;
      cursor: pointer;
    }
  `,
})
export class BackLinkComponent {
  /**
   * Carries no value: the parent that listens decides where back leads, and without a listener the
   * click does nothing.
   */
  readonly onClick = output();
}
