import { inject, type Provider, type Type } from '@angular/core';
import type { UrlMatcher } from '@angular/router';
import { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import type { RecordBrowserStore } from './record-browser.store';

type Store = Pick<
  RecordBrowserStore<never, never>,
  'hasUnsavedChanges' | 'isBeingSaved' | 'endEditing'
>;

/** What `RecordBrowserGuard` asks about before the page is left. */
export function provideUnsavedRecord(store: Type<Store>): Provider {
  const useFactory = (): UnsavedWork => {
    const records = inject(store);
    return {
      isPending: () => records.hasUnsavedChanges(),
      isSaving: () => records.isBeingSaved(),
      forget: () => records.endEditing(),
    };
  };
  return { provide: UnsavedWork, useFactory };
}

/** One route for the list and for each of its records: the page stays when a record is chosen. */
export function matchRecords(list: string, idParam: string): UrlMatcher {
  return (segments) => {
    const [first, id] = segments;
    if (first?.path !== list || segments.length > 2) return null;
    return { consumed: segments, posParams: { ...(id && { [idParam]: id }) } };
  };
}
