/*
 * Loads the figures of one kind of dashboard statistic and draws them as a count with its change
 * and a capsule chart. The kind selects both the request to the store and the reader that turns
 * the reply into common figures. Until figures exist, the template shows a list state that covers
 * loading and failure and offers a retry, which runs the same load again.
 */
import { Component, OnInit, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import type { DashboardStatsKind } from '../store/dashboard-state';
import { DashboardStateService } from '../store/dashboard-state.service';
import { CapsuleChartComponent } from './capsule-chart.component';
import { StatsChangeComponent } from './stats-change.component';
import { StatsFigures, statsReaders } from './stats-figures';

/** A figure: its name, what it means, how it changed and what it is made of. */
@Component({
  selector: 'dashboard-stats-block',
  imports: [CapsuleChartComponent, ListStateComponent, StatsChangeComponent, TranslatePipe],
  template: `
    <div class="row">
      <div>
        <h2>{{ kind() | translate }}</h2>
        @if (figures(); as shown) {
          {{ shown.period ? '' : ('last30Days' | translate) }}
          <div class="detail">{{ shown.detail }}</div>
        }
      </div>
      @if (figures(); as shown) {
        <stats-change
          [count]="shown.count"
          [change]="shown.percentage"
          [caption]="shown.period ?? ('previous30Days' | translate)"
        />
      }
    </div>
    @if (figures(); as shown) {
      <capsule-chart [config]="shown.segments" />
    } @else {
      <list-state
        hasFailed
        failedText="dashboards.statsFailed"
        [isLoading]="!hasFailed()"
        [spinnerDiameter]="24"
        (retried)="load(kind())"
      />
    }
  `,
  styleUrl: './dashboard-stats-block.component.scss',
  host: { '[attr.data-qa]': "'dashboard-stats-block-' + kind()" },
})
export class DashboardStatsBlockComponent extends BaseComponent implements OnInit {
  readonly kind = input.required<DashboardStatsKind>();

  private readonly store = inject(DashboardStateService);
  /**
   * Must stay a field initializer or move to the constructor, because statsReaders() calls
   * inject().
   */
  private readonly readers = statsReaders();
  protected readonly hasFailed = signal(false);
  protected readonly figures = signal<StatsFigures | null>(null);

  ngOnInit(): void {
    // A required input has no value in the constructor, so the first load waits for this hook. A
    // later change of kind does not load again.
    this.load(this.kind());
  }

  /**
   * The type parameter ties the reply to the reader of the same kind, so a mismatch fails to
   * compile.
   */
  protected load<Kind extends DashboardStatsKind>(kind: Kind): void {
    // Puts the list state back to loading during a retry, since its isLoading is the reverse of
    // this flag.
    this.hasFailed.set(false);
    this.takeUntilDestroyed(this.store.getStats(kind)).subscribe({
      next: (stats) => this.figures.set(this.readers[kind](stats)),
      error: (error) => {
        logError(error);
        this.hasFailed.set(true);
      },
    });
  }
}
