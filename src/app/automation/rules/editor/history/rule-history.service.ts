/*
 * Fetches pages of a list about the open rule and writes them to the rules' state, under keys that
 * the subclass names. Sorting and paging first change the stored controls and then call fetchPage,
 * which always queries by what is stored. One request runs per visit to a rule: asking again
 * meanwhile marks it stale, and it then repeats with the newest controls. Replies from an earlier
 * visit are dropped.
 */
import { inject, signal } from '@angular/core';
import { BaseService } from '@app/core/base/base-service';
import type { PagedReply } from '@app/core/session/brontide/brontide.service';
import { describeFailure } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { isPresent } from '@app/core/utils/values';
import { GridUtils, Pager, SearchControls, SortInstruction } from '@app/ui/grid/model/search';
import { Observable, filter, map, take } from 'rxjs';
import { RulesApi } from '../../api/rules.api';
import type { RulePage, RulesState } from '../../store/rules-state';
import { RulesStore } from '../../store/rules.store';

interface RuleHistory<Entry> {
  isLoading: boolean;
  controls: SearchControls;
  response: RulePage<Entry>;
}

/**
 * One run of fetchPage, which may send several requests while it keeps going stale.
 */
interface Fetch {
  isSameVisit: () => boolean;
  /** Asked for again while it ran. */
  isStale: boolean;
}

/** Turns and sorts the pages of a list about the open rule. */
export abstract class RuleHistoryService<Raw, Entry> extends BaseService {
  protected readonly rulesStore = inject(RulesStore);
  protected readonly rulesApi = inject(RulesApi);

  /** The last page asked for didn't come. */
  readonly hasFailed = signal(false);

  /** The rule whose entries are held. */
  private ruleId: string | null = null;
  private running: Fetch | null = null;

  protected abstract readonly failure: string;
  /** Where the rules' state keeps the list. */
  protected abstract readonly fields: Record<keyof RuleHistory<Entry>, keyof RulesState>;
  protected abstract search(ruleId: number, query: QueryParams): Promise<PagedReply<Raw>>;
  protected abstract toEntry(raw: Raw): Entry;

  /**
   * Emits once, for the first rule id present, so switching rules later doesn't emit again.
   */
  whenSelectedRuleIdPopulated$(): Observable<string> {
    return this.rulesStore.state$.pipe(
      map(({ selectedRuleId }) => selectedRuleId),
      filter(isPresent),
      map(String),
      take(1),
    );
  }

  getNextSortingByNextKey(key: string): SortInstruction {
    return SearchControls.getNextSortingByNextKey(key, this.history.controls);
  }

  setSortingAndSearch(key: string): Promise<void> {
    const sorting = [this.getNextSortingByNextKey(key)];
    this.change({ controls: { ...this.history.controls, sorting } });
    return this.fetchPage();
  }

  setNextPagerAndSearch(pagination: Pager): Promise<void> {
    this.change({ controls: { ...this.history.controls, pagination } });
    return this.fetchPage();
  }

  protected async fetchPage(): Promise<void> {
    const { selectedRuleId } = this.rulesStore.getState();
    // Comes before the check for a new rule, so that one also loses the former rule's entries.
    if (selectedRuleId !== this.ruleId) this.startWith(selectedRuleId);
    const ruleId = Number(selectedRuleId);
    // A rule that isn't created yet has no history.
    if (!ruleId) return;
    // The caller's promise resolves here, before the page it asked for has arrived.
    if (this.running?.isSameVisit()) {
      this.running.isStale = true;
      return;
    }
    const fetch: Fetch = { isSameVisit: this.rulesStore.sameVisit(), isStale: false };
    this.running = fetch;
    this.hasFailed.set(false);
    this.change({ isLoading: true });
    try {
      await this.fetchFor(ruleId, fetch);
    } catch (error) {
      console.error(this.failure, describeFailure(error));
      // A failure from a rule the user has left is still thrown, but not shown on the current
      // list.
      if (fetch.isSameVisit()) this.hasFailed.set(true);
      throw error;
    } finally {
      // A newer fetch may have taken over, and then the loading flag belongs to that one.
      if (this.running === fetch) {
        this.running = null;
        this.change({ isLoading: false });
      }
    }
  }

  private async fetchFor(ruleId: number, fetch: Fetch): Promise<void> {
    do {
      fetch.isStale = false;
      const { sorting, pagination } = this.history.controls;
      // A pager with recordIndex 50 asks for offset 50. Only the first sort instruction is sent.
      const { count, results } = await this.search(ruleId, {
        rule: ruleId,
        limit: pagination.pageSize,
        offset: pagination.recordIndex,
        ordering: GridUtils.getDjangoSorting(sorting.slice(0, 1)),
      });
      if (!fetch.isSameVisit()) return;
      // In a do-while loop, continue jumps to the condition, so the outdated reply is skipped and
      // the request repeats.
      if (fetch.isStale) continue;
      // The fetch isn't stale, so no newer pager was asked for that this one could overwrite.
      const pager = { ...pagination, total: count };
      this.change({
        controls: { ...this.history.controls, pagination: pager },
        response: { records: (results ?? []).map((raw) => this.toEntry(raw)), pager },
      });
    } while (fetch.isStale);
  }

  /** Another rule's entries go, and its list begins with the first page. */
  private startWith(ruleId: string | null): void {
    this.ruleId = ruleId;
    // The chosen sorting carries over to the next rule; the page doesn't.
    const { sorting } = this.history.controls;
    this.change({
      controls: SearchControls.create({ sorting }),
      response: { records: [], pager: Pager.create() },
    });
  }

  /**
   * Built anew from the store at each access, so code after an await sees the current controls.
   */
  private get history(): RuleHistory<Entry> {
    const state = this.rulesStore.getState();
    const { isLoading, controls, response } = this.fields;
    return {
      isLoading: state[isLoading],
      controls: state[controls],
      response: state[response],
    } as RuleHistory<Entry>;
  }

  /**
   * Writes only the parts given, each under its key in the rules' state.
   */
  private change(history: Partial<RuleHistory<Entry>>): void {
    const parts = Object.entries(history) as [keyof RuleHistory<Entry>, unknown][];
    this.rulesStore.setState(
      Object.fromEntries(parts.map(([part, value]) => [this.fields[part], value])),
    );
  }
}
