/** What a list request narrows by, under the names that the back end knows. */
export interface AppraisalListSearchParams {
  salesPersonId: number | null;
  search: string;
  archived: boolean | null;
  serviceLane: boolean | null;
  timeSelect: string | null;
  date_to: string | null;
  date_from: string | null;
  showCRM: boolean | null;
  /** 0 for all. */
  dealer_id: number | null;
  group_id: number | null;
  /** Hides what was opened from the browser tool. */
  lumbra: boolean;
  origin: string[];
  appraisalStatus: number | null;
  appraisalDisposition: string | null;
  attributionSource: string | null;
  yearMin: string | null;
  yearMax: string | null;
  make: string | null;
  model: string | null;
  odometerMin: number | null;
  odometerMax: number | null;
  dateColumn: 'update_date' | 'appraisal_date';
  tags: string | null;
}

export const AppraisalListSearchParams = {
  create(partial: Partial<AppraisalListSearchParams> = {}): AppraisalListSearchParams {
    return {
      salesPersonId: null,
      search: '',
      archived: false,
      serviceLane: false,
      timeSelect: 'LAST_30_DAYS',
      date_to: null,
      date_from: null,
      showCRM: false,
      dealer_id: null,
      group_id: null,
      lumbra: false,
      origin: [],
      appraisalStatus: null,
      appraisalDisposition: null,
      attributionSource: null,
      yearMin: null,
      yearMax: null,
      make: null,
      model: null,
      odometerMin: null,
      odometerMax: null,
      dateColumn: 'update_date',
      tags: null,
      ...partial,
    };
  },
};

/** One list request; rows and count take the same. */
export interface AppraisalListSearchProps {
  /** Counted from 0. */
  pageIndex: number;
  pageSize: number;
  filters: AppraisalListSearchParams;
  /** 1 is descending. */
  sort_dir: 0 | 1;
  sort_col: string;
  listType: string;
  /** Ids of the columns whose values are needed. */
  columns: string;
}
