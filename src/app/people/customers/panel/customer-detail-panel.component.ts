import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { CustomerAdditionalDetailsComponent } from './customer-additional-details.component';
import { CustomerBasicInfoComponent } from './customer-basic-info.component';
import { CustomerLeaseDetailsComponent } from './customer-lease-details.component';
import { CustomerServiceDetailsComponent } from './customer-service-details.component';

/** Who offers the vehicle: on the appraisal's page, where the customer looks on. */
@Component({
  selector: 'customer-detail-panel',
  imports: [
    AfterPictureDirective,
    CustomerAdditionalDetailsComponent,
    CustomerBasicInfoComponent,
    CustomerLeaseDetailsComponent,
    CustomerServiceDetailsComponent,
    TranslatePipe,
  ],
  template: `
    <ng-container *afterPicture>
      <h3>{{ 'customerInformation' | translate }}</h3>
      <customer-lease-details />
      <div class="columns">
        <customer-basic-info />
        <customer-additional-details *afterPicture />
      </div>
      <customer-service-details header="serviceDetails" />
    </ng-container>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      padding: var(--space-4);
    }

    h3 {
      font: 16px / 24px var(--font-medium);
    }

    .columns {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(320px, 100%), 1fr));
      gap: var(--space-5) var(--space-8);
    }
  `,
})
export class CustomerDetailPanelComponent {}
