import { Injectable } from '@angular/core';
import { ORIGINAL_OWNER } from '../model/disclosure-keys';
import type { Flag } from '../model/appraisal';
import { withDisclosureValue } from '../model/disclosures';
import type { OriginalOwnerAmounts } from '../model/vehicle';
import { ownerPrice } from '../pricing/section-prices';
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
    super({ adjustments: null, value: null, price: 0 });
  }

  setAdjustments(
    adjustments: OriginalOwnerAmounts | null | undefined,
    value: Flag | null | undefined,
  ): void {
    this.setState({
      adjustments: adjustments ?? null,
      value: value ?? null,
      price: ownerPrice(value, adjustments),
    });
  }

  /** The panel saves. */
  setValue(value: Flag | null): void {
    this.setState({ value, price: ownerPrice(value, this.state.adjustments) });
    const appraisal = this.appraisalStore.getAppraisal();
    this.appraisalStore.setAppraisal(
      withDisclosureValue(appraisal, 'hasDisclosuresAdj2', ORIGINAL_OWNER, value),
    );
  }
}
