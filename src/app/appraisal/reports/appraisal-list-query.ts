import type { AppraisalListSearchProps } from '@app/appraisal/list/model/search-params';
import type { QueryParams } from '@app/core/session/http/request';

/** Filters without a value are left out; only the list of prospects knows `showCRM`. */
export function toAppraisalListQuery(props: AppraisalListSearchProps): QueryParams {
  const { filters, pageIndex, pageSize, ...others } = props;
  const { origin, showCRM, ...fields } = filters;
  return {
    ...others,
    ...fields,
    origin: origin.join() || null,
    showCRM: props.listType === 'prospects' ? showCRM : null,
    start: pageIndex * pageSize,
    length: pageSize,
  };
}
