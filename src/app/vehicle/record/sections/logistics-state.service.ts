import { Injectable } from '@angular/core';
import { isEqualDeep } from '@app/core/utils/records';
import { distinctUntilChanged, map } from 'rxjs';
import { SectionStore } from './section-store';

/** The links of the appraisal's transport order. */
export interface LogisticsState {
  logistics_order_url: string | null;
  logistics_widget_url: string | null;
}

@Injectable({ providedIn: 'root' })
export class LogisticsStateService extends SectionStore<LogisticsState> {
  constructor() {
    super({ logistics_order_url: null, logistics_widget_url: null });
  }

  override init(): void {
    if (this.didInit) return;
    const links$ = this.appraisalStore.appraisal$.pipe(
      map((appraisal) => ({
        logistics_order_url: appraisal?.logistics_order_url ?? null,
        logistics_widget_url: appraisal?.logistics_widget_url ?? null,
      })),
      distinctUntilChanged((a, b) => isEqualDeep(a, b)),
    );
    this.takeUntilDestroyed(links$).subscribe((links) => this.setState(links));
    super.init();
  }
}
