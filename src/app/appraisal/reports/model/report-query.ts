/*
 * Flattens a report's params into one query; nil filters are left out, and page and sort win over
 * a filter of the same name.
 */
import type { QueryParams } from '@app/core/session/http/request';
import { withoutNilValues } from '@app/core/utils/records';
import type { ReportParams } from './report-records';

export function toReportQuery({ filters, ...params }: ReportParams): QueryParams {
  return { ...withoutNilValues(filters), ...params } as QueryParams;
}
