/*
 * Hosts the SmartAuction workflow and leads back to the default view when the workflow emits
 * goBack. Once the appraisal, read through the inherited appraisal(), carries
 * pushedToSmartAuction, a back button appears below the workflow as well; both ways out make the
 * same ctaNav call.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CancelPillButtonComponent } from '@app/ui/buttons/cancel-pill-button.component';
import { SmartAuctionWorkflowComponent } from './smart-auction-workflow.component';

@Component({
  selector: 'send-to-smart-auction-content',
  imports: [CancelPillButtonComponent, SmartAuctionWorkflowComponent],
  template: `
    <smart-auction-workflow (goBack)="ctaNav.goToDefaultView()" />
    @if (appraisal()?.pushedToSmartAuction) {
      <cancel-pill-button label="back" isBoxy (onClick)="ctaNav.goToDefaultView()" />
    }
  `,
  styles: `
    cancel-pill-button {
      display: block;
      margin: var(--space-4) 10px;
    }
  `,
})
export class SendToSmartAuctionContentComponent extends CtaContentDirective {
  protected readonly ctaNav = inject(CtaNavService);
}
