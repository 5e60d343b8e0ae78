/*
 * Describes the appraisal lists and answers questions about them by id. `AppraisalListType`
 * gathers the descriptors, the lookups and the rules on which filters a list offers. Ids may be
 * missing or unknown: lookups then give null and the tests give false.
 */
import { AppraisalListTypeId } from '@app/core/common/list-ids';

export { AppraisalListTypeId };

/** One of the lists that the page shows; `label` names it. */
export interface AppraisalListDescriptor {
  readonly id: AppraisalListTypeId;
  readonly label: string;
}

type MaybeId = string | null | undefined;

const ALL = { id: AppraisalListTypeId.ALL, label: 'allAppraisals' };
const PROSPECT = { id: AppraisalListTypeId.PROSPECTS, label: 'prospects' };
const ACTIVE = { id: AppraisalListTypeId.ACTIVE, label: 'appraisals' };
const OFFER = { id: AppraisalListTypeId.OFFERS, label: 'offers' };
const ARCHIVED = { id: AppraisalListTypeId.ARCHIVED, label: 'archived' };
const SERVICE_DRIVE = {
  id: AppraisalListTypeId.SERVICE_DRIVE,
  label: 'appraisalListType.serviceDrive',
};

/**
 * `_findById` searches only here, so a descriptor left out would have neither an id nor a label to
 * be found by.
 */
const lists: readonly AppraisalListDescriptor[] = [
  ALL,
  PROSPECT,
  ACTIVE,
  OFFER,
  ARCHIVED,
  SERVICE_DRIVE,
];

/**
 * Compares ids and not objects, so an id from elsewhere, such as a route, is enough.
 */
const includes = (id: MaybeId, descriptors: readonly AppraisalListDescriptor[]) =>
  descriptors.some((descriptor) => descriptor.id === id);

/** The lists of open vehicles, which offer more filters than the others. */
const isOfOpenVehicles = (id: MaybeId) => includes(id, [PROSPECT, OFFER, ACTIVE]);

export const AppraisalListType = {
  ALL,
  PROSPECT,
  ACTIVE,
  OFFER,
  ARCHIVED,
  SERVICE_DRIVE,
  _ALL: lists,

  _findById: (id: MaybeId) => lists.find((descriptor) => descriptor.id === id) ?? null,
  // Refers to the object by its name, not by `this`, so the function can be passed on alone.
  _findLabelById: (id: MaybeId) => AppraisalListType._findById(id)?.label ?? null,
  _isProspects: (id: MaybeId) => id === PROSPECT.id,
  _isArchived: (id: MaybeId) => id === ARCHIVED.id,
  _includes: includes,
  /** The filter is never shown; prospects alone send its value. */
  _showCrmFilterVisible: (_id: MaybeId) => false,
  _showCrmFilterParamaterIncludedInApiRequest: (id: MaybeId) => id === PROSPECT.id,
  _archivedFilterAvailable: isOfOpenVehicles,
  _serviceLaneFilterAvailable: isOfOpenVehicles,
  _lumbraFilterAvailable: isOfOpenVehicles,
  _sourcePanelAvailable: isOfOpenVehicles,
};
