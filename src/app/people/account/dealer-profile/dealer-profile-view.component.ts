/*
 * Shows one view of the dealership section beneath a row of tabs. The subRouteId in MyAccountStore
 * decides both which tab is marked and which child is rendered. Choosing a tab writes nothing to
 * the store: it asks NavService to navigate, and the view changes once subRouteId does.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { ViewTabsComponent } from '@app/people/users/view-tabs.component';
import { MyAccountMainContainerComponent } from '../my-profile/my-account-main-container.component';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';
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
    ViewTabsComponent,
  ],
  template: `
    <view-tabs label="myAccount.view" [tabs]="tabs" [selectedTab]="viewId()" [open]="openView" />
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
  private readonly navService = inject(NavService);

  /**
   * A template reaches nothing but members of its class, so the codes are exposed here for the
   * switch cases.
   */
  protected readonly View = MyAccountSubRoute;
  protected readonly viewId = inject(MyAccountStore).selectSignal(({ subRouteId }) => subRouteId);
  protected readonly tabs = [
    {
      id: MyAccountSubRoute.AccountDetails,
      label: 'myAccount.routes.dealerProfile.views.accountDetails.label',
    },
  ];

  /**
   * Handed to the tabs as a value and called from there, so it has to be an arrow function to keep
   * its this.
   */
  protected readonly openView = (view: string): Promise<boolean> =>
    this.navService.goToMyAccountView(MyAccountRouteId.DealerProfile, view);
}
