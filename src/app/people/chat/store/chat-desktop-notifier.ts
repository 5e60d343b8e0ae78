import { Injectable, inject } from '@angular/core';
import { LanguageFiles } from '@app/core/translation/language-files';
import { TranslationService } from '@app/core/translation/translation.service';
import type { ChatMessage } from './chat-message';

const SHOWN_LENGTH = 35;

/** Tells of new messages outside the browser's window. */
@Injectable({ providedIn: 'root' })
export class ChatDesktopNotifier {
  private readonly translation = inject(TranslationService);
  private readonly texts = inject(LanguageFiles);

  /** A negative time leaves the notice open. */
  autoCloseTimeInSeconds = 4;

  /** Never fails: web views lack notices, or throw when one is made. */
  async notifyOfChannelMessage(message: ChatMessage): Promise<void> {
    try {
      if ((await Notification.requestPermission()) !== 'granted') return;
      // A message may come before the texts of this area, right after a login.
      await this.texts.loadAll();
      const title = this.translation.translate('chat.newMessage', { author: message.author });
      const notice = new Notification(title, {
        body: (message.body ?? '').slice(0, SHOWN_LENGTH),
      });
      if (this.autoCloseTimeInSeconds < 0) return;
      setTimeout(() => notice.close(), this.autoCloseTimeInSeconds * 1000);
    } catch {
      // The message itself stands in the chat.
    }
  }
}
