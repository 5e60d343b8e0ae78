/*
 * Gives stats components one way to load, hold and convert a single kind of statistic. A subclass
 * names its kind and implements figuresOf(); on init the reply goes into a private signal, from
 * which figures is computed for the template. A failure sets the error flag, and load() can be
 * called again.
 */
import { Directive, OnInit, computed, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import type { DashboardStatsKind, StatsByKind } from '../store/dashboard-state';
import { DashboardStateService } from '../store/dashboard-state.service';
import { CapsuleChartComponent, CapsuleChartSegment } from './capsule-chart.component';
import { DashboardStatsBlockComponent } from './dashboard-stats-block.component';
import { StatsChangeComponent } from './stats-change.component';

export const statsBlockImports = [
  CapsuleChartComponent,
  DashboardStatsBlockComponent,
  StatsChangeComponent,
  TranslatePipe,
];

interface StatsFigures {
  count: number;
  percentage: number;
  /** Without one, the thirty days before. */
  period?: string;
  detail?: string;
  segments: CapsuleChartSegment[];
}

/** A block says what its figures mean; all are drawn by one template. */
@Directive()
export abstract class StatsBlockBase<Kind extends DashboardStatsKind>
  extends BaseComponent
  implements OnInit
{
  /**
   * Subclass fields are set after those of this class, so initializers here cannot read it;
   * ngOnInit is the first use.
   */
  protected abstract readonly kind: Kind;

  protected readonly error = signal(false);
  protected readonly branding = inject(VexaService).user?.profile.dealer.branding;
  protected readonly translation = inject(TranslationService);
  /**
   * Typed as string, since the inferred literal type would keep subclasses from overriding it with
   * another text.
   */
  protected readonly heading: string = 'last30Days';

  private readonly store = inject(DashboardStateService);
  private readonly stats = signal<StatsByKind[Kind] | null>(null);
  /**
   * Null until the first reply, so figuresOf() is not called without data. It runs inside a
   * computed and must not write signals.
   */
  protected readonly figures = computed(() => {
    const stats = this.stats();
    return stats && this.figuresOf(stats);
  });

  ngOnInit(): void {
    this.load();
  }

  protected abstract figuresOf(stats: StatsByKind[Kind]): StatsFigures;

  /**
   * Stats from an earlier reply stay in place while loading again and after a failure.
   */
  protected load(): void {
    this.error.set(false);
    this.takeUntilDestroyed(this.store.getStats(this.kind)).subscribe({
      next: (stats) => this.stats.set(stats),
      error: (error) => {
        logError(error);
        this.error.set(true);
      },
    });
  }

  protected segment(value: number, color: string, key: string | null): CapsuleChartSegment {
    return { value, color, title: key ? this.translation.translate(key) : '' };
  }
}
