/*
 * Draws a select box from the state of DealerSwitchService and hands a chosen id back to it.
 * Choosing starts the switch, which sets isSwitching and thereby disables the box until the switch
 * has ended. The option marked as selected is the one whose id matches the current user's
 * dealership.
 */
import { Component, inject } from '@angular/core';
import { VexaService } from '@app/session/vexa/vexa.service';
import { TranslatePipe } from '../translation/translate.pipe';
import { DealerSwitchService } from './dealer-switch.service';

/** Lets a user of several dealerships choose the one to work in. */
@Component({
  selector: 'my-profile-dealer-select',
  imports: [TranslatePipe],
  template: `
    <select
      data-qa="dealer-select"
      [attr.aria-label]="'userAccountMenu.dealership' | translate"
      [disabled]="state().isSwitching"
      (change)="handleChange($event)"
    >
      @for (choice of state().dealerChoices; track choice.id) {
        <option [value]="choice.id" [selected]="choice.id === dealerId">{{ choice.label }}</option>
      }
    </select>
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      margin-top: 8px;
    }
    select {
      box-sizing: border-box;
      width: 100%;
      height: 32px;
      padding: 0 8px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      color: inherit;
      font: inherit;
      font-size: 12px;
      text-overflow: ellipsis;
    }
  `,
})
export class MyProfileDealerSelectComponent {
  private readonly dealerSwitch = inject(DealerSwitchService);
  private readonly user = inject(VexaService).currentUser;

  protected readonly state = this.dealerSwitch.selectSignal((state) => state);

  /**
   * Undefined without a user or a dealership, in which case no option matches.
   */
  protected get dealerId(): number | undefined {
    return this.user()?.profile.dealer?.id;
  }

  protected handleChange(event: Event): void {
    // The DOM gives option values as strings, so '42' becomes 42 for switchDealer. The promise
    // isn't awaited, because switchDealer reports a failed switch itself.
    void this.dealerSwitch.switchDealer(Number((event.target as HTMLSelectElement).value));
  }
}
