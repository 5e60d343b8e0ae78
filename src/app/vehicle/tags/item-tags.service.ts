import { Injectable, inject } from '@angular/core';
import { ChangeQueue } from '@app/core/session/http/change-queue';
import { ChangeSender } from '@app/core/session/http/change-sender';
import { textOfFailure } from '@app/core/session/http/outcome';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { xor } from 'lodash-es';
import { type TaggedItem, TagsApi } from './tags.api';

/** By name, whether the item has the tag. */
export type SettledTags = Record<string, boolean>;

interface TagChange {
  item: TaggedItem;
  name: string;
  isSet: boolean;
}

/** Sends each tag that was set or taken away by itself: others may change the rest meanwhile. */
@Injectable({ providedIn: 'root' })
export class ItemTagsService {
  private readonly api = inject(TagsApi);
  private readonly notificationService = inject(NotificationService);
  private readonly sender = inject(ChangeSender);
  private readonly changes = new ChangeQueue();
  /** The last change of each tag, until it is answered. */
  private readonly newest = new Map<string, TagChange>();

  constructor() {
    warnsBeforeClosing(() => this.newest.size > 0);
    const scope = inject(UserScope);
    const unsent = inject(UnsentChanges);
    scope.beforeEnd(() => unsent.keep('tags', [...this.newest.values()]));
    scope.onEnd(() => this.newest.clear());
    inject(VexaService).onLogin$.subscribe(() => {
      for (const change of unsent.take<TagChange[]>('tags') ?? []) void this.send(change);
    });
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
      xor(now, before).map((name) => this.send({ item, name, isSet: now.includes(name) })),
    );
    return Object.assign({}, ...settled) as SettledTags;
  }

  private async send(change: TagChange): Promise<SettledTags> {
    const { item, name, isSet } = change;
    const key = `${item.item_type}/${item.item_id}/${name}`;
    this.newest.set(key, change);
    const isNewest = () => this.newest.get(key) === change;
    const call = () => (isSet ? this.api.tagItem(name, item) : this.api.untagItem(name, item));
    const send = () => this.changes.send(call, key);
    // Twice is the same as once, unless the tag has been changed back meanwhile.
    const readBack = async () => (isNewest() ? send() : true);
    const outcome = await this.sender.send({ send, readBack });
    const isTaken = outcome.kind === 'taken';
    if (!isTaken) this.notificationService.showError(textOfFailure(outcome, 'tags.saveFailed'));
    if (!isNewest()) return {};
    this.newest.delete(key);
    return { [name]: isTaken === isSet };
  }
}
