/*
 * Binds a select box to the dealer choices in MyAccountStore and passes a new choice back to it.
 * The value shown is the dealer of the user in the store, not a local copy. DealerSwitchLock
 * disables the box and brings up the warning as long as a record is being edited.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { MyAccountStore } from '../store/my-account.store';
import { DealerSwitchLock } from './dealer-switch-lock';

/** Lets a user of several dealerships choose the one to work in. */
@Component({
  selector: 'my-profile-dealer-select',
  imports: [SelectInputComponent, TranslationComponent],
  template: `
    <select-input
      data-qa="dealer-select"
      width="100%"
      aria-label="userAccountMenu.dealership"
      [options]="state().dealerChoices"
      [value]="state().user?.profile?.dealer?.id"
      [isLoading]="state().isLoadingDealerChoices"
      [disabled]="state().isLoadingUser || !allowSwitch()"
      (onValueChange)="handleChange($event)"
    />
    @if (!allowSwitch()) {
      <translation class="warning" t="dealerGroupSwitchSaveWarning" />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      margin-top: 8px;
    }

    .warning {
      display: block;
      margin-top: 4px;
      color: var(--color-red);
      font-size: 11px;
      line-height: 16px;
      text-align: center;
    }
  `,
})
export class MyProfileDealerSelectComponent {
  private readonly store = inject(MyAccountStore);
  private readonly lock = inject(DealerSwitchLock);

  protected readonly state = this.store.selectSignal((state) => state);
  /**
   * Follows the lock as a signal, so the box opens again by itself when the last edit ends.
   */
  protected readonly allowSwitch = computed(() => !this.lock.isLocked());

  protected handleChange(dealerId: number | null): void {
    // An emptied select gives null, which is no dealer to switch to; an id of 0 is passed over as
    // well.
    if (dealerId) void this.store.switchDealer(dealerId);
  }
}
