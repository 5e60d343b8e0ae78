import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import type { Choice } from '@app/core/common/choices';
import { UserScope } from '@app/core/state/user-scope';
import { map } from 'rxjs';
import type { ShownDashboard } from './bi/dashboard-records';

type NamedChoice = Choice<string, string>;

interface DashboardChoice {
  /** Null for the user's own dealership. */
  dealer: NamedChoice | null;
  /** Null for the action center. */
  dashboardId: number | null;
}

export interface DashboardPageState extends DashboardChoice {
  /** How it stands with the list of dashboards to choose from. */
  list: 'loading' | 'failed' | 'loaded';
  /** Only narrows the dealerships on offer. */
  dealerGroup: NamedChoice | null;
  /** Null until the chosen one is there. */
  dashboard: ShownDashboard | null;
  hasFailed: boolean;
  /** Counts the choices: the same one again is a new one. */
  choiceNumber: number;
}

const AT_FIRST: DashboardChoice = { dealer: null, dashboardId: null };
const OWN_DEALERSHIP = { dealer: null, dealerGroup: null };

/** What the dashboard page shows: whose figures, which dashboard, and whether that is there yet. */
@Injectable({ providedIn: 'root' })
export class DashboardPageStore extends BaseStore<DashboardPageState> {
  readonly dealerId$ = this.select$(({ dealer }) => dealer?.id ?? null);
  /** Emits at each choice, also of a dealership: the dashboard then has to be loaded again. */
  readonly dashboardId$ = this.select$(({ choiceNumber }) => choiceNumber).pipe(
    map(() => this.state.dashboardId),
  );

  /** What the user looked at when he left the page. */
  private former: Pick<DashboardPageState, 'dealer' | 'dealerGroup'> = OWN_DEALERSHIP;

  constructor() {
    super({
      ...AT_FIRST,
      list: 'loading',
      dealerGroup: null,
      dashboard: null,
      hasFailed: false,
      choiceNumber: 0,
    });
    inject(UserScope).onEnd(() => {
      this.reset();
      this.former = OWN_DEALERSHIP;
    });
  }

  /** Takes off the screen at once what belongs to the former choice. */
  choose(choice: Partial<DashboardChoice>): void {
    const choiceNumber = this.state.choiceNumber + 1;
    this.setState({ ...choice, dashboard: null, hasFailed: false, choiceNumber });
  }

  /** For the way back, as from the list behind a task. */
  restoreDealership(): void {
    const { dealer, dealerGroup } = this.former;
    this.setState({ dealerGroup });
    this.choose({ dealer });
  }

  reset(): void {
    const { dealer, dealerGroup } = this.state;
    this.former = { dealer, dealerGroup };
    this.setState({ dealerGroup: null, list: 'loading' });
    this.choose(AT_FIRST);
  }
}
