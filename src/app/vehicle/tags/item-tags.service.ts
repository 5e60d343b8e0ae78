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
    const send = () => this.changes.send(change, `${item_type}/${item_id}/${name}`);
    // Twice is the same as once.
    const outcome = await this.sender.send({ send, readBack: send });
    if (outcome.kind === 'taken') return null;
    this.notificationService.showError(textOfFailure(outcome, 'tags.saveFailed'));
    return name;
  }
}
