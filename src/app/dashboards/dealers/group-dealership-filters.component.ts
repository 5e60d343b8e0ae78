/*
 * Offers up to two search fields, one for dealer groups and one for dealerships, depending on the
 * user's role. Typed text goes into a subject, and latest turns the searches into a signal of
 * options. Selections are kept in the page store rather than here, so they outlive this component.
 * Choosing a group only changes which dealerships are offered, whereas choosing a dealership also
 * clears the dashboard on screen, has it loaded again and tells the parent.
 */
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
import { DashboardPageStore } from '../dashboard-page.store';

type TextChoice = Choice<string, string>;

interface DealerSearch {
  readonly text: string;
  /**
   * Null searches without regard to a group.
   */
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
        [selectedOption]="dealerGroup()"
        [options]="groupOptions()"
        [disabled]="disabled()"
        (onKeyup)="searchForDealerGroups($event)"
        (onOptionSelect)="handleDealerGroupSelect($event)"
      />
    }
    @if (showDealerFilter) {
      <typeahead
        [placeholder]="unchosen()"
        dataQa="dealership-filter"
        [selectedOption]="dealer()"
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
  /** Stands in the field until a dealership is chosen. */
  readonly unchosen = input('dealership');
  /** Null when the choice is cleared. */
  readonly onDealerSelected = output<string | null>();

  private readonly reports = inject(ReportsService);
  private readonly vexaService = inject(VexaService);
  private readonly page = inject(DashboardPageStore);

  protected readonly dealerGroup = this.page.selectSignal(({ dealerGroup }) => dealerGroup);
  protected readonly dealer = this.page.selectSignal(({ dealer }) => dealer);

  /**
   * Read once when the component is created; a later change of role does not show or hide the
   * fields.
   */
  protected readonly showGroupFilter = this.vexaService.isBasicAdminOrSuperAdminRole;
  protected readonly showDealerFilter = mayChooseDealer(this.vexaService);

  /**
   * Both subjects must be declared before the option signals, which subscribe to them while the
   * fields are initialized.
   */
  private readonly groupSearch = new Subject<string>();
  private readonly dealerSearch = new Subject<DealerSearch>();

  protected readonly groupOptions = latest(this.groupSearch, (text) =>
    this.reports.getDealershipsGroups(text).pipe(map(toGroupChoices)),
  );
  protected readonly dealerOptions = latest(this.dealerSearch, ({ text, groupId }) =>
    this.reports.getDealershipsByDealerGroup(text, groupId).pipe(map(toDealerChoices)),
  );

  /**
   * Fills the options before anything is typed, starting from the labels of a choice still in the
   * store. A plain subject does not replay, so this works only because the option signals have
   * already subscribed.
   */
  constructor() {
    this.searchForDealerGroups(this.dealerGroup()?.label);
    this.searchForDealersByGroupId(this.dealer()?.label);
  }

  protected searchForDealerGroups(text?: string): void {
    this.groupSearch.next(text ?? '');
  }

  protected searchForDealersByGroupId(text?: string): void {
    const group = this.dealerGroup();
    // Null stays null, while a group with the id '42' is searched for as the number 42.
    this.dealerSearch.next({ text: text ?? '', groupId: group && Number(group.id) });
  }

  protected handleDealerGroupSelect(choice: unknown): void {
    const dealerGroup = choice as TextChoice | null;
    // Set before the searches, because searchForDealersByGroupId reads the group from the store.
    // It uses setState and not choose, so the dashboard on screen stays.
    this.page.setState({ dealerGroup });
    this.searchForDealerGroups(dealerGroup?.label);
    // Without text, so that what was typed for the former group does not narrow the new one's
    // dealerships.
    this.searchForDealersByGroupId();
  }

  protected handleDealerSelect(choice: unknown): void {
    const dealer = choice as TextChoice | null;
    // Also called for a cleared field: null then stands for the user's own dealership.
    this.page.choose({ dealer });
    this.searchForDealersByGroupId(dealer?.label);
    this.onDealerSelected.emit(dealer?.id ?? null);
  }
}

/**
 * The basic role is ruled out first, whatever else holds. Admins may always choose; others need
 * both membership of a group and the profile's permission. A group member whose
 * allow_group_appraisals is off therefore gets false.
 */
export function mayChooseDealer(vexaService: VexaService): boolean {
  const { isBasicUserRole, isBasicAdminOrSuperAdminRole, userIsPartOfAGroup, user } = vexaService;
  if (isBasicUserRole) return false;
  const seesGroup = userIsPartOfAGroup && !!user?.profile.allow_group_appraisals;
  return isBasicAdminOrSuperAdminRole || seesGroup;
}

/** The choices found last. A newer search drops the one under way; a failed one changes nothing. */
function latest<Search>(
  searches: Observable<Search>,
  find: (search: Search) => Observable<Choice<number, string>[]>,
) {
  // The error is caught inside switchMap, on the single search; caught outside, the first failure
  // would end the stream and later typing would find nothing. Numeric ids become strings to match
  // the choices in the store, as 42 becomes '42'.
  const choices = searches.pipe(
    switchMap((search) =>
      find(search).pipe(
        catchError((error) => {
          logError(error);
          // Completes without a value, which leaves the former options in place.
          return EMPTY;
        }),
      ),
    ),
    map((found) => found.map(({ id, label }): TextChoice => ({ id: String(id), label }))),
  );
  // Needs an injection context, so latest may be called only from a field initializer or the
  // constructor. The subscription ends with the component.
  return toSignal(choices, { initialValue: [] });
}
