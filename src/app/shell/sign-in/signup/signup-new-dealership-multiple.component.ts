/*
 * Shows the sign-up request as a page by itself: the template holds just that form, and the
 * constructor gives the base class this page's name.
 */
import { Component } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { SignupRequestComponent } from './signup-request.component';

@Component({
  selector: 'signup-new-dealership-multiple',
  imports: [SignupRequestComponent],
  template: '<signup-request />',
  styles: ':host { display: block; width: 100%; }',
})
export class SignupNewDealershipMultipleComponent extends BasePageComponent {
  constructor() {
    super(ComponentName.SignupNewDealershipMultipleComponent);
  }
}
