import { Injectable, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import { FormDraft } from '@app/ui/forms/base/unsent-fields';
import type { DetailsDraft } from './overview-fields';

/** The details of the open vehicle as they are being edited. Pages that lead away ask about it. */
@Injectable({ providedIn: 'root' })
export class OverviewDraft extends FormDraft<DetailsDraft> {
  constructor() {
    super({}, { name: 'inventory-overview' });
    inject(UserScope).onEnd(() => this.discard());
  }
}
