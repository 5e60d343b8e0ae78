import { DOCUMENT, Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ChatService } from '@app/people/chat/store/chat.service';
import type { NotificationHandle } from '@app/ui/notifications/notification-types';
import { NotificationClassName, NotificationType } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';

export interface OfferNotice {
  text: string;
  /** Leads to a chat about the appraisal. Without it, or without the chat, there is no link. */
  linkText: string | null;
  appraisalId: number | null | undefined;
  showCloseButton?: boolean;
  /** The user has closed the notice, or taken the link. */
  onDone: () => void;
}

/** Notices about the offer on the open appraisal. They stay until their owner closes them. */
@Injectable({ providedIn: 'root' })
export class OfferNoticeService {
  private readonly chatService = inject(ChatService);
  private readonly document = inject(DOCUMENT);
  private readonly notificationService = inject(NotificationService);
  private readonly vexaService = inject(VexaService);

  /** Null while the appraisal's page isn't shown. */
  show({ text, linkText, appraisalId, showCloseButton, onDone }: OfferNotice) {
    const targetElement = this.document.querySelector('appraisal');
    if (!targetElement?.querySelector('notification-outlet')) return null;
    const hasChat = !!this.vexaService.user?.profile.settings.enable_chat;
    return this.notificationService.showFromInput({
      type: NotificationType.ERROR,
      text,
      options: {
        targetElement,
        showIcon: true,
        showCloseButton,
        className: showCloseButton ? undefined : NotificationClassName.InPage,
        onClose: onDone,
        linkText: (hasChat && linkText) || undefined,
        linkHandler: () => {
          void this.chatService.startChat(appraisalId);
          onDone();
        },
      },
    });
  }

  close(notice: NotificationHandle | null): void {
    this.notificationService.closeNotification(notice);
  }
}
