import type { VexaUser } from '@app/core/session/model/user';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import type { CtaActionValue } from './cta-action-value';
import type { PageAction } from './page-actions';

export type CtaPermissions = Partial<Record<CtaActionValue, boolean>>;

/** What its state and the user's part in it allow with a listing. */
export type ListingRights = Partial<Record<CtaActionValue | PageAction, boolean>>;

/** The bid that the user made by hand on the open vehicle. */
export interface ManualBidsState {
  hasLoaded: boolean;
  /** The vehicle in stock: without it nobody can bid. */
  inventoryId?: number | null;
  bidObject?: { state?: string | null } | null;
}

/** All that decides which actions are offered. */
export interface CtaRuleContext {
  appraisal: Appraisal | null | undefined;
  /** The moment of the question, in milliseconds. */
  now: number;
  isIneligibleForOffer: boolean;
  isInventoryContext: boolean;
  vexaUser: VexaUser | null | undefined;
  manualBidsState: ManualBidsState | null | undefined;
  /** Of the automated offer that the user decides about. */
  saleState: string | null | undefined;
  isReadOnly: boolean;
  isConsumerMode: boolean | null;
  isDealerMode: boolean | null;
  isTargetTrade: boolean | null | undefined;
  isEstimateMode: boolean;
  inventoryPushEnabled: boolean;
  /** Of the vehicle in stock. */
  isSalePending: boolean;
  /** On the marketplace. */
  maySell: boolean;
  marketplacePermittedActions: CtaPermissions;
  listingRights: ListingRights;
  marketplaceIsBuyerContext: boolean;
  marketplaceIsManageListingView: boolean;
}
