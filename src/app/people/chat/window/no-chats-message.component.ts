/*
 * Fills an empty conversation list with an icon, a title and a description, all centered. A single
 * flag chooses between the wording for archived and for active conversations.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

@Component({
  selector: 'no-chats-message',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <bront-icon name="people" [fontSizePx]="38" [color]="BrontideColor.Glacier" />
    <strong>{{ texts() + '.title' | translate }}</strong>
    <span>{{ texts() + '.description' | translate }}</span>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
      align-items: center;
      justify-content: center;
      height: 100%;
      padding: var(--space-6) var(--space-10);
      color: var(--color-dark-grey);
      text-align: center;
    }

    strong {
      color: var(--color-blue-stone);
      font-size: var(--text-title);
    }
  `,
})
export class NoChatsMessageComponent {
  readonly isArchivedList = input(false, { transform: flag });

  protected readonly BrontideColor = BrontideColor;
  /**
   * Gives the common start of two translation keys, to which the template adds the ending: for the
   * archived list 'chat.noChats.archived' becomes 'chat.noChats.archived.title' and
   * 'chat.noChats.archived.description'. Both keys must exist for each list.
   */
  protected readonly texts = computed(
    () => `chat.noChats.${this.isArchivedList() ? 'archived' : 'active'}`,
  );
}
