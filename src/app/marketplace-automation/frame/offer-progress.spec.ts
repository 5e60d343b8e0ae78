/*
 * Checks the step colours that offerProgress returns for pairs of list and state.
 */
import { BrontideColor } from '@app/shell/common/colors';
import { MarketplaceAutomationListId as ListId } from '@app/shell/common/list-ids';
import type { MaOfferStates } from '../model/codes';
import { offerProgress } from './offer-progress';

const { AthensGray: empty, Red, Sage, Terracotta } = BrontideColor;

describe('offerProgress', () => {
  // The number of steps depends on the list: a pending sale has three empty ones, a pending
  // purchase two with the first filled. Cancelled is Terracotta for sales but Red for manual bids,
  // where Terracotta means outbid. The wholesale search has no steps.
  it.each<[ListId, MaOfferStates, string[]]>([
    [ListId.SELLING, 'pending', [empty, empty, empty]],
    [ListId.SELLING, 'processing', [Sage, Sage, empty]],
    [ListId.SELLING, 'cancelled', [Terracotta, Terracotta, Terracotta]],
    [ListId.BUYING, 'pending', [Sage, empty]],
    [ListId.WHOLESALE_MANUAL_BIDS, 'outbid', [Terracotta, Terracotta, Terracotta]],
    [ListId.WHOLESALE_MANUAL_BIDS, 'cancelled', [Red, Red, Red]],
    [ListId.WHOLESALE_INVENTORY_SEARCH, 'pending', []],
  ])('%s, %s', (listId, state, steps) => {
    expect(offerProgress(state, listId).steps).toEqual(steps);
  });
});
