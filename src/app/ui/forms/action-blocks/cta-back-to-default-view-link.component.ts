/*
 * Draws a button that calls goToDefaultView on the injected CtaDefaultView.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CtaDefaultView } from './cta-default-view';

@Component({
  selector: 'cta-back-to-default-view-link',
  imports: [TranslationComponent],
  template: `
    <button type="button" (click)="defaultView.goToDefaultView()">
      <translation t="<< TEMP GO BACK" />
    </button>
  `,
  styles: `
    button {
      color: var(--color-blue);
      cursor: pointer;
    }
  `,
})
export class CtaBackToDefaultViewLinkComponent {
  /**
   * Required: without a provider in an injector above, creating the link fails.
   */
  protected readonly defaultView = inject(CtaDefaultView);
}
