/*
 * Shows the number of keys and what it does to the price, worked out from the appraisal's count
 * and the vehicle's table whenever either changes.
 */
import { Injectable } from '@angular/core';
import type { Appraisal } from '../model/appraisal';
import { keysPrice } from '../pricing/section-prices';
import { SectionStore } from './section-store';

/**
 * Without undefined, because a count that the appraisal lacks is described as null.
 */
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
    super(
      { adjustments: null, value: null, price: 0 },
      ({ keyfobb: value = null }, { keyfobb_adjustments: adjustments = null }) => ({
        adjustments,
        value,
        price: keysPrice(value, adjustments),
      }),
    );
  }

  setValue(keyfobb: KeyCount): void {
    this.save({ keyfobb });
  }
}
