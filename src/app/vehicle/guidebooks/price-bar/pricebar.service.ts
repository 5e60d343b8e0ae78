import { Injectable } from '@angular/core';
import type { PricebarPrintValues } from '../items/print-values';
import type { PricebarItem } from './pricebar-item';
import { BehaviorSubject } from 'rxjs';

/** The price bar as it was last shown: its items, and under the position of each book its values. */
export interface PricebarPrintState {
  pricebarItems: PricebarItem[];
  [index: number]: PricebarPrintValues;
}

/** Hands the values of a price bar on to reports, which can't ask for them. */
@Injectable({ providedIn: 'root' })
export class PricebarService {
  readonly state$ = new BehaviorSubject<PricebarPrintState | null>(null);

  setState(state: PricebarPrintState | null): void {
    this.state$.next(state);
  }

  getState(): PricebarPrintState | null {
    return this.state$.value;
  }
}
