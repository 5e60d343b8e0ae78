/*
 * Shows the price bar arranger for the logged-in user.
 */
import { Component, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { MyPricebarStore } from './my-pricebar.store';
import { PricebarConfiguratorComponent } from './pricebar-configurator.component';

@Component({
  selector: 'my-pricebar-configurator',
  imports: [PricebarConfiguratorComponent],
  template: `
    @if (userProfileId) {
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
export class MyPricebarConfiguratorComponent {
  protected readonly store = inject(MyPricebarStore);
  /**
   * Read once at construction, not as a signal: without a profile id the template stays empty, and
   * a user who arrives later does not fill it.
   */
  protected readonly userProfileId = inject(VexaService).user?.profile.id;
}
