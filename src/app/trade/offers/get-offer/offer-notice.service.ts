import { DOCUMENT, Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ChatService } from '@app/people/chat/store/chat.service';
import type { NotificationHandle } from '@app/ui/notifications/notification-types';
import { NotificationClassName, NotificationType } from '@app/ui/notifications/notification-types';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';

export interface OfferNotice {
  text: string;
  /** Leads to a chat about the appraisal. Without it, or without the chat, there is no link. */
  linkText: string | null;
  appraisalId: number | null | undefined;
  showCloseButton?: boolean;
  /** The user has closed the notice, or taken the link. */
  onDone: () => void;
}

/**
 * Notices about the offer on the open appraisal. They stay until their owner closes them, but a
 * customer sees neither them nor the chat that they lead to.
 */
@Injectable({ providedIn: 'root' })
export class OfferNoticeService {
  private readonly chatService = inject(ChatService);
  private readonly document = inject(DOCUMENT);
  private readonly mode = inject(BrontideModeStateService);
  private readonly notificationService = inject(NotificationService);
  private readonly vexaService = inject(VexaService);

  private readonly standing = new Map<OfferNotice, NotificationHandle | null>();

  constructor() {
    this.mode.isConsumerMode$.subscribe(() => [...this.standing.keys()].forEach(this.draw));
  }

  show(notice: OfferNotice): OfferNotice {
    this.draw(notice);
    return notice;
  }

  close(notice: OfferNotice | null): void {
    if (!notice) return;
    this.notificationService.closeNotification(this.standing.get(notice));
    this.standing.delete(notice);
  }

  private readonly draw = (notice: OfferNotice): void => {
    this.close(notice);
    const isCustomerThere = !!this.mode.getState().isConsumerMode;
    this.standing.set(notice, isCustomerThere ? null : this.place(notice));
  };

  /** Null while the appraisal's page isn't shown. */
  private place({ text, linkText, appraisalId, showCloseButton, onDone }: OfferNotice) {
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
}
