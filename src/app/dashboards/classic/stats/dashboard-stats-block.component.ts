import { Component, input, output } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { flag } from '@app/ui/input-transforms';

/** The frame of a figure: its name, what it means, the figure itself and what it is made of. */
@Component({
  selector: 'dashboard-stats-block',
  imports: [ListStateComponent],
  template: `
    <div class="row">
      <div>
        <h2>{{ title() }}</h2>
        @if (loaded()) {
          <ng-content select="[left]" />
        }
      </div>
      @if (loaded()) {
        <ng-content select="[right]" />
      }
    </div>
    @if (loaded()) {
      <ng-content select="capsule-chart" />
    } @else {
      <list-state
        hasFailed
        failedText="dashboards.statsFailed"
        [isLoading]="!error()"
        [spinnerDiameter]="24"
        (retried)="retried.emit()"
      />
    }
  `,
  styleUrl: './dashboard-stats-block.component.scss',
  host: { '[attr.title]': 'null' },
})
export class DashboardStatsBlockComponent {
  readonly title = input('');
  readonly loaded = input(false, { transform: (value: unknown) => !!value });
  readonly error = input(false, { transform: flag });

  readonly retried = output();
}
