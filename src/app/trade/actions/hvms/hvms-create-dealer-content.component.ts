/*
 * Hosts the dealer form inside the action column and ties it to SendToHvmsService. The service's
 * state supplies the choices and disables the form while a dealer is being created. Submitting
 * hands the dealer to the service, which also changes the view after success; cancelling changes
 * it from here.
 */
import { Component, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { CtaContentDirective } from '../column/cta-content.directive';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaViewId } from '../engine/cta-view-id';
import { DealerFormComponent } from './dealer-form.component';
import { SendToHvmsService } from './send-to-hvms.service';

@Component({
  selector: 'hvms-create-dealer-content',
  imports: [DealerFormComponent, ListStateComponent],
  template: `
    @if (sendToHvmsState().didChoicesFail) {
      <list-state hasFailed [isEmpty]="false" (retried)="service.fetchData()" />
    }
    <dealer-form
      [isDebugMode]="false"
      [dealerTypes]="sendToHvmsState().dealerTypes"
      [states]="sendToHvmsState().states"
      [disabled]="sendToHvmsState().createDealerLoading"
      (onSubmit)="service.createNewHvmsDealerAndGoBackToHvmsView($event)"
      (onCancel)="backToForm()"
    />
  `,
  styles: `
    :host {
      display: block;
      padding-inline: 14px;
    }
  `,
})
export class HvmsCreateDealerContentComponent extends CtaContentDirective {
  private readonly ctaNavService = inject(CtaNavService);
  protected readonly service = inject(SendToHvmsService);
  protected readonly sendToHvmsState = this.service.selectSignal((state) => state);

  /**
   * Sends nothing and leaves submittedProps alone, so the vehicle form can restore what was
   * entered before.
   */
  protected backToForm(): void {
    this.ctaNavService.setViewById(CtaViewId.SendToHvms);
  }
}
