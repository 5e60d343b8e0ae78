/*
 * Holds the choices for a listing's status, disposition, title status and visibility, with lookups
 * by id. Labels are translation keys, not finished text. Visibility has three wordings: a long one
 * for the share form, a short one for lists and details, and one that tells a seller who will see
 * the listing.
 */
import { findChoice, type Choice } from '@app/ui/forms/inputs/choice';
import {
  titleStatusChoices,
  type MarketplaceTitleStatus,
} from '@app/ui/forms/inputs/selects/title-status-choices';
import { MarketplaceListingStatus } from '@app/vehicle/record/model/codes';
import { ListingVisibility, MarketplaceListingDisposition } from './codes';

/**
 * Narrows `Choice` so that a label is certain to be there, which `getLabelById` depends on.
 */
interface Labelled<Id extends number> extends Choice<Id> {
  label: string;
}

export interface VisibilityChoice extends Labelled<ListingVisibility> {
  description: string;
}

/** A list to choose from, by id. */
const choiceTable = <T extends Labelled<number>>(ALL: readonly T[]) => ({
  ALL,
  // Takes an unknown id, so callers needn't check it first; one that isn't in the list gives null,
  // not undefined.
  getById: (id: unknown): T | null => findChoice(id, ALL) ?? null,
  getLabelById: (id: unknown): string | null => findChoice(id, ALL)?.label ?? null,
});

export const MarketplaceListingStatusChoices = choiceTable<Labelled<MarketplaceListingStatus>>([
  { id: MarketplaceListingStatus.ACTIVE, label: 'marketplace.enum.status.active' },
  { id: MarketplaceListingStatus.SOLD, label: 'marketplace.enum.status.sold' },
  { id: MarketplaceListingStatus.REMOVED, label: 'marketplace.enum.status.removed' },
]);

export const MarketplaceDispositionChoices = choiceTable<Labelled<MarketplaceListingDisposition>>([
  { id: MarketplaceListingDisposition.OPEN, label: 'marketplace.enum.disposition.open' },
  { id: MarketplaceListingDisposition.WON, label: 'marketplace.enum.disposition.won' },
]);

/**
 * The choices are shared with the title status select; the cast only tells the compiler that their
 * ids are numbers and their labels present.
 */
export const MarketplaceTitleStatusChoices = choiceTable(
  titleStatusChoices as readonly Labelled<MarketplaceTitleStatus>[],
);

const visibilityLabels: Record<number, string> = {
  [ListingVisibility.GROUP]: 'marketplace.list.columns.visibility.group',
  [ListingVisibility.PUBLIC]: 'marketplace.list.columns.visibility.public',
  [ListingVisibility.PRIVATE]: 'marketplace.list.columns.visibility.private',
};

/**
 * Private is left out on purpose: the missing key is what makes `audienceDisplayKey` return null
 * for it.
 */
const audienceKeys: Record<number, string> = {
  [ListingVisibility.GROUP]: 'marketplace.listingVisibilityDisplay.group',
  [ListingVisibility.PUBLIC]: 'marketplace.listingVisibilityDisplay.public',
};

/**
 * The `getLabelById` below replaces the one from the spread and must stay after it. For a public
 * listing it gives 'marketplace.list.columns.visibility.public', while `getById` still returns the
 * choice with the form's longer label. Ids pass through `Number`, so a numeric string works as
 * well, and text that isn't a number finds no label and gives null.
 */
export const MarketplaceVisibilityChoices = {
  ...choiceTable<VisibilityChoice>([
    {
      id: ListingVisibility.PUBLIC,
      label: 'marketplace.shareForm.shareWith.public.label',
      description: 'marketplace.shareForm.shareWith.public.description',
    },
    {
      id: ListingVisibility.PRIVATE,
      label: 'marketplace.shareForm.shareWith.private.label',
      description: 'marketplace.shareForm.shareWith.private.description',
    },
    {
      id: ListingVisibility.GROUP,
      label: 'marketplace.enum.visibility.group',
      description: 'marketplace.shareForm.shareWith.group.description',
    },
  ]),
  /** Lists and details name a visibility in fewer words than the form that chooses it. */
  getLabelById: (id: unknown): string | null => visibilityLabels[Number(id)] ?? null,
};

/** Tells a seller who will see the listing; nothing for a private one. */
export const audienceDisplayKey = (visibility: ListingVisibility | null): string | null =>
  audienceKeys[Number(visibility)] ?? null;
