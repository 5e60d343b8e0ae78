/** The ids of the list's filters. Links to a list may name some of them. This file imports nothing. */
export const AppraisalListFilter = {
  ARCHIVED: 'archived',
  SALES_ASSOCIATE: 'salesAssociate',
  LIST_TYPE: 'listType',
  AGE: 'age',
  SHOW_CRM_ONLY: 'showCrmOnly',
  DEALERSHIP: 'dealership',
  DEALERSHIP_GROUP: 'dealershipGroup',
  SERVICE_LANE: 'serviceLane',
  LUMBRA: 'lumbra',
  DISPOSITION: 'disposition',
  ORIGIN: 'origin',
  ATTRIBUTION_SOURCE: 'attributionSource',
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  MILEAGE: 'mileage',
  TAGS: 'tags',
} as const;
export type AppraisalListFilter = (typeof AppraisalListFilter)[keyof typeof AppraisalListFilter];

export const DEALERSHIP_FILTER_ALL_VALUE = 0;
export const DEALERSHIP_GROUP_FILTER_NONE_VALUE = null;

/** Which of an appraisal's dates the period applies to. */
export const AgeDateType = { UPDATED: 'updated', CREATED: 'created' } as const;
export type AgeDateType = (typeof AgeDateType)[keyof typeof AgeDateType];

/** The period that the lists start with. */
export const DEFAULT_AGE: string[] = ['LAST_30_DAYS', AgeDateType.UPDATED];
