/*
 * Gathers the services and signals that confirmation views share, on top of the two inputs from
 * CtaContentDirective. The signals follow their stores, so an open view shows later changes too.
 * The one step settled here is cancelling; a subclass has to add the sending.
 */
import { Directive, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { getConditionTypeName } from '@app/vehicle/record/model/codes';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaContentDirective } from './cta-content.directive';

/** Base of the views that show what is about to leave, and send it once the user has confirmed. */
@Directive()
export abstract class ConfirmationContentDirective extends CtaContentDirective {
  protected readonly actionsService = inject(CtaActionsService);
  protected readonly ctaNavService = inject(CtaNavService);
  protected readonly appraisalStore = inject(AppraisalStore);
  protected readonly disclosuresStore = inject(DisclosuresStore);
  protected readonly odometerService = inject(OdometerStateService);

  /**
   * The vehicle's style goes before the appraisal's. An empty string counts as a style, since ??
   * passes over null and undefined only.
   */
  protected readonly trim = this.appraisalStore.selectSignal(
    ({ appraisal, vehicle }) => vehicle?.style ?? appraisal?.style ?? null,
  );
  protected readonly odometerDisplay = this.odometerService.display;
  protected readonly formType = this.disclosuresStore.selectSignal(({ mode }) =>
    getConditionTypeName(mode.mode),
  );
  protected readonly adjustmentTotals = this.disclosuresStore.selectSignal((state) =>
    this.disclosuresStore.getAllAdjustmentTotals(state),
  );

  onCancel(): void {
    // Cancelling only changes the view: nothing is sent.
    this.ctaNavService.goToDefaultView();
  }
}
