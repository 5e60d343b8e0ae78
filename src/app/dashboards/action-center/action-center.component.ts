/*
 * Lays out the dealership filter, the to-do list and the charts around data that lives in a shared
 * service. A choice in the filter makes the page ask that service for both loads again, and the
 * results come back through its streams, not through this class.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';
import { map } from 'rxjs';
import { GroupDealershipFiltersComponent } from '../dealers/group-dealership-filters.component';
import { ActionCenterService } from './action-center.service';
import { ActionCenterChartListComponent } from './charts/action-center-chart-list.component';
import { TodoListStatus } from './data/todo-groups';
import { IntroTileComponent } from './intro-tile.component';
import { TodoListComponent } from './todos/todo-list.component';

/** What the dealership has to do, and how it did in the last 30 days. */
@Component({
  selector: 'action-center',
  imports: [
    ActionCenterChartListComponent,
    GroupDealershipFiltersComponent,
    IntroTileComponent,
    SidebarTogglerComponent,
    TodoListComponent,
    TranslatePipe,
  ],
  template: `
    <header>
      <sidebar-toggler />
      <h1>{{ 'actionCenter.title' | translate }}</h1>
      <group-dealership-filters
        unchosen="allDealershipsSelectOption"
        (onDealerSelected)="reload()"
      />
    </header>
    <div class="columns">
      <div class="todos">
        @if (showIntroTile()) {
          <intro-tile />
        }
        <todo-list />
      </div>
      <action-center-chart-list />
    </div>
  `,
  styleUrl: './action-center.component.scss',
})
export class ActionCenterComponent {
  private readonly service = inject(ActionCenterService);
  protected readonly showIntroTile = toSignal(
    this.service.todos$.pipe(
      map(({ status, hasFailed }) => status === TodoListStatus.TODOS_NOT_PRESENT && !hasFailed),
    ),
    { requireSync: true },
  );

  /**
   * The event's value isn't passed on: both loads read the dealership from the page store, which
   * must hold the new choice by then.
   */
  protected reload(): void {
    this.service.fetchTodoList();
    this.service.getCharts();
  }
}
