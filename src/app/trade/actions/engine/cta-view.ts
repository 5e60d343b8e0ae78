/*
 * Defines what the action column can show and hands out the views by name or by id. `landing` and
 * `step` fill in the two usual layouts, `views` assigns one to each name, and `catalogue` joins
 * these with the ids once, when the module loads. The plain factories return the shared object
 * from the catalogue, whereas the two for offers return a copy with the title of the brand. Two
 * views are therefore compared by id, not by reference.
 */
import { DealerBranding } from '@app/core/common/branding';
import type { RegisteredName } from '../column/registered-components';
import { CtaViewId } from './cta-view-id';

/** The look of the title row. "blank" leaves it out, and the space around the content too. */
export type CtaTemplateFlavor = 'parent' | 'child' | 'child-with-solid-bar' | 'blank';

/** One view of the action column. */
export interface CtaView {
  /**
   * Comes from `CtaViewId` when the catalogue is built; the table of views leaves it out.
   */
  readonly id: CtaViewId;
  /** The name under which `registeredComponents` knows what draws the view. */
  readonly component: RegisteredName;
  /** Text key; empty for no title row. */
  readonly title: string;
  /**
   * Landings are "parent" and steps "child-with-solid-bar"; only `ActionSyncing` is "blank".
   */
  readonly templateFlavor: CtaTemplateFlavor;
  readonly padding: string;
  /**
   * Landings and steps set these in opposite ways: a step shows neither, so that nothing else is
   * offered beside it.
   */
  readonly elements: {
    /** The list of actions stands under the view. */
    readonly actions: boolean;
    readonly chat: boolean;
  };
}

type ViewName = keyof typeof CtaViewId;
type Branding = DealerBranding | null;

/**
 * An entry point of the column. Passing false for `actions` drops the list below the view but
 * keeps the chat, as for `MarketplaceInactiveListing`.
 */
const landing = (
  component: RegisteredName,
  title: string,
  actions = true,
): Omit<CtaView, 'id'> => ({
  component,
  title,
  templateFlavor: 'parent',
  padding: '8px',
  elements: { actions, chat: true },
});

/**
 * A view within the course of an action. The component doesn't tell a step from a landing:
 * `ManageMarketplaceListingComponent` draws `MarketplacePurchaseDetails` here and several landings
 * too.
 */
const step = (component: RegisteredName, title: string): Omit<CtaView, 'id'> => ({
  component,
  title,
  templateFlavor: 'child-with-solid-bar',
  padding: '12px',
  elements: { actions: false, chat: false },
});

/**
 * The type demands an entry for each name in `CtaViewId`, so a new id can't be left without a
 * view. In `ActionSyncing` the flavor has to follow the spread, or that of `step` would win over
 * "blank".
 */
const views: Record<ViewName, Omit<CtaView, 'id'>> = {
  ActionsLanding: landing('AdjustmentsContentComponent', 'actions'),
  ProspectStart: landing('AdjustmentsContentComponent', 'actions'),
  InventoryMainLanding: landing('InventorySidebarMainComponent', 'actions'),
  InventoryMaBuyingLanding: landing('InventorySidebarMaComponent', 'buyingVehicle', false),
  InventoryMaSellingLanding: landing('InventorySidebarMaComponent', 'sellVehicle', false),
  MarketplaceBuyerStart: landing(
    'ManageMarketplaceListingComponent',
    'ctaViewConfig.MarketplaceBuyerStart.title',
  ),
  ManageMarketplaceListing: landing(
    'ManageMarketplaceListingComponent',
    'ctaViewConfig.ManageMarketplaceListing.title',
  ),
  MarketplaceInactiveListing: landing(
    'ManageMarketplaceListingComponent',
    'ctaViewConfig.MarketplaceBuyerStart.title',
    false,
  ),
  MarketplaceAutomationBidDetails: landing(
    'MarketplaceAutomationManualBidDetailsComponent',
    'ctaViewConfig.MarketplaceAutomationBidDetails.title',
  ),
  GetOfferConfirm: step('GetOfferContentComponent', 'ctaGetOfferLabelQuorvane'),
  GetOfferTransportationSelect: step(
    'GetOfferTransportationSelectContentComponent',
    'ctaGetOfferLabelQuorvane',
  ),
  SendToHvms: step('SendToHvmsContentComponent', 'sendToHvms'),
  HvmsCreateDealer: step(
    'HvmsCreateDealerContentComponent',
    'ctaViewConfig.HvmsCreateDealer.title',
  ),
  IncreaseOfferPricing: step('IncreaseOfferPricingContentComponent', 'increaseOffer'),
  IncreaseOfferMessage: step('IncreaseOfferMessageContentComponent', 'increaseOffer'),
  SendToIasConfirmation: step('SendToIasConfirmationContentComponent', 'ctaSendToIasLabel'),
  SendToVautoConfirmation: step('SendToVautoConfirmationContentComponent', 'ctaSendToVautoLabel'),
  SendToDiaMarketConfirmation: step(
    'SendToDiaMarketConfirmationContentComponent',
    'ctaSendToDiaMarketLabel',
  ),
  SendToInventory: step('SendToInventoryContentComponent', 'sendToInventory'),
  SendToInventoryReadOnly: step('SendToInventoryReadOnlyContentComponent', 'sendToInventory'),
  SendToSmartAuction: step('SendToSmartAuctionContentComponent', 'sendToSmartAuction'),
  SendCustomerRequest: step(
    'SendCustomerRequestContentComponent',
    'cta.types.sendCustomerRequest.label',
  ),
  SetDealerValue: step('SetDealerValueContentComponent', 'setDealerValue'),
  ShareOnMarketplaceDealerReview: step(
    'ShareOnMarketplaceDealerReviewContentComponent',
    'ctaShareOnMarketplaceLabel',
  ),
  ShareOnMarketplaceAudience: step(
    'ShareOnMarketplaceAudienceContentComponent',
    'ctaShareOnMarketplaceLabel',
  ),
  ShareOnMarketplaceForm: step(
    'ShareOnMarketplaceFormContentComponent',
    'ctaShareOnMarketplaceLabel',
  ),
  MarketplacePrivateContactSelect: step(
    'MarketplacePrivateContactSelectContentComponent',
    'ctaShareOnMarketplaceLabel',
  ),
  ShareOnMarketplaceAgreement: step(
    'ShareOnMarketplaceAgreementContentComponent',
    'ctaShareOnMarketplaceLabel',
  ),
  MarketplaceAutomationAddEditManualBid: step(
    'MarketplaceAutomationAddEditManualBidComponent',
    'ctaMarketplaceAutomationManualBid',
  ),
  MarketplacePurchaseConfirmation: step(
    'MarketplacePurchaseConfirmationContentComponent',
    'ctaPurchaseOnMarketplaceLabel',
  ),
  MarketplacePurchaseDetails: step(
    'ManageMarketplaceListingComponent',
    'ctaViewConfig.MarketplaceBuyerStart.title',
  ),
  ActionSyncing: { ...step('ActionSyncingContentComponent', ''), templateFlavor: 'blank' },
  SendToLogisticsConfirmation: step(
    'SendToLogisticsConfirmationContentComponent',
    'sendToLogistics',
  ),
  SendToLogisticsFormContent: step('SendToLogisticsFormContentComponent', 'sendToLogistics'),
  MarkAsPurchased: step('MarkAsPurchasedContentComponent', 'cta.types.MarkAsPurchased.label'),
};

/**
 * Keyed by plain strings so that an arbitrary id can be looked up too. The ids must differ from
 * one another: of two names with the same id, only the later view would remain.
 */
const catalogue = new Map<string, CtaView>(
  Object.entries(CtaViewId).map(([name, id]) => [id, { id, ...views[name as ViewName] }]),
);

/**
 * The assertion holds because the catalogue is filled from the same `CtaViewId`. Each call returns
 * the same object, so it must not be changed.
 */
const viewOf = (id: CtaViewId): CtaView => catalogue.get(id) as CtaView;

/**
 * Brands missing here keep the title from the table.
 */
const offerTitles: Partial<Record<DealerBranding, string>> = {
  [DealerBranding.Ombrin]: 'ctaGetOfferLabelOmbrin',
  [DealerBranding.Palvero]: 'ctaGetOfferLabelPalvero',
};

function brandedView(id: CtaViewId, branding?: Branding): CtaView {
  const view = viewOf(id);
  // Copies, so that one dealer's title doesn't stick to the shared view. Palvero gets
  // `ctaGetOfferLabelPalvero`; without a brand the title stays `ctaGetOfferLabelQuorvane`.
  return { ...view, title: (branding && offerTitles[branding]) ?? view.title };
}

/**
 * Leaves out `GetOfferConfirm` so that callers use `GetOffer`, which takes the brand. Only the
 * type hides it: the object below still has that entry.
 */
type ViewFactories = Record<Exclude<ViewName, 'GetOfferConfirm'>, () => CtaView>;

const factories = Object.fromEntries(
  Object.entries(CtaViewId).map(([name, id]) => [name, () => viewOf(id)]),
) as ViewFactories;

/** `CtaView.SendToHvms()` and so on; the views of an offer take the dealer's brand. */
export const CtaView = {
  ...factories,
  GetOffer: (branding?: Branding) => brandedView(CtaViewId.GetOfferConfirm, branding),
  // Must stand after the spread: it replaces the plain factory of the same name, which would
  // ignore the brand.
  GetOfferTransportationSelect: (branding?: Branding) =>
    brandedView(CtaViewId.GetOfferTransportationSelect, branding),

  // For ids that may be missing or unknown, which give undefined. The view found has the title
  // from the table, even where it was opened with a dealer's brand.
  _findById: (id: string | null | undefined): CtaView | undefined => catalogue.get(id ?? ''),
  // Ignores the title, so an offer view matches itself under another brand. Two missing views
  // don't count as the same.
  _isSameType: (a: CtaView | null | undefined, b: CtaView | null | undefined): boolean =>
    !!a && a.id === b?.id,
};
