/*
 * Shows one user's data together with the scanners that are assigned to that user. Creating the
 * component starts a fetch of the devices through the service, but the list and the failure flag
 * are read from the store's signals and not from that call's result. The user arrives as an input,
 * so the own devices are worked out again when either side changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { UserManagementFullUser } from '@app/people/users/model/user-records';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AbValueDisplayComponent } from '@app/ui/records/ab-value-display.component';
import type { KestrinDevice } from '@app/vehicle/scanner/devices/kestrin-device';
import { KestrinDeviceService } from '@app/vehicle/scanner/devices/kestrin-device.service';
import { KestrinStore } from '@app/vehicle/scanner/devices/kestrin.store';
import { DealerSupportTeamMemberDisplayComponent } from '../dealer-profile/dealer-support-team-member-display.component';

/** What is known of the user: contact data, who helps at the company, own scanners. */
@Component({
  selector: 'my-account-user-display',
  imports: [
    AbSectionLabelComponent,
    AbValueDisplayComponent,
    DealerSupportTeamMemberDisplayComponent,
    ListStateComponent,
    TranslationComponent,
  ],
  templateUrl: './my-account-user-display.component.html',
  styleUrl: './detail-sections.scss',
})
export class MyAccountUserDisplayComponent {
  readonly user = input<UserManagementFullUser | null>();

  protected readonly deviceService = inject(KestrinDeviceService);
  private readonly kestrinStore = inject(KestrinStore);
  private readonly devices = this.kestrinStore.selectSignal((state) => state.devices);
  /**
   * A failure counts only while no load is running: with both flags true the result is false, so
   * an earlier failure is not reported during a new attempt.
   */
  protected readonly didDevicesFail = this.kestrinStore.selectSignal(
    ({ didLoadingFail, isLoadingDevices }) => didLoadingFail && !isLoadingDevices,
  );

  /**
   * A device without an account is dropped before its id is compared; one whose account has id 7
   * stays for the user whose profile id is 7.
   */
  protected readonly ownDevices = computed(() => {
    const profileId = this.user()?.profile.id;
    return this.devices().filter(({ account }) => account && account.id === profileId);
  });

  constructor() {
    void this.deviceService.fetchDevices();
  }

  /**
   * The attribution is a translatable text nested in another; a label that is null or undefined
   * falls back to the key 'none'.
   */
  protected deviceText({ module_id, _ext }: KestrinDevice): Translatable {
    return new Translatable('userManagement.accountDetails.sections.devices.deviceDisplay', {
      deviceId: module_id,
      attribution: new Translatable(_ext.attributionLabel ?? 'none'),
    });
  }
}
