import { Component } from '@angular/core';
import { SendToHvmsFormComponent } from '@app/trade/actions/hvms/send-to-hvms-form.component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';

@Component({
  selector: 'send-to-hvms-form-demo',
  imports: [SendToHvmsFormComponent],
  template: `
    <h2>Send to HVMS</h2>
    <send-to-hvms-form [appraisal]="appraisal" />
  `,
  styles: `
    :host {
      display: block;
      max-width: 340px;
    }
  `,
})
export default class SendToHvmsFormDemoComponent {
  protected readonly appraisal: Appraisal = {
    style: 'Rubicon 4d Convertible Utility 3.6L V6',
    odometer: 56_000,
    comments: 'These are my comments for the detail form.',
  };
}
