/*
 * Decides which columns a list shows at first and which ones the chooser offers. Desktop and
 * tablet both start from the vehicle's columns and add those particular to the list, the desktop
 * all of them and the tablet just the first. The chooser's groups are the same for every list and
 * leave out the checkbox and the phone layouts.
 */
import { without } from '@app/core/utils/lists';
import { AppraisalListColumn as Column } from './columns';
import { AppraisalListTypeId } from './list-types';

/**
 * Shared by both screen sizes, so a column added here widens every list.
 */
const vehicle = [
  Column.SELECTION_CHECKBOX,
  Column.PHOTO,
  Column.YEAR,
  Column.MAKE,
  Column.MODEL,
  Column.STYLE,
  Column.ODOMETER,
];

/** What matters beside the vehicle, by list. */
const particulars: Record<string, string[]> = {
  [AppraisalListTypeId.ALL]: [Column.TYPE],
  [AppraisalListTypeId.PROSPECTS]: [Column.DISPOSITION, Column.SOURCE, Column.CUSTOMER_PHONE],
  [AppraisalListTypeId.OFFERS]: [Column.LOGISTICS_STATUS, Column.SOURCE],
  [AppraisalListTypeId.ARCHIVED]: [Column.DISPOSITION],
  [AppraisalListTypeId.SERVICE_DRIVE]: [
    Column.SERVICE_DATE,
    Column.SERVICE_ORDER_NUMBER,
    Column.SERVICE_REASON,
  ],
};

/**
 * A list without an entry in `particulars`, such as the active one, gets the common columns alone.
 */
export function columnsOfDesktop(listType: string): string[] {
  const columns = [
    ...vehicle,
    Column.VALUE,
    Column.HISTORY,
    ...(particulars[listType] ?? []),
    Column.CUSTOMER_NAME,
    Column.SALES_REP,
    Column.LAST_UPDATED,
  ];
  // Whoever calls prospects needs the people and what became of them in sight.
  const isOfPeople = listType === AppraisalListTypeId.PROSPECTS;
  // Prospects bring three particulars where the list of all brings one. Taking out two columns
  // leaves both with 13.
  return isOfPeople ? without(columns, [Column.STYLE, Column.HISTORY]) : columns;
}

/** As many as fit an upright tablet. */
export function columnsOfTablet(listType: string): string[] {
  // The order within `particulars` counts: service drive puts its date first, so a tablet shows
  // that and not the order number. Lists without an entry fall back to the age, which makes nine
  // columns in every case.
  const particular = particulars[listType]?.[0];
  return [
    ...without(vehicle, [Column.STYLE]),
    Column.VALUE,
    Column.CUSTOMER_NAME,
    particular ?? Column.AGE,
  ];
}

/** The column chooser: the vehicle and its prices, the appraisal, people and places. */
export const columnChoices: string[][] = [
  [
    Column.PHOTO,
    Column.YEAR,
    Column.MAKE,
    Column.MODEL,
    Column.STYLE,
    Column.VIN,
    Column.ODOMETER,
    Column.HISTORY,
    Column.VEHICLE_LOCATION,
    Column.VALUE,
    Column.PRICING_TYPE,
    Column.TARGET_AUCTION,
    Column.TARGET_TRADE,
    Column.TARGET_RETAIL,
  ],
  [
    Column.APPRAISAL_ID,
    Column.TYPE,
    Column.STATUS,
    Column.DISPOSITION,
    Column.SOURCE,
    Column.PROPERTIES,
    Column.TAGS,
    Column.AGE,
    Column.APPRAISAL_DATE,
    Column.LAST_UPDATED,
    Column.LOGISTICS_STATUS,
    Column.SERVICE_DATE,
    Column.SERVICE_ORDER_NUMBER,
    Column.SERVICE_REASON,
  ],
  [
    Column.CUSTOMER_NAME,
    Column.CUSTOMER_PHONE,
    Column.CUSTOMER_EMAIL,
    Column.EXISTING_CUSTOMER_CROSS_SHOP,
    Column.SALES_REP,
    Column.SALES_REP_PHONE,
    Column.SALES_REP_EMAIL,
    Column.SALES_REP_ROLE,
    Column.DEALERSHIP,
    Column.DEALER_LOCATION,
    Column.PARTNER_TYPE,
  ],
];
