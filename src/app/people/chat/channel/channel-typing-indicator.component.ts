/*
 * Turns the identities of those typing into one translated line with their names, which is
 * announced politely to screen readers.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import type { ChatUser } from '../store/chat-user';

@Component({
  selector: 'channel-typing-indicator',
  template: '{{ text() }}',
  host: { 'data-qa': 'chat-typing', 'aria-live': 'polite' },
  styles: `
    :host {
      display: block;
      min-height: 16px;
      padding: 0 var(--space-4);
      color: var(--color-gray);
      font-size: var(--text-small);
      line-height: 16px;
    }
  `,
})
export class ChannelTypingIndicatorComponent {
  readonly users = input<readonly ChatUser[] | null>();
  readonly typingList = input<readonly string[] | null>();

  private readonly translation = inject(TranslationService);
  /**
   * A missing list keeps the last text, while an empty list clears it. After a list naming Ann,
   * null still shows Ann and [] shows nothing.
   */
  protected readonly text = linkedSignal<readonly string[] | null | undefined, string>({
    source: this.typingList,
    computation: (typing, previous) => (typing ? this.describe(typing) : (previous?.value ?? '')),
  });

  private describe(typing: readonly string[]): string {
    if (!typing.length) return '';
    // Identities without a matching user are left out: of ['a', 'b'] with only a known as Ann, the
    // names are "Ann".
    const names = typing.flatMap((identity) => {
      const user = this.users()?.find((one) => one.identity === identity);
      return user ? [user.friendlyName] : [];
    });
    return this.translation.translate('chat.typing', { names: names.join(', ') });
  }
}
