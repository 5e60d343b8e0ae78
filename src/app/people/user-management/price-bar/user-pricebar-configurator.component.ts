/*
 * Passes a user's profile id to the shared price bar configurator, together with the store that
 * belongs to the user management.
 */
import { Component, inject, input } from '@angular/core';
import { PricebarConfiguratorComponent } from '@app/people/account/price-bar/pricebar-configurator.component';
import { UserPricebarStore } from './user-pricebar.store';

@Component({
  selector: 'user-pricebar-configurator',
  imports: [PricebarConfiguratorComponent],
  template: `
    @if (userProfileId(); as userProfileId) {
      <pricebar-configurator [userProfileId]="userProfileId" [store]="store" />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
    }
  `,
})
export class UserPricebarConfiguratorComponent {
  /**
   * Null and undefined both render nothing, so the id may arrive later.
   */
  readonly userProfileId = input<number | null>();
  protected readonly store = inject(UserPricebarStore);
}
