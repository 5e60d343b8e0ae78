/*
 * Centres a translated text in the space of the request list, which shows it when there is nothing
 * pending, declined, loading or failed.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';

@Component({
  selector: 'no-requests-display',
  imports: [TranslationComponent],
  template: `<translation t="addressBook.noRequests.text" />`,
  styles: `
    :host {
      display: grid;
      place-content: center;
      height: 100%;
      padding: var(--space-5);
      color: var(--color-dark-grey);
      text-align: center;
    }
  `,
})
export class NoRequestsDisplayComponent {}
