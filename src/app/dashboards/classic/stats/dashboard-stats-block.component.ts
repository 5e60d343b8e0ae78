import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { flag } from '@app/ui/input-transforms';

/** The frame of a figure: its name, what it means, the figure itself and what it is made of. */
@Component({
  selector: 'dashboard-stats-block',
  imports: [CircularSpinnerComponent, TranslatePipe],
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
    } @else if (error()) {
      <p>{{ 'dashboards.statsFailed' | translate }}</p>
    } @else {
      <circular-spinner [diameter]="24" />
    }
  `,
  styleUrl: './dashboard-stats-block.component.scss',
  host: { '[attr.title]': 'null' },
})
export class DashboardStatsBlockComponent {
  readonly title = input('');
  readonly loaded = input(false, { transform: (value: unknown) => !!value });
  readonly error = input(false, { transform: flag });
}
