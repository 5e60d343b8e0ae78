/*
 * Shows the price bar configurator for the user's own profile, below a button that leads back to
 * the product settings. The configurator sits in a deferred block that is triggered at once, so
 * the loader stands in until its code has arrived.
 */
import { Component, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { PricebarConfiguratorComponent } from '../price-bar/pricebar-configurator.component';

@Component({
  selector: 'my-profile-pricebar',
  imports: [LoaderComponent, PricebarConfiguratorComponent, TextButtonComponent],
  template: `
    <text-button
      height="unset"
      label="userManagement.detailViews.pricebar.backToProductSettings"
      (onClick)="navService.goToMyAccountProductSettings()"
    />
    @defer (on immediate) {
      @if (userProfileId) {
        <pricebar-configurator [userProfileId]="userProfileId" />
      }
    } @placeholder {
      <loader cover="none" />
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
export class MyProfilePricebarComponent {
  protected readonly navService = inject(NavService);
  /**
   * Read once at creation and not a signal: a later change of user is not picked up. Without an id
   * the configurator is left out and the button stays.
   */
  protected readonly userProfileId = inject(VexaService).user?.profile.id;
}
