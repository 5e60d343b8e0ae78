import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { logAndReject } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { Tag, TagChoice } from './tag';
import { TagUtils } from './tag-utils';
import { TagsApi } from './tags.api';

export class TagsState {
  choices: TagChoice[] = [];
  tags: Tag[] = [];
  isLoading = false;

  static create(partial: Partial<TagsState> = {}): TagsState {
    return Object.assign(new TagsState(), partial);
  }
}

/** The tags of the user's dealership, loaded once for all lists and pages. */
@Injectable({ providedIn: 'root' })
export class TagStore extends BaseStore<TagsState> {
  private readonly api = inject(TagsApi);

  /** For templates. One for all: every row of a list shows tags. */
  readonly view = this.selectSignal((state) => state);
  private loading: Promise<void> | null = null;

  constructor() {
    super(TagsState.create());
    inject(UserScope).onEnd(() => {
      this.loading = null;
      this.resetForNewUser();
    });
  }

  /** An empty list counts as not loaded: the next one who needs tags asks again. */
  fetchTags(): Promise<void> {
    if (this.state.choices.length) return Promise.resolve();
    this.loading ??= this.load();
    return this.loading;
  }

  async buildTagsByNames(names?: readonly string[] | null): Promise<Tag[]> {
    if (!names?.length) return [];
    await this.fetchTags();
    return this.state.tags.filter(({ name }) => name !== null && names.includes(name));
  }

  private async load(): Promise<void> {
    this.setState({ isLoading: true });
    try {
      const tags = await this.api.fetchTags();
      this.loading = null;
      this.setState({ tags, choices: TagUtils.toTagChoices(tags), isLoading: false });
    } catch (error) {
      this.loading = null;
      this.setState({ isLoading: false });
      await logAndReject({ error, message: 'Failed to fetch tags' });
    }
  }
}
