/** One page of a result. */
export interface Pager {
  /** Counted from 0. */
  pageIndex: number;
  pageSize: number;
  /** The position of the page's first record in the whole result. */
  recordIndex: number;
  total: number;
  /** Nobody could count them, and there is at least one more page to look for. */
  isUncounted?: boolean | undefined;
}

type MaybePager = Pager | null | undefined;

export const Pager = {
  create(partial?: { [K in keyof Pager]?: Pager[K] | null } | null): Pager {
    return {
      pageIndex: partial?.pageIndex ?? 0,
      pageSize: partial?.pageSize ?? 50,
      recordIndex: partial?.recordIndex ?? 0,
      total: partial?.total ?? 0,
    };
  },

  _pageSize: (pager: MaybePager) => pager?.pageSize ?? null,
  _total: (pager: MaybePager) => pager?.total ?? null,
  _pageIndex: (pager: MaybePager) => pager?.pageIndex ?? null,
  /** Nothing has come yet, or records without their number: neither is the same as nothing found. */
  _isUnknown: (pager: MaybePager, isLoading: boolean, recordCount: number) =>
    !pager?.total && (isLoading || recordCount > 0),
  _isFirstPage: (pager: MaybePager) => (pager ? pager.pageIndex === 0 : null),

  _isLastPage(pager: MaybePager): boolean {
    return !!pager && pager.recordIndex + pager.pageSize >= pager.total;
  },

  _getNextPage(pager: MaybePager): Pager | null {
    if (!pager) return null;
    return atPage(pager, Pager._isLastPage(pager) ? pager.pageIndex : pager.pageIndex + 1);
  },

  _getPrevPage(pager: MaybePager): Pager | null {
    return pager ? atPage(pager, Math.max(pager.pageIndex - 1, 0)) : null;
  },

  _setToFirstPage(pager: MaybePager): Pager | null {
    return pager ? atPage(pager, 0) : null;
  },

  /** The last page that holds records. */
  _setToLastPage(pager: Pager): Pager {
    return atPage(pager, Math.max(Math.ceil(pager.total / pager.pageSize) - 1, 0));
  },
};

function atPage(pager: Pager, pageIndex: number): Pager {
  return { ...pager, pageIndex, recordIndex: pageIndex * pager.pageSize };
}
