/*
 * Keeps whether the dealer's block is folded, in a signal-readable state and in localStorage. The
 * stored choice is read once at construction; toggle and expand both go through store, which
 * writes the two together.
 */
import { Injectable } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isMobileWidth } from '@app/core/platform/device-tests';

const STORAGE_KEY = 'dealer-info';

export interface DealerInfoState {
  collapsed: boolean;
}

/** Whether the dealer's block is folded. Small screens start with it folded. */
@Injectable({ providedIn: 'root' })
export class DealerInfoStateService extends BaseStore<DealerInfoState> {
  constructor() {
    super({ collapsed: readCollapsed() });
  }

  toggle(): void {
    this.store(!this.state.collapsed);
  }

  expand(): void {
    this.store(false);
  }

  private store(collapsed: boolean): void {
    localStorage.setItem(STORAGE_KEY, JSON.stringify(collapsed));
    this.setState({ collapsed });
  }
}

function readCollapsed(): boolean {
  const stored = localStorage.getItem(STORAGE_KEY);
  // Both "true" and "false" are non-empty strings, so a stored choice to unfold wins even on a
  // narrow screen.
  return stored ? stored === 'true' : isMobileWidth();
}
