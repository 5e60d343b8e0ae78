import { Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReportsService } from '@app/appraisal/reports/reports.service';
import type { Choice } from '@app/core/common/choices';
import { logError } from '@app/core/session/http/errors';
import { toDealerChoices, toGroupChoices } from '@app/core/session/tolvan/endpoints';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TypeaheadComponent } from '@app/ui/forms/inputs/typeahead.component';
import { flag } from '@app/ui/input-transforms';
import { EMPTY, Observable, Subject, catchError, map, switchMap } from 'rxjs';
import { DealerChoice } from './dealer-choice';

type TextChoice = Choice<string, string>;

interface DealerSearch {
  readonly text: string;
  readonly groupId: number | null;
}

/** Narrows the dashboards to one dealership, for users who may look beyond their own. */
@Component({
  selector: 'group-dealership-filters',
  imports: [TypeaheadComponent],
  template: `
    @if (showGroupFilter) {
      <typeahead
        placeholder="dealerGroup"
        dataQa="dealer-group-filter"
        [selectedOption]="choice.group()"
        [options]="groupOptions()"
        [disabled]="disabled()"
        (onKeyup)="searchForDealerGroups($event)"
        (onOptionSelect)="handleDealerGroupSelect($event)"
      />
    }
    @if (showDealerFilter) {
      <typeahead
        placeholder="dealership"
        dataQa="dealership-filter"
        [selectedOption]="choice.dealer()"
        [options]="dealerOptions()"
        [disabled]="disabled()"
        (onKeyup)="searchForDealersByGroupId($event)"
        (onOptionSelect)="handleDealerSelect($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: var(--space-2);
    }

    typeahead {
      width: 300px;
    }

    @media (max-width: 767px) {
      :host,
      typeahead {
        width: 100%;
      }
    }
  `,
})
export class GroupDealershipFiltersComponent {
  readonly disabled = input(false, { transform: flag });
  /** Null when the choice is cleared. */
  readonly onDealerSelected = output<string | null>();

  private readonly reports = inject(ReportsService);
  private readonly vexaService = inject(VexaService);
  protected readonly choice = inject(DealerChoice);

  protected readonly showGroupFilter = this.vexaService.isBasicAdminOrSuperAdminRole;
  protected readonly showDealerFilter = this.determineShowDealer();

  private readonly groupSearch = new Subject<string>();
  private readonly dealerSearch = new Subject<DealerSearch>();

  protected readonly groupOptions = latest(this.groupSearch, (text) =>
    this.reports.getDealershipsGroups(text).pipe(map(toGroupChoices)),
  );
  protected readonly dealerOptions = latest(this.dealerSearch, ({ text, groupId }) =>
    this.reports.getDealershipsByDealerGroup(text, groupId).pipe(map(toDealerChoices)),
  );

  constructor() {
    this.searchForDealerGroups(this.choice.group()?.label);
    this.searchForDealersByGroupId(this.choice.dealer()?.label);
  }

  protected searchForDealerGroups(text?: string): void {
    this.groupSearch.next(text ?? '');
  }

  protected searchForDealersByGroupId(text?: string): void {
    const group = this.choice.group();
    this.dealerSearch.next({ text: text ?? '', groupId: group && Number(group.id) });
  }

  protected handleDealerGroupSelect(choice: unknown): void {
    const group = choice as TextChoice | null;
    this.choice.group.set(group);
    this.searchForDealerGroups(group?.label);
    this.searchForDealersByGroupId();
  }

  protected handleDealerSelect(choice: unknown): void {
    const dealer = choice as TextChoice | null;
    this.choice.dealer.set(dealer);
    this.searchForDealersByGroupId(dealer?.label);
    this.onDealerSelected.emit(dealer?.id ?? null);
  }

  private determineShowDealer(): boolean {
    const { isBasicUserRole, isBasicAdminOrSuperAdminRole, userIsPartOfAGroup, user } =
      this.vexaService;
    if (isBasicUserRole) return false;
    const seesGroup = userIsPartOfAGroup && !!user?.profile.allow_group_appraisals;
    return isBasicAdminOrSuperAdminRole || seesGroup;
  }
}

/** The choices found last. A newer search drops the one under way; a failed one changes nothing. */
function latest<Search>(
  searches: Observable<Search>,
  find: (search: Search) => Observable<Choice<number, string>[]>,
) {
  const choices = searches.pipe(
    switchMap((search) =>
      find(search).pipe(
        catchError((error) => {
          logError(error);
          return EMPTY;
        }),
      ),
    ),
    map((found) => found.map(({ id, label }): TextChoice => ({ id: String(id), label }))),
  );
  return toSignal(choices, { initialValue: [] });
}
