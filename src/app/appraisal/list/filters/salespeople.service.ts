/*
 * Fetches the salespeople for the dealership in the filters and remembers their names by id.
 * Filter tags then look a name up through nameOf without a request of their own.
 */
import { Injectable, inject } from '@angular/core';
import { ReportsService, type Salesperson } from '@app/appraisal/reports/reports.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { GenericFilter, type SearchControls } from '@app/ui/grid/model/search';
import { Observable, map, tap } from 'rxjs';
import { AppraisalListFilter } from '../model/filters';

/** The people by whom a list can be narrowed. Filters hold their ids, tags say their names. */
@Injectable({ providedIn: 'root' })
export class SalespeopleService {
  private readonly reportsService = inject(ReportsService);
  private readonly vexaService = inject(VexaService);

  /**
   * Grows with each fetch, so a person of a dealership chosen earlier can still be named. It is
   * emptied when the user scope ends.
   */
  private readonly names = new Map<number, string>();

  constructor() {
    inject(UserScope).onEnd(() => this.names.clear());
  }

  nameOf(id: number): string | null {
    return this.names.get(id) ?? null;
  }

  /** Those of the chosen dealership. */
  fetch({ filters }: SearchControls): Observable<Salesperson[]> {
    const dealerId = GenericFilter._numberValue(AppraisalListFilter.DEALERSHIP, filters);
    const isForGroup = !!this.vexaService.user?.profile.allow_group_appraisals;
    // A null answer becomes an empty list first, since the step after it loops over the people.
    // Names are stored only once somebody subscribes.
    return this.reportsService.getSalesPeople(dealerId, isForGroup).pipe(
      map((people) => people ?? []),
      tap((people) => people.forEach(({ id, name }) => this.names.set(id, name))),
    );
  }
}
