/*
 * Draws a small grey label with the translated word for one archived conversation. It has no
 * inputs, so whoever places it decides when it shows.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

@Component({
  selector: 'archived-indicator',
  imports: [TranslatePipe],
  template: `{{ 'oneArchived' | translate }}`,
  styles: `
    :host {
      display: inline-block;
      height: 14px;
      padding: 0 var(--space-1);
      border-radius: 2px;
      background: var(--color-gray);
      color: var(--color-white);
      font-size: 9px;
      line-height: 14px;
      text-transform: uppercase;
    }
  `,
})
export class ArchivedIndicatorComponent {}
