import { Injectable, inject } from '@angular/core';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { xor } from 'lodash-es';
import { type TaggedItem, TagsApi } from './tags.api';

/** By name, whether the item has the tag. */
export type SettledTags = Record<string, boolean>;

/** Sends each tag that was set or taken away by itself: others may change the rest meanwhile. */
@Injectable({ providedIn: 'root' })
export class ItemTagsService {
  private readonly api = inject(TagsApi);
  private readonly notificationService = inject(NotificationService);
  private readonly sender = inject(ChangeSender);
  private readonly changes = new ChangeQueue();
  /** The last change of each tag. */
  private readonly newest = new Map<string, () => Promise<unknown>>();

  constructor() {
    warnsBeforeClosing(() => this.changes.isBusy$.value);
  }

  /**
   * Answers which of the changed tags the item has by now. Those that were changed again since are
   * left out.
   */
  async save(
    item: TaggedItem,
    before: readonly string[],
    now: readonly string[],
  ): Promise<SettledTags> {
    const settled = await Promise.all(
      xor(now, before).map((name) => this.send(item, name, now.includes(name))),
    );
    return Object.assign({}, ...settled) as SettledTags;
  }

  private async send(item: TaggedItem, name: string, isSet: boolean): Promise<SettledTags> {
    const key = `${item.item_type}/${item.item_id}/${name}`;
    const change = () => (isSet ? this.api.tagItem(name, item) : this.api.untagItem(name, item));
    this.newest.set(key, change);
    const isNewest = () => this.newest.get(key) === change;
    const send = () => this.changes.send(change, key);
    // Twice is the same as once, unless the tag has been changed back meanwhile.
    const readBack = async () => (isNewest() ? send() : true);
    const outcome = await this.sender.send({ send, readBack });
    const isTaken = outcome.kind === 'taken';
    if (!isTaken) this.notificationService.showError(textOfFailure(outcome, 'tags.saveFailed'));
    return isNewest() ? { [name]: isTaken === isSet } : {};
  }
}
