/*
 * Holds the open section and the selected list in one state. Choosing a list sets both in a single
 * update, while opening the rules engine changes only the section, so selectedListId still names
 * the last list. When the user scope ends, the store is reset for the next user.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import { UserScope } from '@app/core/state/user-scope';
import { MarketplaceAutomationSection } from './codes';

export interface MarketplaceAutoState {
  navId: MarketplaceAutomationSection | null;
  selectedListId: MarketplaceAutomationListId | null;
}

export const MarketplaceAutoState = {
  // The partial is spread last, so its values win over the null defaults.
  create: (partial?: Partial<MarketplaceAutoState>): MarketplaceAutoState => ({
    navId: null,
    selectedListId: null,
    ...partial,
  }),
};

/** Remembers which part of the area is open. */
@Injectable({ providedIn: 'root' })
export class MarketplaceAutoStore extends BaseStore<MarketplaceAutoState> {
  constructor() {
    super(MarketplaceAutoState.create());
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  setListId(selectedListId: MarketplaceAutomationListId): void {
    // SELLING is the one id tested for; any other list id opens BUYERS_LIST.
    const isSelling = selectedListId === MarketplaceAutomationListId.SELLING;
    const { SELLERS_LIST, BUYERS_LIST } = MarketplaceAutomationSection;
    this.setState({ selectedListId, navId: isSelling ? SELLERS_LIST : BUYERS_LIST });
  }

  setSectionIdToRulesEngine(): void {
    this.setState({ navId: MarketplaceAutomationSection.RULES_ENGINE });
  }
}
