/*
 * Shows one fixed, translated notice in the shared box style; it has no inputs and no state.
 */
import { Component } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';

@Component({
  selector: 'consumer-offer-low-message',
  imports: [TranslationComponent],
  template: `<div class="box"><translation t="consumerOfferTooLow" /></div>`,
  styleUrl: './offer-notice.scss',
})
export class ConsumerOfferLowMessageComponent {}
