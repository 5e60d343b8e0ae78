import { Component, computed, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { getConditionTypeName } from '@app/vehicle/record/model/codes';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { filter, take } from 'rxjs';
import { CtaContentDirective } from '../column/cta-content.directive';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { InventoryPushService } from './inventory-push.service';
import { SendToInventoryFormComponent } from './send-to-inventory-form.component';

/** What was sent with the push that is still on its way. */
@Component({
  selector: 'send-to-inventory-read-only-content',
  imports: [SendToInventoryFormComponent],
  template: `
    @if (push().submittedAdjustments; as adjustments) {
      <send-to-inventory-form
        disabled
        [type]="formType()"
        [appraisal]="appraisal()"
        [odometerDisplay]="odometerDisplay()"
        [adjustmentTotals]="adjustments"
        [initialFormValue]="push().submittedFormValue"
        (onCancel)="ctaNavService.goToDefaultView()"
      />
    }
  `,
})
export class SendToInventoryReadOnlyContentComponent extends CtaContentDirective {
  private readonly actionsService = inject(CtaActionsService);
  private readonly pushService = inject(InventoryPushService);
  protected readonly ctaNavService = inject(CtaNavService);

  private readonly mode = inject(DisclosuresStore).selectSignal(({ mode }) => mode);
  protected readonly formType = computed(() => getConditionTypeName(this.mode().mode));
  protected readonly odometerDisplay = inject(OdometerStateService).display;
  protected readonly push = this.pushService.selectSignal((state) => state);

  constructor() {
    super();
    const finished$ = this.pushService.state$.pipe(
      filter(({ pushEvent }) => !pushEvent),
      take(1),
    );
    this.takeUntilDestroyed(finished$).subscribe(
      () => void this.actionsService.navigateToActionsLanding(),
    );
  }
}
