/*
 * Draws one button for a fixed action and hands its value to CtaActionsService, the same way that
 * a choice from the action list takes.
 */
import { Component, inject } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaType } from '../engine/cta-type';

@Component({
  selector: 'consumer-accepts-offer-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      flavorKey="cancel"
      width="100%"
      height="34px"
      isBoxy
      [label]="type.label"
      (onClick)="actionsService.handleSelectedAction(type.value)"
    />
  `,
})
export class ConsumerAcceptsOfferButtonComponent {
  protected readonly actionsService = inject(CtaActionsService);
  /**
   * Label and value come from one type, so the text cannot drift from what is run.
   */
  protected readonly type = CtaType.MarkPurchasedConsumerAcceptsOffer;
}
