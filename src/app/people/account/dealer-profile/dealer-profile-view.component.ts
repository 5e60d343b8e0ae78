import { Component, inject } from '@angular/core';
import { MyAccountMainContainerComponent } from '../my-profile/my-account-main-container.component';
import { MyAccountSubRoute } from '../store/my-account-codes';
import { MyAccountStore } from '../store/my-account.store';
import { DealerProfileAccountDetailsComponent } from './dealer-profile-account-details.component';
import { DealerProfileUserPermissionsComponent } from './dealer-profile-user-permissions.component';

/** The section about the dealership. */
@Component({
  selector: 'dealer-profile-view',
  imports: [
    DealerProfileAccountDetailsComponent,
    DealerProfileUserPermissionsComponent,
    MyAccountMainContainerComponent,
  ],
  template: `
    <my-account-main-container>
      @switch (viewId()) {
        @case (View.AccountDetails) {
          <dealer-profile-account-details />
        }
        @case (View.UserPermissions) {
          <dealer-profile-user-permissions />
        }
      }
    </my-account-main-container>
  `,
})
export class DealerProfileViewComponent {
  protected readonly View = MyAccountSubRoute;
  protected readonly viewId = inject(MyAccountStore).selectSignal(({ subRouteId }) => subRouteId);
}
