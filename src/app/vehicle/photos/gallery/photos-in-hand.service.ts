import { Injectable, inject, signal } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import type { UploadReady } from '@app/ui/inputs/file-uploader.component';
import type { OwnerId } from '@app/vehicle/record/api/photos-on-their-way';
import { type Observable, finalize } from 'rxjs';

export interface FailedUpload extends UploadReady {
  /** What to say of it. */
  failure: string;
}

/**
 * Photos that the back end doesn't have yet, whether or not their gallery is still open: what a
 * phone's camera took for it is nowhere else.
 */
@Injectable({ providedIn: 'root' })
export class PhotosInHandService {
  private readonly failed = signal<ReadonlyMap<OwnerId, readonly FailedUpload[]>>(new Map());
  private underWay = 0;

  constructor() {
    warnsBeforeClosing(() => this.underWay > 0 || this.failed().size > 0);
    inject(UserScope).onEnd(() => {
      this.underWay = 0;
      this.failed.set(new Map());
    });
  }

  follow<T>(upload$: Observable<T>): Observable<T> {
    this.underWay += 1;
    return upload$.pipe(finalize(() => (this.underWay -= 1)));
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
