/*
 * Configures the rules grid and carries out the changes made from it: switching a rule on or off,
 * and archiving or unarchiving a selection. Two maps hold the work in flight. One keeps the latest
 * switch for each rule so that its toggle can show it before the answer, the other the status a
 * rule is heading for so that a repeated action isn't sent twice. Entries leave the maps as
 * answers are handled, and while either map has one, closing brings a warning.
 */
import { Injectable, inject, signal } from '@angular/core';
import { RulesNavTabId } from '@app/core/common/list-ids';
import { Translatable } from '@app/core/common/translatable';
import { textOfFailure } from '@app/core/session/http/outcome';
import { GridActionId, GridActions } from '@app/ui/forms/base/actions';
import {
  GridConfig,
  GridHeightCalcSelectors as Selectors,
  PLAIN_TABLE,
} from '@app/ui/grid/model/config';
import { GenericFilter, SortingDirection } from '@app/ui/grid/model/search';
import { GridStore } from '@app/ui/grid/store/grid-store';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { RulesApi } from '../api/rules.api';
import { RuleStatus } from '../model/codes';
import type { Rule } from '../model/rule';
import { RulesUtils } from '../model/rules-utils';
import { AggrModelsService } from '../store/aggr-models.service';
import { RulesListColumns } from './rules-list-columns';
import { RulesListDataService, RulesListFilterId } from './rules-list-data.service';

const GRID_ID = 'rulesListGrid';

/** The dealership's rules, those in use or the archived ones. */
@Injectable({ providedIn: 'root' })
export class RulesListGridStore extends GridStore {
  private readonly columns = inject(RulesListColumns);
  private readonly rulesApi = inject(RulesApi);
  private readonly listDataService = inject(RulesListDataService);
  private readonly aggrModelsService = inject(AggrModelsService);
  private readonly notificationService = inject(NotificationService);
  /**
   * Replaced by a new map at each change, because a signal compares by identity: changing the map
   * in place would leave the toggles as they were.
   */
  private readonly switched = signal<ReadonlyMap<Rule['id'], Pick<Rule, 'enabled'>>>(new Map());
  /** By rule: where it is on its way to, while the other rules can follow. */
  private readonly moving = new Map<number, RuleStatus>();

  constructor() {
    super();
    // Switches and status changes are tracked apart, and closing could cut off either, so both
    // maps count.
    warnsBeforeClosing(() => this.switched().size > 0 || this.moving.size > 0);
  }

  /**
   * Only the filter's value and the row action depend on the list: the archive offers unarchiving,
   * any other list archiving.
   */
  buildGridConfig({ listId }: { listId: RulesNavTabId }): GridConfig {
    const isArchive = listId === RulesNavTabId.ARCHIVED;
    // The same id keys the filter that the data service reads and appears in restoredOnlyForSame,
    // so these have to stay in step.
    const { LIST_ID } = RulesListFilterId;
    return GridConfig.create({
      id: GRID_ID,
      columnDefinitions: this.columns.all(),
      defaultColumns: this.columns.defaultColumnsByScreenSize(),
      columnSelectors: {
        standard: { label: 'listOptions', columns: this.columns.standardColumnSelectors() },
        special: { isActive: false },
      },
      defaultSearchControls: {
        sorting: [{ property: 'title', direction: SortingDirection.Ascending }],
        filters: {
          [LIST_ID]: GenericFilter.create({ id: LIST_ID, type: 'string', values: [listId] }),
        },
      },
      rowActions: [isArchive ? GridActions.UnarchiveMany : GridActions.ArchiveMany],
      gridActions: { hasCloseButton: true },
      options: {
        controls: {
          hasSearch: true,
          hasColumnSelectors: true,
          hasRefresh: true,
          hasSelectAllRecordsCheckbox: true,
          mobileEnabled: true,
          persistState: true,
          restoredOnlyForSame: [LIST_ID],
        },
        table: {
          ...PLAIN_TABLE,
          hasSelectableRows: true,
          heightCalc: {
            parentTagName: 'rules-list-page',
            siblingComponentNames: [Selectors.ListHeaderRow],
            siblingClassNames: [
              Selectors.MarketplaceAutomationContainerTopRow,
              Selectors.UnderTitleContent,
            ],
            defaultBuffer: 24,
          },
        },
        pagination: { isEnabled: true },
      },
    });
  }

  protected override doCustomInitializationLogic(): void {
    this.subscribeToGridEvents();
  }

  subscribeToGridEvents(): void {
    this.actionEvents$({ gridId: GRID_ID }).subscribe(({ actionId, recordIds }) => {
      const isArchiving = actionId === GridActionId.ArchiveMany;
      // Whatever isn't ArchiveMany is treated as unarchiving, so a further row action would need a
      // branch of its own.
      const status = isArchiving ? RuleStatus.INACTIVE : RuleStatus.ACTIVE;
      // The moving map is keyed by number, and a Map treats '12' and 12 as different keys, so ids
      // are converted first.
      void this.setStatus(recordIds.map(Number), status);
    });
  }

  /** What the rule's switch was last set to, until the back end has answered; then what it does. */
  isEnabled({ id, enabled }: Pick<Rule, 'id' | 'enabled'>): boolean {
    // A pending { enabled: false } wins over a record that still says true; the record counts only
    // when there is no entry.
    return (this.switched().get(id) ?? { enabled }).enabled;
  }

  /**
   * Shows the change at once, saves it, then lets the record take over again. Several calls for
   * one rule may overlap, and only the latest may settle the row.
   */
  async updateRule(change: Pick<Rule, 'id' | 'enabled'>): Promise<void> {
    const { id } = change;
    this.switched.update((changes) => new Map(changes).set(id, change));
    const rule = await this.saveSwitch(change);
    // Compares by identity. If a rule is switched on and then off before the first answer, the map
    // holds the second object: the first call stops here, and the second one updates the record
    // and clears the entry.
    if (this.switched().get(id) !== change) return;
    if (rule) {
      this.listDataService.updateRecords(
        (record) => record['id'] === id,
        () => ({ ...rule }),
      );
    } else {
      // The rule couldn't be read either, so the grid runs its query again to find out what holds.
      this.triggerExecution();
    }
    // From here the toggle follows the record again, which is why the record is updated first.
    // Only this rule's entry goes, as others may still await an answer.
    this.switched.update((changes) => new Map([...changes].filter(([key]) => key !== id)));
  }

  /** Answers the rule as it is now, read again after a failure; null when it can't be read. */
  private async saveSwitch(change: Pick<Rule, 'id' | 'enabled'>): Promise<Rule | null> {
    const outcome = await this.rulesApi.updateRule(change);
    if (outcome.kind === 'taken') return outcome.reply;
    // A refusal over the model limit has a message of its own; other failures go through the
    // general text.
    const isAboveLimit =
      outcome.kind === 'refused' && RulesUtils.isAggrModelMaxLengthError(outcome.error);
    this.notificationService.showError(
      isAboveLimit
        ? this.aggrModelsService.getErrorNotification()
        : textOfFailure(outcome, 'rulesEngine.alert.ruleUpdated.error'),
    );
    // After a refused switch the rule read here still has its stored value, and updateRule writes
    // that into the row, which puts the toggle back. A failure of this read becomes null instead
    // of an exception, so the pending entry is still cleared.
    return this.rulesApi.fetchRule(change.id ?? 0).catch(() => null);
  }

  private async setStatus(selected: number[], status: RuleStatus): Promise<void> {
    // Drops rules already heading for the same status but lets the opposite through: while 7 is
    // being archived, archiving it again sends nothing, whereas unarchiving it does.
    const ids = selected.filter((id) => this.moving.get(id) !== status);
    if (!ids.length) return;
    const message = `rulesList.alert.${status === RuleStatus.INACTIVE ? 'archived' : 'unarchived'}`;
    const changes = ids.map((id) => RulesUtils.getPropsToModifyOnStatusChange(id, status));
    // Marked before the await, so that an action arriving meanwhile already finds these rules in
    // the map.
    for (const id of ids) this.moving.set(id, status);
    this.setLoading(true);
    const outcomes = await this.rulesApi.updateRules(changes as Pick<Rule, 'id' | 'status'>[]);
    // One message covers the whole batch: a single failure replaces the success message, even
    // though the other rules may have gone through.
    const failure = outcomes.find((outcome) => outcome.kind !== 'taken');
    if (failure) this.notificationService.showError(textOfFailure(failure, `${message}.error`));
    else {
      this.notificationService.showSuccess(
        new Translatable(`${message}.success`, { count: ids.length }),
      );
    }
    // Outcomes are matched to ids by position, so updateRules has to answer in the order of the
    // changes.
    for (const [index, id] of ids.entries()) {
      // Released after failures too; otherwise the filter above would drop the rule from the next
      // try.
      this.moving.delete(id);
      // What failed stays ticked for the next try.
      if (outcomes[index]?.kind === 'taken') this.onRowChecked({ id, isSelected: false });
    }
    // Runs after failures as well, since part of the batch may have changed status and no longer
    // belong in this list.
    this.triggerExecution();
  }
}
