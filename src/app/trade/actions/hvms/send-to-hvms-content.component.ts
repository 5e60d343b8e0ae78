/*
 * Shows the vehicle form in the action column once there is an appraisal, passes that appraisal
 * on, and returns to the default view when the user cancels; sending is left to the form itself.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '../column/cta-content.directive';
import { CtaNavService } from '../engine/cta-nav.service';
import { SendToHvmsFormComponent } from './send-to-hvms-form.component';

@Component({
  selector: 'send-to-hvms-content',
  imports: [SendToHvmsFormComponent],
  template: `
    @if (appraisal(); as appraisal) {
      <send-to-hvms-form [appraisal]="appraisal" (onCancel)="ctaNavService.goToDefaultView()" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding-inline: 14px;
    }
  `,
})
export class SendToHvmsContentComponent extends CtaContentDirective {
  protected readonly ctaNavService = inject(CtaNavService);
}
