import { Directive, OnInit, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import type { Pager } from '@app/ui/grid/model/search';
import { RulesStore } from '../../store/rules.store';
import type { RuleHistoryService } from './rule-history.service';

/** A list about the open rule. What was edited and not saved is dropped when it opens. */
@Directive()
export abstract class RuleHistoryViewBase extends BaseComponent implements OnInit {
  protected readonly rulesStore = inject(RulesStore);

  protected abstract readonly service: Pick<
    RuleHistoryService<unknown, unknown>,
    'hasFailed' | 'whenSelectedRuleIdPopulated$' | 'setSortingAndSearch' | 'setNextPagerAndSearch'
  >;

  ngOnInit(): void {
    this.rulesStore.revertChangesToAllForms();
    this.takeUntilDestroyed(this.service.whenSelectedRuleIdPopulated$()).subscribe(() =>
      this.fetch(),
    );
  }

  protected abstract fetchList(): Promise<void>;

  protected fetch(): void {
    settle(this.fetchList());
  }

  protected sortBy(key: string): void {
    settle(this.service.setSortingAndSearch(key));
  }

  protected turnTo(pager: Pager): void {
    settle(this.service.setNextPagerAndSearch(pager));
  }
}

/** The list says itself that it failed; the rows stay as they were. */
function settle(fetching: Promise<void>): void {
  fetching.catch(() => undefined);
}
