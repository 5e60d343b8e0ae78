import { Injectable, inject } from '@angular/core';
import { Draft } from '@app/core/base/draft';
import { UserScope } from '@app/core/state/user-scope';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import type { DetailsDraft } from './overview-fields';

/** The details of the open vehicle as they are being edited. Pages that lead away ask about it. */
@Injectable({ providedIn: 'root' })
export class OverviewDraft extends Draft<DetailsDraft> {
  private readonly unsent = new UnsentFields('inventory-overview', () => this.entered());

  constructor() {
    super({});
    inject(UserScope).onEnd(() => this.discard());
  }

  /** Answers whether something entered before the end of the session has come back. */
  resume(record: DetailsDraft): boolean {
    const typed = this.unsent.fitting(record);
    if (Object.keys(typed).length === 0) return false;
    this.open(record);
    this.set(typed);
    return true;
  }
}
