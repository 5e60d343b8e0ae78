/*
 * Describes four links to appraisal lists as plain data, each pairing a list id with its icon,
 * label and data-qa value.
 */
import { AppraisalListTypeId } from '@app/core/common/list-ids';
import type { IconName } from '@app/ui/icons/icon-names';

export interface AppraisalLink {
  listType: AppraisalListTypeId;
  icon: IconName;
  label: string;
  dataQa: string;
}

/**
 * appraisalListsOf in sidebar-access.ts has an entry for each of these ids; there ACTIVE is true
 * for every user, while the other three depend on rights.
 */
export const APPRAISAL_LINKS: AppraisalLink[] = [
  {
    listType: AppraisalListTypeId.PROSPECTS,
    icon: 'people',
    label: 'prospects',
    dataQa: 'appraisal-list-link-prospects',
  },
  {
    listType: AppraisalListTypeId.SERVICE_DRIVE,
    icon: 'car_repair',
    label: 'appraisalListType.serviceDrive',
    dataQa: 'appraisal-list-link-service-drive',
  },
  {
    listType: AppraisalListTypeId.ACTIVE,
    icon: 'assignment',
    label: 'appraisals',
    dataQa: 'appraisal-list-link-appraisals',
  },
  {
    listType: AppraisalListTypeId.OFFERS,
    icon: 'monetization_on',
    label: 'offers',
    dataQa: 'appraisal-list-link-offers',
  },
];
