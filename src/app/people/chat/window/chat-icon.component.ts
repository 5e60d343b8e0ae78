/*
 * Shows the button that opens and closes the chat, with the number of unread messages on it. Its
 * look follows the store's `isMinimized`, so the icon also changes when something else closes the
 * window. Position and size come from the chat service as a stream, since they are not fixed in
 * the styles.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dropSecondPress } from '@app/ui/hold-press';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { ChatService } from '../store/chat.service';
import { ChatStore } from '../store/chat.store';

/** The round button in the corner of every page. */
@Component({
  selector: 'chat-icon',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      data-qa="chat-icon"
      [style.bottom]="position()?.bottom"
      [style.right]="position()?.right"
      [style.width]="position()?.size"
      [class.open]="!isMinimized()"
      [attr.aria-expanded]="!isMinimized()"
      [attr.aria-label]="
        ('chat.icon.label' | translate) + (unreadCount() ? ' ' + unreadCount() : '')
      "
      (click)="toggle()"
    >
      @if (isMinimized()) {
        <bront-icon name="chat" [fontSizePx]="24" />
      } @else {
        <bront-icon name="close" data-qa="chat-icon-clear" [fontSizePx]="24" />
      }
      @if (unreadCount() > 0) {
        <span data-qa="chat-icon-unread">{{ unreadCount() }}</span>
      }
    </button>
  `,
  styleUrl: './chat-icon.component.scss',
})
export class ChatIconComponent {
  private readonly chatService = inject(ChatService);
  private readonly store = inject(ChatStore);
  private readonly modals = inject(BrontideModalsService);

  /**
   * Undefined until the first position arrives, hence the `?.` in the template; until then the
   * stylesheet alone places the button.
   */
  protected readonly position = toSignal(this.chatService.iconPosition$);
  protected readonly isMinimized = this.store.selectSignal((state) => state.isMinimized);
  /**
   * Starting at 0 gives the template a number from the first drawing, so no badge and no count in
   * the label appear before the real value.
   */
  protected readonly unreadCount = toSignal(this.store.unreadMessageCount$, { initialValue: 0 });

  protected toggle(): void {
    // Whoever opens it by a double click wants it open.
    dropSecondPress();
    // The press is not stored here: the icon and `aria-expanded` turn only when the store's
    // `isMinimized` does.
    this.chatService.toggleMinimized();
    this.modals.setOne('chatModal', { visible: true });
  }
}
