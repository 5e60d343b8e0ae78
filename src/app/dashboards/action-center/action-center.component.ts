import { Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { ActionCenterHeaderComponent } from './action-center-header.component';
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
    ActionCenterHeaderComponent,
    IntroTileComponent,
    TodoListComponent,
  ],
  template: `
    <action-center-header (onDealerChange)="handleDealerChange($event)" />
    <div class="columns">
      <div class="todos">
        @if (showIntroTile()) {
          <intro-tile />
        }
        <todo-list />
      </div>
      <action-center-chart-list [isLoading]="isLoading()" />
    </div>
  `,
  styleUrl: './action-center.component.scss',
})
export class ActionCenterComponent {
  readonly onDealerChange = output<string | null>();

  private readonly service = inject(ActionCenterService);
  protected readonly isLoading = toSignal(this.service.isLoading$, { requireSync: true });
  protected readonly showIntroTile = toSignal(
    this.service.todos$.pipe(
      map(({ status, hasFailed }) => status === TodoListStatus.TODOS_NOT_PRESENT && !hasFailed),
    ),
    { requireSync: true },
  );

  protected handleDealerChange(dealerId: string | null): void {
    this.onDealerChange.emit(dealerId);
  }
}
