import { Injectable, inject } from '@angular/core';
import { UserScope } from '@app/core/state/user-scope';
import type { VAutoNoteType, VAutoPriceType } from './vauto-choices';

export interface VautoEntries {
  priceType: VAutoPriceType;
  price: number | null;
  noteType: VAutoNoteType;
  notes: string;
  /** Entered while the customer looked on: he may see it again. */
  isForCustomer: boolean;
}

/** What was entered for vAuto, by appraisal, until it is sent or called off. */
@Injectable({ providedIn: 'root' })
export class VautoEntriesService {
  private readonly kept = new Map<number, VautoEntries>();

  constructor() {
    inject(UserScope).onEnd(() => this.kept.clear());
  }

  find(appraisalId: number | null | undefined): VautoEntries | undefined {
    return this.kept.get(appraisalId ?? 0);
  }

  keep(appraisalId: number | null | undefined, entries: VautoEntries): void {
    this.kept.set(appraisalId ?? 0, entries);
  }

  drop(appraisalId: number | null | undefined): void {
    this.kept.delete(appraisalId ?? 0);
  }
}
