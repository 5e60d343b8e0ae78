import { Injectable, inject, signal } from '@angular/core';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type { UploadReady } from '@app/ui/inputs/file-uploader.component';
import { BehaviorSubject, type Observable, filter, finalize, noop, switchMap, take } from 'rxjs';
import type { OwnerId } from './photos-on-their-way';

export interface FailedUpload extends UploadReady {
  /** What to say of it. */
  failure: string;
}

type FailedUploads = ReadonlyMap<OwnerId, readonly FailedUpload[]>;

/**
 * Photos that the back end doesn't have yet, whether or not the page that took them is still open: what
 * a phone's camera took for it is nowhere else.
 */
@Injectable({ providedIn: 'root' })
export class PhotosInHandService {
  private readonly failed = signal<FailedUploads>(new Map());
  private readonly underWay = new Set<() => void>();
  /** Like those under way, but the browser sends them also once the page is closed. */
  private readonly changes = new Set<() => void>();

  constructor() {
    warnsBeforeClosing(() => this.underWay.size > 0 || this.failed().size > 0);
    const scope = inject(UserScope);
    const unsent = inject(UnsentChanges);
    scope.beforeEnd(() => {
      const failed = this.failed();
      unsent.keep('photos', [() => this.failed.set(failed), ...this.underWay, ...this.changes]);
    });
    scope.onEnd(() => {
      this.underWay.clear();
      this.changes.clear();
      this.failed.set(new Map());
    });
    scope.userScope$.pipe(filter(Boolean)).subscribe(() => {
      // Files outlast no reload.
      const kept = unsent.take<unknown[]>('photos')?.filter((one) => typeof one === 'function');
      for (const takeUp of kept ?? []) takeUp();
    });
  }

  /** `takeUp` is called at the user's next login when the session ends first. */
  follow<T>(
    upload$: Observable<T>,
    takeUp: () => void = noop,
    entries = this.underWay,
  ): Observable<T> {
    const entry = () => takeUp();
    entries.add(entry);
    return upload$.pipe(finalize(() => entries.delete(entry)));
  }

  /** A change of a photo, made once more after such a login: right after it, when the user is there. */
  followChange<T>(change$: Observable<T>): Observable<T> {
    const asked$ = new BehaviorSubject<void>(undefined);
    const again = () => queueMicrotask(() => asked$.next());
    const answer$ = asked$.pipe(switchMap(() => this.follow(change$, again, this.changes)));
    return answer$.pipe(take(1));
  }

  failedOf(owner: OwnerId): readonly FailedUpload[] {
    return this.failed().get(owner) ?? [];
  }

  keep(owner: OwnerId, file: FailedUpload): void {
    const files = [...this.failedOf(owner), file];
    this.failed.update((all) => new Map(all).set(owner, files));
  }

  /** To be sent again. */
  take(owner: OwnerId): readonly UploadReady[] {
    const files = this.failedOf(owner);
    this.failed.update((all) => new Map([...all].filter(([other]) => other !== owner)));
    return files;
  }
}
