/*
 * Draws a tab for each list that the sidebar's state enables, with a number beside it. The numbers
 * come from the dashboard while the filters name no dealership or group, and otherwise from
 * counting the tabs' lists for that choice. The dashboard is fetched again when the user's dealer
 * id changes. A prospect that is started shifts two of its numbers locally, and the tabs follow
 * because they read the same stream.
 */
import { Component, OnInit, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isEqualDeep } from '@app/core/utils/records';
import { SidebarService } from '@app/shell/sidebar/sidebar.service';
import { ListTab } from '@app/ui/grid/list/list-tab';
import { ListTabsComponent } from '@app/ui/grid/list/list-tabs.component';
import { AppraisalService } from '@app/vehicle/record/api/appraisal.service';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { AppraisalListType } from '@app/vehicle/rows/list-types';
import { pick } from 'lodash-es';
import { combineLatest, distinctUntilChanged, filter, map, of, switchMap } from 'rxjs';
import { AppraisalListDataService } from '../store/appraisal-list-data.service';

const { PROSPECT, SERVICE_DRIVE, ACTIVE, OFFER, ARCHIVED } = AppraisalListType;

/** The lists that the user may open, each with the number of its appraisals. */
@Component({
  selector: 'appraisal-category-stats',
  imports: [ListTabsComponent],
  template: `
    <list-tabs
      [tabs]="tabs()"
      [totals]="totals()"
      [found]="found()"
      [selectedId]="listType()"
      (onSelect)="onSelect.emit($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AppraisalCategoryStatsComponent extends BaseComponent implements OnInit {
  readonly listType = input<string | null>();
  readonly found = input<number | null>();

  readonly onSelect = output<ListTab['id']>();

  private readonly appraisalService = inject(AppraisalService);
  private readonly appraisalEvents = inject(AppraisalEvents);
  private readonly vexaService = inject(VexaService);
  private readonly sidebar = inject(SidebarService);
  private readonly data = inject(AppraisalListDataService);

  private readonly elements = this.sidebar.selectSignal((state) => state.elements);
  /**
   * The array sets the order of the tabs. One id does three jobs: it is the key in the sidebar's
   * elements, the end of the link and the name under which the list is counted.
   */
  protected readonly tabs = computed(() =>
    [PROSPECT, SERVICE_DRIVE, ACTIVE, OFFER, ARCHIVED]
      .filter(({ id }) => this.elements()[id])
      .map(({ id, label }) =>
        ListTab.create({
          id,
          label,
          navLink: `/report/${id}`,
          ...(id === SERVICE_DRIVE.id && { mobileLabel: 'service' }),
          ...(id === OFFER.id && { icon: 'monetization_on', iconColor: BrontideColor.Green }),
        }),
      ),
  );

  /**
   * The filters change for many reasons, but only these two fields matter to the totals. Each pick
   * makes a new object, so they are compared by value; by reference, every change of a filter
   * would count all lists again. Below, 0 and null both mean no choice: { dealer_id: 0, group_id:
   * null } keeps the dashboard's numbers, while a dealer_id of 102 starts a count, and switchMap
   * drops the one before it.
   */
  private readonly dealership$ = this.data.filters$.pipe(
    map((filters) => pick(filters, 'dealer_id', 'group_id')),
    distinctUntilChanged((a, b) => isEqualDeep(a, b)),
  );
  /** The dashboard counts all that the user may see, whatever dealership is chosen. */
  protected readonly totals = toSignal<Record<string, number | null>>(
    combineLatest([this.appraisalService.dashboardData$, this.dealership$]).pipe(
      switchMap(([counters, dealership]) =>
        Object.values(dealership).some(Boolean)
          ? this.data.countLists(
              this.tabs().map(({ id }) => String(id)),
              dealership,
            )
          : of({ ...counters }),
      ),
    ),
  );

  ngOnInit(): void {
    this.sidebar.init();
    // The filter stands before distinctUntilChanged on purpose: an id that passes by while the
    // username or password is missing isn't remembered, so the same id still triggers the first
    // fetch once both are there. After that, a new user object with the same dealer id fetches
    // nothing.
    this.takeUntilDestroyed(this.vexaService.user$)
      .pipe(
        filter(() => this.vexaService.hasUsernameAndPassword),
        map((user) => user?.profile.dealer?.id),
        distinctUntilChanged(),
      )
      .subscribe(() => this.appraisalService.fetchDashboardData());
    this.takeUntilDestroyed(this.appraisalEvents.prospectStarted$).subscribe(() =>
      this.moveOneToActive(),
    );
  }

  /** Ahead of the next count. A number that isn't known stays unknown. */
  private moveOneToActive(): void {
    // Before the first reply there is no value, both numbers are undefined and the patch is empty.
    // The checks are against null and not for truth, because 0 is a known number: 0 prospects stay
    // at 0, and 0 active become 1.
    const { prospects, active } = this.appraisalService.dashboardData$.value ?? {};
    this.appraisalService.patchDashboardData({
      ...(prospects != null && { prospects: Math.max(prospects - 1, 0) }),
      ...(active != null && { active: active + 1 }),
    });
  }
}
