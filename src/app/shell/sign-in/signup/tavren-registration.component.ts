import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { TavrenRegistrationModalComponent } from './tavren-registration-modal.component';

@Component({
  selector: 'tavren-registration',
  imports: [TavrenRegistrationModalComponent],
  template: '<tavren-registration-modal />',
})
export class TavrenRegistrationComponent extends BasePageComponent {
  constructor() {
    super(ComponentName.TavrenRegistrationComponent);
  }
}
