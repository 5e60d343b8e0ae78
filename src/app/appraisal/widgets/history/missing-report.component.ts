import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import type { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import type { CarfaxStateService } from '@app/vehicle/history/reports/carfax-state.service';

/** Why a widget has no history report to show. */
@Component({
  selector: 'missing-report',
  imports: [ListStateComponent],
  template: `
    <list-state
      failedText="widgets.reportNotLoaded"
      [emptyText]="vin() ? emptyText() : 'vehicleHasNoVin'"
      [isLoading]="isAwaited()"
      [hasFailed]="reports().hasFailed()"
      (retried)="reports().tryAgain()"
    />
  `,
})
export class MissingReportComponent {
  readonly reports = input.required<CarfaxStateService | AutocheckStateService>();
  /** For a vehicle that the provider doesn't know. */
  readonly emptyText = input<string>();

  private readonly page = inject(AppraisalPageState);
  protected readonly vin = computed(() => this.page.appraisal()?.vin);
  protected readonly isAwaited = computed(
    () => !!this.vin() && !this.reports().hasCome() && !this.reports().hasFailed(),
  );

  constructor() {
    effect(() => {
      const vin = this.vin();
      if (vin && this.isAwaited()) untracked(() => this.reports().load(vin));
    });
  }
}
