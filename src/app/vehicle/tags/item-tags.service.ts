import { Injectable, inject } from '@angular/core';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { difference } from 'lodash-es';
import { type TaggedItem, TagsApi } from './tags.api';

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

  /** Answers which tags are still as they were. */
  async save(
    item: TaggedItem,
    before: readonly string[],
    now: readonly string[],
  ): Promise<string[]> {
    const isKept = await Promise.all([
      ...difference(now, before).map((name) =>
        this.send(item, name, () => this.api.tagItem(name, item)),
      ),
      ...difference(before, now).map((name) =>
        this.send(item, name, () => this.api.untagItem(name, item)),
      ),
    ]);
    return isKept.flatMap((name) => name ?? []);
  }

  private async send(
    { item_type, item_id }: TaggedItem,
    name: string,
    change: () => Promise<unknown>,
  ): Promise<string | null> {
    const key = `${item_type}/${item_id}/${name}`;
    this.newest.set(key, change);
    const send = () => this.changes.send(change, key);
    // Twice is the same as once, unless the tag has been changed back meanwhile.
    const readBack = async () => (this.newest.get(key) === change ? send() : true);
    const outcome = await this.sender.send({ send, readBack });
    if (outcome.kind === 'taken') return null;
    this.notificationService.showError(textOfFailure(outcome, 'tags.saveFailed'));
    return name;
  }
}
