/*
 * Runs the searches for dealerships and groups and publishes the results on two subjects that the
 * typeaheads read. Each kind has one running search, and a new one replaces it. A dealership
 * search is narrowed to the group in the grid's filters, so that filter must be written before the
 * search starts. The full list of groups is kept for reuse, and everything found is dropped when
 * the user scope ends.
 */
import { Injectable, inject } from '@angular/core';
import { ReportsService } from '@app/appraisal/reports/reports.service';
import type { Choice } from '@app/core/common/choices';
import { logError } from '@app/core/session/http/errors';
import { toDealerChoices, toGroupChoices } from '@app/core/session/tolvan/endpoints';
import { UserScope } from '@app/core/state/user-scope';
import { GenericFilter } from '@app/ui/grid/model/search';
import { BehaviorSubject, Observable, Subject, Subscription, map } from 'rxjs';
import { AppraisalListFilter } from '../model/filters';
import { AppraisalListGridService } from '../store/appraisal-list-grid.service';

type DealerChoice = Choice<number, string>;

/** Finds dealerships and their groups by name. What was found stays for the next visit. */
@Injectable({ providedIn: 'root' })
export class DealershipSearchService {
  /**
   * A BehaviorSubject hands its latest choices to a late subscriber, so a reopened filter has them
   * without waiting.
   */
  readonly dealershipChoices$ = new BehaviorSubject<DealerChoice[]>([]);
  readonly dealershipGroupChoices$ = new BehaviorSubject<DealerChoice[]>([]);
  /** What is typed for a dealership belongs to a group that is no longer chosen. */
  readonly currentOptionsClearSignal$ = new Subject<void>();

  /**
   * The answer to the latest finished group search without text; empty until there is one.
   */
  allGroupOptions: DealerChoice[] = [];

  private readonly grid = inject(AppraisalListGridService);
  private readonly reportsService = inject(ReportsService);

  /**
   * An already closed subscription, so the first search can unsubscribe without a check.
   */
  private dealershipSearch = Subscription.EMPTY;
  private groupSearch = Subscription.EMPTY;

  constructor() {
    inject(UserScope).onEnd(() => this.forgetUser());
  }

  /** Among the dealerships of the chosen group. */
  fetchDealershipOptions(text: string): void {
    const { filters } = this.grid.getState().controls;
    const groupId = GenericFilter._numberValue(AppraisalListFilter.DEALERSHIP_GROUP, filters);
    // Otherwise a slow answer for "ab" could arrive after the one for "abc" and overwrite it.
    this.dealershipSearch.unsubscribe();
    this.dealershipSearch = this.publish(
      this.reportsService.getDealershipsByDealerGroup(text, groupId).pipe(map(toDealerChoices)),
      this.dealershipChoices$,
    );
  }

  fetchDealershipGroupOptions(text: string): void {
    // The kept groups bridge the wait; the fetch below still runs and replaces them.
    if (!text && this.allGroupOptions.length) {
      this.dealershipGroupChoices$.next(this.allGroupOptions);
    }
    this.groupSearch.unsubscribe();
    // Only an answer to an empty text is kept, as a narrowed one would pass for the full list
    // later.
    this.groupSearch = this.publish(
      this.reportsService.getDealershipsGroups(text).pipe(
        map(toGroupChoices),
        map((choices) => (text ? choices : (this.allGroupOptions = choices))),
      ),
      this.dealershipGroupChoices$,
    );
  }

  clearDealershipChoices(): void {
    this.currentOptionsClearSignal$.next();
  }

  private publish(
    choices$: Observable<DealerChoice[]>,
    target: BehaviorSubject<DealerChoice[]>,
  ): Subscription {
    // Errors are logged and not passed on: an error would end the subject for later searches. The
    // former choices stay.
    return choices$.subscribe({ next: (choices) => target.next(choices), error: logError });
  }

  private forgetUser(): void {
    // Running searches stop before the lists are emptied, or a late answer would fill them again
    // for the next user.
    this.dealershipSearch.unsubscribe();
    this.groupSearch.unsubscribe();
    this.allGroupOptions = [];
    this.dealershipChoices$.next([]);
    this.dealershipGroupChoices$.next([]);
  }
}
