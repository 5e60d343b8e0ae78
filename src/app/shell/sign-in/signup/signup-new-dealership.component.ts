/*
 * Provides a full-width frame with an outlet, into which the router puts the child page of the
 * new-dealership address, the request form.
 */
import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';

@Component({
  selector: 'signup-new-dealership',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  styles: ':host { display: block; width: 100%; }',
})
export class SignupNewDealershipComponent extends BasePageComponent {
  constructor() {
    super(ComponentName.SignupNewDealershipComponent);
  }
}
