/*
 * Builds the link to the market report from the open appraisal and its dealer's country, and
 * copies the VIN to the clipboard. The link is derived through the section store, whereas copying
 * reads the appraisal at the moment of the call.
 */
import { Injectable, inject } from '@angular/core';
import { Country } from '@app/core/common/country';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { environment } from '@app/core/platform/environment';
import { copyToClipboard } from '@app/core/platform/open';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { SectionStore } from './section-store';

export interface ActionsBarState {
  /** The outside market report of the open vehicle. */
  mmrUrl: string;
}

@Injectable({ providedIn: 'root' })
export class ActionsBarStateService extends SectionStore<ActionsBarState> {
  private readonly notificationService = inject(NotificationService);
  private readonly openVehicle = inject(OpenVehicleService);

  constructor() {
    super({ mmrUrl: '' }, ({ odometer, vin }, _vehicle, profile) => {
      // Without a profile the country falls to "CA", as for a dealer outside the USA. An absent
      // odometer becomes an empty text, but a reading of 0 is sent as "0".
      const query = new URLSearchParams({
        country: profile?.dealer.country === Country.USA ? 'US' : 'CA',
        mileage: String(odometer ?? ''),
        vin: vin ?? '',
      });
      return { mmrUrl: `${environment.links.marketReport}?${query}` };
    });
  }

  async copyVin(): Promise<void> {
    if (!(await copyToClipboard(this.appraisalStore.getAppraisal().vin ?? ''))) {
      this.notificationService.showError('vinNotCopied');
      return;
    }
    // The message goes to the view the user is in, inventory or appraisal.
    if (this.openVehicle.isInventoryContext()) {
      this.notificationService.showSuccessMessageOnInventory('vinCopied');
    } else {
      this.notificationService.showSuccessMessageOnAppraisal('vinCopied');
    }
  }
}
