import { Injectable } from '@angular/core';
import { Draft } from '@app/core/base/draft';
import type { DetailsDraft } from './overview-fields';

/** The details of the open vehicle as they are being edited. Pages that lead away ask about it. */
@Injectable({ providedIn: 'root' })
export class OverviewDraft extends Draft<DetailsDraft> {
  constructor() {
    super({});
  }
}
