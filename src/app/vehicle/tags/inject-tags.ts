import { Signal, inject } from '@angular/core';
import { TagStore, TagsState } from './tag.store';

/** The dealership's tags for a component; the first one that needs them has them loaded. */
export function injectTags(): Signal<TagsState> {
  const store = inject(TagStore);
  // The store logs a failure; the lists stay empty.
  store.fetchTags().catch(() => undefined);
  return store.view;
}
