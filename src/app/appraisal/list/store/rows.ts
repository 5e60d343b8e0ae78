/*
 * Turns raw appraisal rows into new display rows that keep their fields and gain ready-made texts,
 * so that the grid need not work them out. Missing rows give an empty list.
 */
import { partnerTypeLabel } from '@app/core/common/branding';
import { shortDateDisplay } from '@app/core/utils/dates';
import type { DistanceUnit } from '@app/core/utils/numbers';
import { AppraisalListRecordDisplay, readingIn } from '@app/vehicle/rows/record-display';
import type { AppraisalListRecord, AppraisalRow } from '@app/vehicle/rows/row';
import { LogisticsStatusLabel } from '../model/logistics-status';

const PRODUCT_LOGO = 'Quorvane-logo.svg';
const TAVREN_LOGO = 'assets/images/logos/tavren-logo.png';

/** Rows with the texts that columns, filters and exports show alike. */
export function transformRecords(
  rows: readonly AppraisalRow[] | null | undefined,
  isTavrenUser: boolean,
  units: DistanceUnit = 'mi',
): AppraisalListRecord[] {
  const display = AppraisalListRecordDisplay;
  // The spread stands first so that the computed `sourceLogo` replaces the stored one. A missing
  // bid counts as 0, hence not increased; a missing logistics status is looked up as 0, and one
  // without a label gives null.
  return (rows ?? []).map((row) => ({
    ...row,
    typeLabel: display._appraisalTypeLabel(row),
    valueDisplay: display._valueDisplay(row),
    properties: display._getPropertiesLabels(row),
    odometerDisplay: readingIn(units, row),
    vehicleCityState: display._vehicleCityState(row),
    valueHasBeenIncreased: (row.advancedBid ?? 0) > 0,
    sourceLogo:
      isTavrenUser && row.sourceLogo?.includes(PRODUCT_LOGO) ? TAVREN_LOGO : row.sourceLogo,
    logisticsStatusDisplay: LogisticsStatusLabel[row.logistic_status ?? 0] ?? null,
    serviceDateMmDdYy: shortDateDisplay(row.service_date),
    partnerTypeDisplay: partnerTypeLabel(row.partnerType),
  }));
}
