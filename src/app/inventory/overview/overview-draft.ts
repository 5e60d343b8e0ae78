import { Injectable, inject, signal } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import { pick } from 'lodash-es';
import type { DetailsDraft, EditableField } from './overview-fields';

/** The details of the open vehicle as they are being edited. Pages that lead away ask about it. */
@Injectable({ providedIn: 'root' })
export class OverviewDraft extends FormDraft<DetailsDraft> {
  readonly isSaving = signal(false);

  constructor() {
    super({}, { name: 'inventory-overview' });
    inject(UserScope).onEnd(() => {
      this.discard();
      // A save that the end of the session has met hears of no outcome.
      this.isSaving.set(false);
    });
  }

  /** What is typed is held against what stood there before. */
  override follow(details: DetailsDraft): void {
    const typed = Object.keys(this.changes()) as EditableField[];
    super.follow({ ...details, ...pick(this.entered().before, typed) });
  }
}
