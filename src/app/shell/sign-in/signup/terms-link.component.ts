/*
 * Shows a centred link to the terms, which opens in a new tab so that a half-filled form stays as
 * it is.
 */
import { Component, inject } from '@angular/core';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** Whoever registers accepts them. */
@Component({
  selector: 'terms-link',
  imports: [TranslatePipe],
  template: `<a [href]="termsUrl" target="_blank" rel="noopener">{{
    'signup.terms' | translate
  }}</a>`,
  styles: `
    :host {
      display: block;
      margin-top: 16px;
      text-align: center;
    }

    a {
      color: var(--color-blue);
    }
  `,
})
export class TermsLinkComponent {
  /**
   * Read once, when the component is created; a later change of the address wouldn't reach the
   * link.
   */
  protected readonly termsUrl = inject(PlatformService).getTermsUrl();
}
