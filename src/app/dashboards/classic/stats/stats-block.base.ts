import { Directive, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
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
  LabelPipe,
  StatsChangeComponent,
  TranslatePipe,
];

@Directive()
export abstract class StatsBlockBase<Kind extends DashboardStatsKind> extends BaseComponent {
  protected readonly stats = signal<StatsByKind[Kind] | null>(null);
  protected readonly error = signal(false);
  protected readonly branding = inject(VexaService).user?.profile.dealer.branding;

  private readonly translation = inject(TranslationService);
  private readonly store = inject(DashboardStateService);

  // eslint-disable-next-line @angular-eslint/prefer-inject -- the block's own kind, not a service
  constructor(private readonly kind: Kind) {
    super();
    this.load();
  }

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
