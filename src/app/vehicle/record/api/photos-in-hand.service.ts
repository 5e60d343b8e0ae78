import { Injectable, inject, signal } from '@angular/core';
import { UnsentChanges } from '@app/core/state/unsent-changes';
import { UserScope } from '@app/core/state/user-scope';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type { UploadReady } from '@app/ui/inputs/file-uploader.component';
import { type Observable, filter, finalize, noop } from 'rxjs';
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

  constructor() {
    warnsBeforeClosing(() => this.underWay.size > 0 || this.failed().size > 0);
    const scope = inject(UserScope);
    const unsent = inject(UnsentChanges);
    scope.beforeEnd(() => {
      const failed = this.failed();
      unsent.keep('photos', [() => this.failed.set(failed), ...this.underWay]);
    });
    scope.onEnd(() => {
      this.underWay.clear();
      this.failed.set(new Map());
    });
    scope.userScope$.pipe(filter(Boolean)).subscribe(() => {
      // Files outlast no reload.
      const kept = unsent.take<unknown[]>('photos')?.filter((one) => typeof one === 'function');
      for (const takeUp of kept ?? []) takeUp();
    });
  }

  /** `takeUp` is called at the user's next login when the session ends first. */
  follow<T>(upload$: Observable<T>, takeUp: () => void = noop): Observable<T> {
    const entry = () => takeUp();
    this.underWay.add(entry);
    return upload$.pipe(finalize(() => this.underWay.delete(entry)));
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
