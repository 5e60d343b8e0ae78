import { Injectable } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import { keysPrice } from '../pricing/section-prices';
import { SectionStore } from './section-store';

type KeyCount = Exclude<Appraisal['keyfobb'], undefined>;

export interface KeysState {
  adjustments: Record<string, number> | null;
  /** Null while nobody has stated how many there are. */
  value: KeyCount;
  price: number;
}

@Injectable({ providedIn: 'root' })
export class KeysStateService extends SectionStore<KeysState> {
  constructor() {
    super({ adjustments: null, value: null, price: 0 });
  }

  resetForAppraisalChange(
    adjustments: Record<string, number> | null | undefined,
    { keyfobb = null }: Appraisal,
  ): void {
    this.setState({
      adjustments: adjustments ?? null,
      value: keyfobb,
      price: keysPrice(keyfobb, adjustments),
    });
  }

  setValue(value: KeyCount): void {
    this.appraisalStore.setPartialAppraisal({ keyfobb: value });
    this.setState({ value, price: keysPrice(value, this.state.adjustments) });
    this.appraisalStore.saveAppraisalDebounced();
  }
}
