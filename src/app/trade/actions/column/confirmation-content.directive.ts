import { Directive, OnInit, inject, signal } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaContentDirective } from './cta-content.directive';

/** Base of the views that show what is about to leave, and send it once the user has confirmed. */
@Directive()
export abstract class ConfirmationContentDirective extends CtaContentDirective implements OnInit {
  protected readonly actionsService = inject(CtaActionsService);
  protected readonly ctaNavService = inject(CtaNavService);
  protected readonly appraisalStore = inject(AppraisalStore);
  protected readonly appraisalDataService = inject(AppraisalDataService);
  protected readonly disclosuresStore = inject(DisclosuresStore);
  protected readonly odometerService = inject(OdometerStateService);

  protected readonly trim = signal<string | null>(null);
  protected readonly odometerDisplay = this.odometerService.selectSignal(
    ({ commaSeparatedLowercaseUnitsDisplay }) => commaSeparatedLowercaseUnitsDisplay,
  );
  protected readonly adjustmentTotals = this.disclosuresStore.selectSignal((state) =>
    this.disclosuresStore.getAllAdjustmentTotals(state),
  );

  ngOnInit(): void {
    const { style } = this.appraisalStore.getAppraisal();
    this.trim.set(this.appraisalStore.getVehicle()?.style ?? style ?? null);
    this.takeUntilDestroyed(this.skipOne(this.appraisalDataService.trimChange$)).subscribe(
      (change) => this.trim.set(change.style ?? null),
    );
  }

  onCancel(): void {
    this.ctaNavService.goToDefaultView();
  }
}
