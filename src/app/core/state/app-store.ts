/*
 * Holds the flags that concern the whole application, all false at first, and writes changes
 * through `setState`. The check for the demo route also carries its result over to the body's
 * `demo` class.
 */
import { Injectable } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isOnDemoRoute } from '@app/core/utils/urls';

export interface AppState {
  isDemoRoute: boolean;
  isMaintenanceMode: boolean;
  /** A navigation is in progress. */
  isLoading: boolean;
}

export const AppState = {
  create: (partial: Partial<AppState> = {}): AppState => ({
    isDemoRoute: false,
    isMaintenanceMode: false,
    isLoading: false,
    ...partial,
  }),
};

/** The state of the application as a whole. */
@Injectable({ providedIn: 'root' })
export class AppStore extends BaseStore<AppState> {
  constructor() {
    super(AppState.create());
  }

  override init(): void {
    if (!this.didInit) super.init();
  }

  setIsMaintenanceMode(isMaintenanceMode: boolean): void {
    // An unchanged value ends here; the other setters write each time.
    if (isMaintenanceMode !== this.state.isMaintenanceMode) this.setState({ isMaintenanceMode });
  }

  checkForDemoRoute(): void {
    const isDemoRoute = isOnDemoRoute();
    this.setState({ isDemoRoute });
    // With the second argument the class is set or removed outright, so repeated checks don't flip
    // it.
    document.body.classList.toggle('demo', isDemoRoute);
  }

  setIsLoading(isLoading: boolean): void {
    this.setState({ isLoading });
  }
}
