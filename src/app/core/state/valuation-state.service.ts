/*
 * Holds one flag that says whether the valuation pages show their navigation and header. It starts
 * as true; a caller sets it directly or hands over a page address from which it is derived.
 */
import { Injectable } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';

export interface ValuationState {
  /** The valuation pages show their sub-page navigation and vehicle header. */
  navElementsVisible: boolean;
}

export const ValuationState = {
  create: (partial: Partial<ValuationState> = {}): ValuationState => ({
    navElementsVisible: true,
    ...partial,
  }),
};

@Injectable({ providedIn: 'root' })
export class ValuationStateService extends BaseStore<ValuationState> {
  constructor() {
    super(ValuationState.create());
  }

  showNavAndHeader(navElementsVisible: boolean): void {
    this.setState({ navElementsVisible });
  }

  /** The photo gallery needs the whole page. */
  evaluateElementVisibility(address: string | null | undefined): void {
    // Without an address the flag stays as it was; an address such as 'cars/7/gallery' turns it to
    // false.
    if (!address) return;
    const isVisible = !address.includes('gallery');
    if (isVisible !== this.state.navElementsVisible) this.showNavAndHeader(isVisible);
  }
}
