/*
 * Loads a page of rules for the grid and opens a rule when its row is clicked. The grid's search
 * controls are translated into the API's parameters, with the tab travelling along as a filter
 * that becomes a status. The raw results are turned into Rule records, and the returned count
 * updates the pager.
 */
import { Injectable, inject } from '@angular/core';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { NavService } from '@app/core/navigation/nav.service';
import { BaseListDataService } from '@app/ui/grid/list/base-list-data-service';
import type { GridRecord } from '@app/ui/grid/model/record';
import { GenericFilter, SearchControls, SearchResponse } from '@app/ui/grid/model/search';
import { RulesApi } from '../api/rules.api';
import { RuleEditorTabId, RuleStatus } from '../model/codes';
import { Rule } from '../model/rule';

export const RulesListFilterId = { LIST_ID: 'listId' } as const;

@Injectable({ providedIn: 'root' })
export class RulesListDataService extends BaseListDataService {
  protected override readonly failureMessage = 'Error fetching rules';

  private readonly rulesApi = inject(RulesApi);
  private readonly navService = inject(NavService);

  protected override async fetchRecords(controls: SearchControls): Promise<SearchResponse> {
    const { pagination, sorting, searchTerm, filters } = controls;
    // The grid store's configuration puts the tab's id into this filter, so both must use the same
    // filter id.
    const listId = GenericFilter._stringValue(RulesListFilterId.LIST_ID, filters);
    const { results, count } = await this.rulesApi.fetchRules({
      ordering: this.getDjangoSorting(sorting),
      status: this.getStatusFromListType(listId),
      search: searchTerm ?? '',
      limit: pagination.pageSize,
      offset: pagination.recordIndex,
    });
    return {
      pager: this.updatePagination(pagination, count),
      records: results.map((rule) => Rule.fromRaw(rule)),
    };
  }

  /**
   * The editor opens on its configuration tab whichever list the row was in.
   */
  override async handleRowClick({ id }: GridRecord): Promise<void> {
    await this.navService.goToRuleEditor(id, RuleEditorTabId.CONFIGURATION);
  }

  /** Null for a tab that lists no rules. */
  getStatusFromListType(listId: string | null): RuleStatus | null {
    // An archived rule is one whose status is INACTIVE; this is separate from its enabled switch.
    if (listId === RulesNavTabId.ACTIVE) return RuleStatus.ACTIVE;
    return listId === RulesNavTabId.ARCHIVED ? RuleStatus.INACTIVE : null;
  }
}
