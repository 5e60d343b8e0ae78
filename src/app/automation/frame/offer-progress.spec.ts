/*
 * Checks the segment colours that offerProgress returns for selected pairs of list and state,
 * including a list without stages. The labels are not checked.
 */
import { BrontideColor } from '@app/core/common/colors';
import { MarketplaceAutomationListId as ListId } from '@app/core/common/list-ids';
import type { MaOfferStates } from '@app/trade/automated-offers/model/codes';
import { offerProgress } from './offer-progress';

const { AthensGray: empty, Red, Sage, Terracotta } = BrontideColor;

describe('offerProgress', () => {
  // Each case gives the list first, though the function takes the state first. Pending fills no
  // segment in selling but one of two in buying.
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
