/*
 * Wraps the credentials form as a view of the profile section and turns its back event into a
 * navigation to the account details, so the form needs no knowledge of this route.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { MyCredentialsComponent } from '../pages/password/my-credentials.component';
import { MyAccountRouteId, MyAccountSubRoute } from '../store/my-account-codes';

@Component({
  selector: 'my-profile-change-password-view',
  imports: [MyCredentialsComponent],
  template: `<my-credentials (backClicked)="goToAccountDetails()" />`,
})
export class MyProfileChangePasswordViewComponent {
  private readonly navService = inject(NavService);

  protected goToAccountDetails(): void {
    void this.navService.goToMyAccountView(
      MyAccountRouteId.MyProfile,
      MyAccountSubRoute.AccountDetails,
    );
  }
}
