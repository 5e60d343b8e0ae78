import { Component, signal } from '@angular/core';
import type { SendToInventoryFormValue } from '@app/trade/actions/inventory-push/push-event';
import { SendToInventoryFormComponent } from '@app/trade/actions/inventory-push/send-to-inventory-form.component';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { DemoRowComponent } from '../demo-row.component';
import { demoTotals } from '../demo-totals';

/** In each mode, and as it shows what was sent. */
@Component({
  selector: 'send-to-inventory-form-demo',
  imports: [DemoRowComponent, SendToInventoryFormComponent],
  template: `
    <demo-row>
      @for (form of forms; track form.title) {
        <section>
          <h2>{{ form.title }}</h2>
          <send-to-inventory-form
            odometerDisplay="56,000 mi"
            [type]="form.type"
            [appraisal]="form.appraisal"
            [adjustmentTotals]="totals"
            [disabled]="!!form.value"
            [initialFormValue]="form.value"
            (onStatusChange)="form.status.set($event)"
            (onSubmit)="submitted.set($event)"
          />
          <code>{{ form.status() }}</code>
        </section>
      }
    </demo-row>
    <pre aria-live="polite">{{ submitted() ? stringify(submitted()) : '' }}</pre>
  `,
  styles: `
    section {
      flex: none;
      width: 310px;
      padding: var(--space-4);
    }
  `,
})
export default class SendToInventoryFormDemoComponent {
  protected readonly forms = [
    demoForm('Detailed condition', 'DETAIL', 'One owner, all services done here.'),
    demoForm('Estimated condition', 'ESTIMATE', null),
    demoForm('Already sent', 'DETAIL', null, {
      trimConfirmed: true,
      odometerConfirmed: true,
      conditionEstimateConfirmed: true,
      conditionDisclosureConfirmed: true,
      stockNumber: 'HP-20418',
      purchasePrice: 21_400,
      askingPrice: 24_900,
      comments: 'Second key is in the office',
    }),
  ];
  protected readonly totals = demoTotals;
  protected readonly submitted = signal<SendToInventoryFormValue | null>(null);
  protected readonly stringify = (value: unknown) => JSON.stringify(value, null, 2);
}

function demoForm(
  title: string,
  type: 'DETAIL' | 'ESTIMATE',
  comments: string | null,
  value: SendToInventoryFormValue | null = null,
) {
  const appraisal: Appraisal = { style: 'Rubicon 4d Convertible Utility 3.6L V6', comments };
  return { title, type, appraisal, value, status: signal('') };
}
