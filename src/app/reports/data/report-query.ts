/*
 * Flattens a report's filters and its other parameters into one query record.
 */
import type { QueryParams } from '@app/session/http/request';
import { withoutNilValues } from '@app/shell/utils/records';
import type { ReportParams } from './report-records';

/**
 * Only filters lose their empty values. The other parameters are spread last and win over a filter
 * of the same name.
 */
export function toReportQuery({ filters, ...params }: ReportParams): QueryParams {
  return { ...withoutNilValues(filters), ...params } as QueryParams;
}
