/*
 * Puts the tabs and the views of the profile section together. Which view is open is a matter of
 * the route: choosing a tab navigates, and the views themselves share their data through the
 * account store and not through this component.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { ViewTabsComponent } from '@app/people/users/view-tabs.component';
import { NOTIFICATION_SETTINGS } from '../settings/product/product-settings';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';
import { MyAccountStore } from '../store/my-account.store';
import { MyAccountMainContainerComponent } from './my-account-main-container.component';
import { MyProfileAccountDetailsComponent } from './my-profile-account-details.component';
import { MyProfileAddOnsComponent } from './my-profile-add-ons.component';
import { MyProfileChangePasswordViewComponent } from './my-profile-change-password-view.component';
import { MyProfileLocationAndLanguageComponent } from './my-profile-location-and-language.component';
import { MyProfilePricebarComponent } from './my-profile-pricebar.component';
import { MyProfileProductSettingsComponent } from './my-profile-product-settings.component';

/** The section about the user: its tabs, and the view that the route names. */
@Component({
  selector: 'my-profile-view',
  imports: [
    MyAccountMainContainerComponent,
    MyProfileAccountDetailsComponent,
    MyProfileAddOnsComponent,
    MyProfileChangePasswordViewComponent,
    MyProfileLocationAndLanguageComponent,
    MyProfilePricebarComponent,
    MyProfileProductSettingsComponent,
    ViewTabsComponent,
  ],
  templateUrl: './my-profile-view.component.html',
})
export class MyProfileViewComponent {
  private readonly navService = inject(NavService);

  /**
   * A template can read only members of its class, so the enum and the settings constant are
   * repeated as fields.
   */
  protected readonly View = MyAccountSubRoute;
  protected readonly notificationSettings = NOTIFICATION_SETTINGS;
  protected readonly state = inject(MyAccountStore).selectSignal((state) => state);

  /**
   * An arrow function in a field keeps its `this`, so it still works when it is handed on as a
   * value. The promise is returned for the caller to learn whether the navigation succeeded.
   */
  protected readonly openView = (view: string): Promise<boolean> =>
    this.navService.goToMyAccountView(MyAccountRouteId.MyProfile, view);
}
