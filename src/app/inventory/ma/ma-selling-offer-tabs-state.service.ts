/*
 * Keeps the selected tab of a selling offer in one app-wide store, so that the tab strip and the
 * views that depend on it share a single choice. The store starts on the overview.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';

export const MaSellingOfferTabs = { OVERVIEW: 1, CONDITION_REPORT: 2 } as const;
export type MaSellingOfferTabs = (typeof MaSellingOfferTabs)[keyof typeof MaSellingOfferTabs];

export interface MaSellingOfferTabsState {
  selectedTab: MaSellingOfferTabs;
}

export const MaSellingOfferTabsState = {
  // Values passed in override the default, so calling it with nothing gives the overview tab.
  create: (partial: Partial<MaSellingOfferTabsState> = {}): MaSellingOfferTabsState => ({
    selectedTab: MaSellingOfferTabs.OVERVIEW,
    ...partial,
  }),
};

/** Which side of a selling offer is shown. */
@Injectable({ providedIn: 'root' })
export class MaSellingOfferTabsStateService extends BaseStore<MaSellingOfferTabsState> {
  constructor() {
    super(MaSellingOfferTabsState.create());
    // The service lives as long as the app, so without this the next user would start on the tab
    // the last one left.
    inject(UserScope).onEnd(() => this.reset());
  }

  setSelectedTab(selectedTab: MaSellingOfferTabs): void {
    this.setState({ selectedTab });
  }

  reset(): void {
    this.setState(MaSellingOfferTabsState.create({}));
  }
}
