/*
 * Keeps the loading progress as three flags and moves the loading bar along with them. Each change
 * builds a fresh state from all flags off, so these methods leave at most one set. A `loadStart`
 * needs a `loadComplete` or a `loadError` after it, as these finish the bar.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/shell/base/base-store';
import { ProgressService } from '@app/shell/state/progress';

export interface InventoryItemLoadingState {
  isLoading: boolean;
  hasLoaded: boolean;
  hasLoadError: boolean;
}

export const InventoryItemLoadingState = {
  // The partial comes last and wins over the defaults: `{ isLoading: true }` gives true, false,
  // false.
  create: (partial: Partial<InventoryItemLoadingState> = {}): InventoryItemLoadingState => ({
    isLoading: false,
    hasLoaded: false,
    hasLoadError: false,
    ...partial,
  }),
};

/** How far the page of an inventory vehicle has come, shown by the bar at the top too. */
@Injectable({ providedIn: 'root' })
export class InventoryItemLoadingStateService extends BaseStore<InventoryItemLoadingState> {
  private readonly loadingBar = inject(ProgressService);

  constructor() {
    super(InventoryItemLoadingState.create());
  }

  loadStart(): void {
    this.loadingBar.start();
    this.setState(InventoryItemLoadingState.create({ isLoading: true }));
  }

  loadComplete(): void {
    this.loadingBar.complete();
    this.setState(InventoryItemLoadingState.create({ hasLoaded: true }));
  }

  loadError(): void {
    this.loadingBar.complete();
    this.setState(InventoryItemLoadingState.create({ hasLoadError: true }));
  }

  /**
   * Clears the flags only and does not touch the bar.
   */
  reset(): void {
    this.setState(InventoryItemLoadingState.create());
  }
}
