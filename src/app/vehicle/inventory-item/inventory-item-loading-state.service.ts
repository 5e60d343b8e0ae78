import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { type LoadingBarHandle, LoadingBarService } from '@app/ui/display/loading-bar.service';

export interface InventoryItemLoadingState {
  isLoading: boolean;
  hasLoaded: boolean;
  hasLoadError: boolean;
}

export const InventoryItemLoadingState = {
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
  private readonly loadingBar = inject(LoadingBarService);

  private runningBar?: LoadingBarHandle;

  constructor() {
    super(InventoryItemLoadingState.create());
  }

  loadStart(): void {
    // Of a load that was overtaken nobody tells the end.
    this.runningBar?.complete();
    this.runningBar = this.loadingBar.start();
    this.setState(InventoryItemLoadingState.create({ isLoading: true }));
  }

  loadComplete(): void {
    this.runningBar?.complete();
    this.setState(InventoryItemLoadingState.create({ hasLoaded: true }));
  }

  loadError(): void {
    this.runningBar?.complete();
    this.setState(InventoryItemLoadingState.create({ hasLoadError: true }));
  }

  reset(): void {
    this.setState(InventoryItemLoadingState.create());
  }
}
