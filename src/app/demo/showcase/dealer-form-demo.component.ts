import { Component } from '@angular/core';
import { DealerFormComponent } from '@app/trade/actions/hvms/dealer-form.component';

const choice = (label: string, value: string) => ({ label, value, description: null });

@Component({
  selector: 'dealer-form-demo',
  imports: [DealerFormComponent],
  template: `<dealer-form isDebugMode [dealerTypes]="dealerTypes" [states]="states" />`,
  styles: `
    :host {
      display: block;
      max-width: 700px;
    }
  `,
})
export default class DealerFormDemoComponent {
  protected readonly dealerTypes = [choice('Type One', 'one'), choice('Type Two', 'two')];
  protected readonly states = [choice('Pennsylvania', 'PA'), choice('California', 'CA')];
}
