/*
 * Describes the selling and buying sides as plain data: which stages have a tile, which columns
 * the offers use and how each short list is fetched. A component can render either side from such
 * a description without code of its own for it. The order of the arrays is the order on screen.
 */
import { MarketplaceAutomationListId } from '@app/core/common/list-ids';
import type { MarketplaceAutomationApiService } from '@app/trade/automated-offers/api/marketplace-automation-api.service';
import type { ShortcutOffer } from '@app/trade/automated-offers/api/replies';
import { MaShortcutList } from '@app/trade/automated-offers/model/codes';
import type { Observable } from 'rxjs';
import { BUYING_COLUMNS, SELLING_COLUMNS, type ShortcutListColumn } from './shortcut-list-row';

const { SELLING, BUYING, WHOLESALE_MANUAL_BIDS } = MarketplaceAutomationListId;

/** One short list of offers. */
export interface ShortcutListKind {
  /**
   * Must be unique within a side, as it tells the lists apart when they are rendered.
   */
  name: string;
  hasDeadline?: true;
  /**
   * Takes the service as an argument because these constants are built when the module loads,
   * where nothing can be injected.
   */
  fetch: (api: MarketplaceAutomationApiService) => Observable<ShortcutOffer[]>;
}

/** Selling or buying: the stages of its offers, and the short lists below them. */
export interface MarketSide {
  /** The list of all its offers, which the figures lead to unless they name another. */
  id: typeof SELLING | typeof BUYING;
  /**
   * `key` picks the figure out of the fetched ones, while `name` completes the translation key.
   * Without a `listId`, a click leads to the side's `id`.
   */
  tiles: { key: MaShortcutList; name: string; listId?: MarketplaceAutomationListId }[];
  columns: ShortcutListColumn[];
  lists: ShortcutListKind[];
}

/**
 * Four tiles, none with a list of its own, so all of them open the selling list.
 */
export const SELLING_SIDE: MarketSide = {
  id: SELLING,
  tiles: [
    { key: MaShortcutList.SELLER_PENDING, name: 'acceptOffers' },
    { key: MaShortcutList.SELLER_ACCEPTED, name: 'inspectAndConfirm' },
    { key: MaShortcutList.SELLER_PROCESSING, name: 'processing' },
    { key: MaShortcutList.SELLER_COMPLETE, name: 'sold' },
  ],
  columns: SELLING_COLUMNS,
  lists: [
    { name: 'mostAttractive', fetch: (api) => api.fetchSellingPendingList() },
    { name: 'dueToExpire', hasDeadline: true, fetch: (api) => api.fetchSellingAcceptedList() },
  ],
};

/**
 * The direct tile leads to the manual bids, and the other two fall back to the buying list.
 */
export const BUYING_SIDE: MarketSide = {
  id: BUYING,
  tiles: [
    { key: MaShortcutList.BUYER_DIRECT, name: 'direct', listId: WHOLESALE_MANUAL_BIDS },
    { key: MaShortcutList.BUYER_PROCESSING, name: 'processing' },
    { key: MaShortcutList.BUYER_COMPLETE, name: 'purchased' },
  ],
  columns: BUYING_COLUMNS,
  lists: [
    { name: 'processing', fetch: (api) => api.fetchBuyingProcessingList() },
    { name: 'purchased', fetch: (api) => api.fetchBuyingCompleteList() },
  ],
};
