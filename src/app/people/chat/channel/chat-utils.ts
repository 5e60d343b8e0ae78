/*
 * Builds the icon and the messages of the chat's assistant. Nothing is stored or sent here: each
 * call returns a new object, which the caller keeps and shows.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TextInput, TranslationService } from '@app/core/translation/translation.service';
import type { IconStyle } from '@app/ui/icons/icon-style';
import { ChatMessage } from '../store/chat-message';
import { ChatUser, ChatUserAttributes } from '../store/chat-user';

/** What the chat's assistant says. It stands in no conversation. */
@Injectable({ providedIn: 'root' })
export class ChatUtils {
  private readonly translation = inject(TranslationService);

  /**
   * The circle of 33px equals the default size of a channel icon's avatar.
   */
  getSupportBotIcon(): IconStyle {
    return {
      svgIcon: 'supportAgent',
      fontSize: 24,
      color: BrontideColor.Malibu,
      backgroundColor: BrontideColor.Aquahaze,
      isCircle: true,
      circleDiameter: '33px',
    };
  }

  /**
   * Translates the name and the body once, at creation, so a later change of language doesn't
   * reach an existing message.
   */
  createSupportBotMessage(isOnline: boolean, body: TextInput): ChatMessage {
    return ChatMessage.create({
      body: this.translation.translateInput(body),
      timestamp: new Date(),
      user: ChatUser.create({
        friendlyName: this.translation.translate('chat.supportBot.name'),
        attributes: ChatUserAttributes.create(),
        isOnline,
      }),
    });
  }
}
