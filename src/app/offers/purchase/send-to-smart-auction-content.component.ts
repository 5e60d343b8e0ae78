/*
 * Hosts the smart auction workflow as a view of the actions column and turns its back event into a
 * return to the default view.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/actions/column/cta-content.directive';
import { CtaNavService } from '@app/actions/engine/cta-nav.service';
import { SmartAuctionWorkflowComponent } from './smart-auction-workflow.component';

@Component({
  selector: 'send-to-smart-auction-content',
  imports: [SmartAuctionWorkflowComponent],
  template: `<smart-auction-workflow (goBack)="ctaNav.goToDefaultView()" />`,
})
export class SendToSmartAuctionContentComponent extends CtaContentDirective {
  protected readonly ctaNav = inject(CtaNavService);
}
