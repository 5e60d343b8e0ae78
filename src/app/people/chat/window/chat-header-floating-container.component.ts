/*
 * Lifts the conversation about the appraisal on the page out of the list and shows it in a box
 * under a short notice. It reuses the list's row, and draws nothing while the store has no host
 * channel. The list view leaves out the sid the store names as floating, so that one is not shown
 * twice.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ChatStore } from '../store/chat.store';
import { ChannelListItemComponent } from './channel-list-item.component';

/** The conversation about the page's appraisal, above all others. */
@Component({
  selector: 'chat-header-floating-container',
  imports: [ChannelListItemComponent, TranslatePipe],
  template: `
    @if (channel(); as channel) {
      <div data-qa="chat-listViewHeader-chatForVehicleExists">
        {{ 'chat.listViewHeader.chatForVehicleExists' | translate }}
      </div>
      <channel-list-item hideBorder [channel]="channel" [clickDisabled]="isDisabled()" />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      width: 335px;
      border-radius: 4px;
      background: var(--color-white);
      box-shadow: var(--shadow-popup);
      color: var(--color-blue-stone);
    }

    div {
      padding: var(--space-1) var(--space-3);
      background: var(--color-tropical-blue);
      font-size: var(--text-small);
      text-align: center;
    }

    @media (max-width: 767px), (max-height: 479px) {
      :host {
        width: 100%;
      }
    }
  `,
})
export class ChatHeaderFloatingContainerComponent {
  private readonly store = inject(ChatStore);

  protected readonly channel = this.store.hostChannel;
  /**
   * Undefined while there is no display configuration; the row's `clickDisabled` transform takes
   * that value too.
   */
  protected readonly isDisabled = this.store.selectSignal(
    ({ displayConfig }) => displayConfig?.continueChatButtonDisabled,
  );
}
