import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { MarketplaceRegistrationModalComponent } from './marketplace-registration-modal.component';

@Component({
  selector: 'marketplace-registration',
  imports: [MarketplaceRegistrationModalComponent],
  template: '<marketplace-registration-modal />',
})
export class MarketplaceRegistrationComponent extends BasePageComponent {
  constructor() {
    super(ComponentName.MarketplaceRegistrationComponent);
  }
}
