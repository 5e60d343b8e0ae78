/*
 * Shows the price bar configurator for the selected user, with a button leading back to the
 * product settings.
 */
import { Component, inject } from '@angular/core';
import { PricebarConfiguratorComponent } from '@app/people/account/price-bar/pricebar-configurator.component';
import { UserDetailView } from '@app/people/users/model/codes';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { UserManagementService } from '../store/user-management.service';

@Component({
  selector: 'user-pricebar-view',
  imports: [LoaderComponent, PricebarConfiguratorComponent, TextButtonComponent],
  template: `
    @if (profileId(); as userProfileId) {
      <text-button
        height="unset"
        label="userManagement.detailViews.pricebar.backToProductSettings"
        (onClick)="users.navigateToView(View.ProductSettings)"
      />
      @defer (on immediate) {
        <pricebar-configurator [userProfileId]="userProfileId" />
      } @placeholder {
        <loader cover="none" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      align-items: flex-start;
    }
  `,
})
export class UserPricebarViewComponent {
  /**
   * Templates reach only members of their class, hence the enum is exposed here.
   */
  protected readonly View = UserDetailView;
  protected readonly users = inject(UserManagementService);
  /**
   * Undefined until the full record is there; until then the view stays empty, button included.
   */
  protected readonly profileId = this.users.selectSignal(
    ({ selectedUserFull }) => selectedUserFull?.profile.id,
  );
}
