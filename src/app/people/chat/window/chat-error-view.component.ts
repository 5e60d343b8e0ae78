/*
 * Fills the window when the chat has failed, with a phone number for help and a code to quote on
 * the call. The code follows the store's error, while the phone number is read from the
 * environment once, when the module loads. Nothing here retries: the header's back button leaves
 * this view and connects again.
 */
import { Component, computed, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { environment } from '@app/core/platform/environment';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { phoneDisplay } from '@app/core/utils/texts';
import { ChatStore } from '../store/chat.store';

const { supportPhone } = environment.links;

@Component({
  selector: 'chat-error-view',
  imports: [TranslatePipe, TranslationComponent],
  template: `
    <div class="band">
      <img src="assets/images/logos/xq-car-maintenance.svg" alt="" width="92" height="118" />
    </div>
    <h2>{{ 'chat.errorView.title' | translate }}</h2>
    <p>
      {{ 'chat.errorView.description' | translate }}
      <a [href]="phoneUrl">{{ phoneText }}</a>. {{ 'chat.errorView.refreshMessage' | translate }}
    </p>
    <p class="code" data-qa="chat-error-code"><translation [t]="codeText()" /></p>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden auto;
      height: 100%;
      text-align: center;
    }

    .band {
      padding-top: 71px;
      background: var(--color-aquahaze);
    }

    img {
      display: block;
      margin: 0 auto;
    }

    h2 {
      margin: var(--space-8) var(--space-6) var(--space-3);
      font-size: var(--text-title);
    }

    p {
      margin: 0 var(--space-8) var(--space-4);
      font-size: var(--text-large);
      line-height: 1.5;
    }

    a {
      color: var(--color-blue);
      white-space: nowrap;
    }

    .code {
      color: var(--color-gray);
      font-size: var(--text-normal);
    }
  `,
})
export class ChatErrorViewComponent {
  private readonly error = inject(ChatStore).selectSignal((state) => state.error);

  /**
   * The link takes the number as configured, while the visible text uses the display form.
   */
  protected readonly phoneUrl = `tel:${supportPhone}`;
  protected readonly phoneText = phoneDisplay(supportPhone);
  /**
   * The first code that is set wins, and the back end's come before the front end's. An error with
   * backend key 'K' and frontend code 'F' shows 'K'. Because of `||`, a code of 0 counts as not
   * set.
   */
  protected readonly codeText = computed(() => {
    // Without an error the empty object leaves all three undefined instead of throwing.
    const { backendCode, backendKey, frontendCode } = this.error() ?? {};
    const code = backendCode || backendKey || frontendCode || '';
    return new Translatable('chat.errorView.codeDisplay', { code });
  });
}
