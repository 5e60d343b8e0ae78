/*
 * Reads the dealership's tags and sends changes to the tags of one item, as promises over the
 * session's HTTP service. The public methods that take arguments first check that none is missing
 * and only then send. Tag records that come back get their display settings through TagUtils,
 * while replies to posts are passed on as they are.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { firstValueFrom } from 'rxjs';
import { Tag, TagChoice, TagItemType, TagRecord } from './tag';
import { TagUtils } from './tag-utils';

export interface TaggedItem {
  item_type: TagItemType;
  item_id: string | number;
}

export interface ItemTags extends TaggedItem {
  /** All tags of the item; an empty list takes them away. */
  tags: string[];
}

const TAGS = 'api/tagging/tags/';

/** The tags of the user's dealership and what they are attached to. */
@Injectable({ providedIn: 'root' })
export class TagsApi {
  private readonly brontide = inject(BrontideService);

  async fetchTags(): Promise<Tag[]> {
    const tags = await firstValueFrom(
      this.brontide.getJson<TagRecord[] | null>({ endpoint: TAGS }),
    );
    // A null reply counts as no tags, so callers get an array.
    return (tags ?? []).map((tag) => TagUtils.extendTag(tag));
  }

  async fetchTagChoices(): Promise<TagChoice[]> {
    return TagUtils.toTagChoices(await this.fetchTags());
  }

  async fetchTag(name: string): Promise<Tag> {
    await requireAll({ name });
    const endpoint = TAGS + encodeURIComponent(name);
    return TagUtils.extendTag(await firstValueFrom(this.brontide.getJson<TagRecord>({ endpoint })));
  }

  async setTags(payload: ItemTags): Promise<unknown> {
    // Checked by itself first: taking a null payload apart on the next line would throw a
    // TypeError.
    await requireAll({ payload });
    const { item_id, item_type, tags } = payload;
    await requireAll({ item_id, item_type, tags });
    return this.post(`${TAGS}tag_item/`, payload);
  }

  async tagItem(name: string, item: TaggedItem): Promise<unknown> {
    // The optional reads let a missing item end in the same kind of refusal, not in a TypeError.
    await requireAll({ name, item_id: item?.item_id, item_type: item?.item_type });
    return this.post(`${TAGS}${encodeURIComponent(name)}/tag_item/`, item);
  }

  async untagItem(name: string, item: TaggedItem): Promise<unknown> {
    await requireAll({ name, item_id: item?.item_id, item_type: item?.item_type });
    return this.post(`${TAGS}${encodeURIComponent(name)}/untag_item/`, item);
  }

  private post(endpoint: string, body: object): Promise<unknown> {
    return firstValueFrom(this.brontide.postJson({ endpoint, body }));
  }
}

/** Refuses with the first value that is missing, before anything is sent. */
function requireAll(values: Record<string, unknown>): Promise<void> {
  // Any falsy value counts as missing: an item_id of 0 or an empty name is refused, while an empty
  // tags array passes. Keys are checked in the order the caller wrote them, which decides the one
  // that is reported.
  const missing = Object.keys(values).find((name) => !values[name]);
  return missing ? Promise.reject(`${missing} is required`) : Promise.resolve();
}
