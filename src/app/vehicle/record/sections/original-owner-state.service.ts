/*
 * Shows whether the seller is the first owner and what that does to the price. The answer has no
 * field of its own in the section's setter: it is written among the appraisal's disclosures, and
 * value and price are then read back from the record.
 */
import { Injectable } from '@angular/core';
import { ORIGINAL_OWNER } from '../model/disclosure-keys';
import type { Flag } from '../model/appraisal';
import { withDisclosures } from '../model/disclosures';
import type { OriginalOwnerAmounts } from '../model/vehicle';
import { isFirstOwner, ownerPrice } from '../pricing/section-prices';
import { SectionStore } from './section-store';

export interface OriginalOwnerState {
  adjustments: OriginalOwnerAmounts | null;
  /** 1: the seller is the first owner; null while nobody has said. */
  value: Flag | null;
  price: number;
}

@Injectable({ providedIn: 'root' })
export class OriginalOwnerStateService extends SectionStore<OriginalOwnerState> {
  constructor() {
    super({ adjustments: null, value: null, price: 0 }, (appraisal, { conditionadj }) => {
      const value = isFirstOwner(appraisal) ?? null;
      const adjustments = conditionadj?.origOwner ?? null;
      return { adjustments, value, price: ownerPrice(value, adjustments) };
    });
  }

  setAdjustments(..._owner: unknown[]): void {
    // The arguments aren't used, as the amounts are read from the record.
    this.resetForAppraisalChange();
  }

  /** The panel saves. */
  setValue(value: Flag | null): void {
    const appraisal = this.appraisalStore.getAppraisal();
    // Changes the record without asking for a save.
    this.change(withDisclosures(appraisal, 'hasDisclosuresAdj2', { [ORIGINAL_OWNER]: { value } }));
  }
}
