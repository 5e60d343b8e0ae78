import { Injectable, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ItemTags, TagsApi } from './tags.api';

/** Saves the tags of vehicles one request at a time, so that the last choice is the one that stays. */
@Injectable({ providedIn: 'root' })
export class ItemTagsService {
  private readonly api = inject(TagsApi);
  private readonly notificationService = inject(NotificationService);

  /** The newest choice for each item that still has to be sent. */
  private readonly waiting = new Map<string, ItemTags>();
  private isSending = false;

  constructor() {
    inject(UserScope).onEnd(() => this.waiting.clear());
    warnsBeforeClosing(() => this.isSending);
  }

  save(itemTags: ItemTags): void {
    this.waiting.set(keyOf(itemTags), itemTags);
    if (!this.isSending) void this.sendAll();
  }

  private async sendAll(): Promise<void> {
    this.isSending = true;
    for (const [key, itemTags] of this.waiting) {
      this.waiting.delete(key);
      try {
        await this.api.setTags(itemTags);
      } catch {
        // A newer choice takes its place and holds all tags anyway.
        if (!this.waiting.has(key)) this.notificationService.showError('tags.saveFailed');
      }
    }
    this.isSending = false;
  }
}

function keyOf({ item_type, item_id }: ItemTags): string {
  return `${item_type}/${item_id}`;
}
