import { Injectable, inject } from '@angular/core';
import { Country } from '@app/core/common/country';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { environment } from '@app/core/platform/environment';
import { copyToClipboard } from '@app/core/platform/open';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { combineLatest } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import { SectionStore } from './section-store';

export interface ActionsBarState {
  /** The outside market report of the open vehicle. */
  mmrUrl: string;
}

@Injectable({ providedIn: 'root' })
export class ActionsBarStateService extends SectionStore<ActionsBarState> {
  override onlySetStateIfWouldResultInChange = true;

  private readonly vexaService = inject(VexaService);
  private readonly notificationService = inject(NotificationService);
  private readonly openVehicle = inject(OpenVehicleService);

  constructor() {
    super({ mmrUrl: '' });
  }

  override init(): void {
    if (this.didInit) return;
    const inputs$ = combineLatest([
      this.appraisalStore.odometer$,
      this.appraisalStore.vin$,
      this.vexaService.user$,
    ]);
    this.takeUntilDestroyed(inputs$).subscribe(([odometer, vin]) =>
      this.resetForAppraisalChange({ odometer, vin }),
    );
    super.init();
  }

  resetForAppraisalChange({ odometer, vin }: Appraisal): void {
    const isUnitedStates = this.vexaService.user?.profile.dealer.country === Country.USA;
    const query = new URLSearchParams({
      country: isUnitedStates ? 'US' : 'CA',
      mileage: String(odometer ?? ''),
      vin: vin ?? '',
    });
    this.setState({ mmrUrl: `${environment.links.marketReport}?${query}` });
  }

  async copyVin(): Promise<void> {
    if (!(await copyToClipboard(this.appraisalStore.getAppraisal().vin ?? ''))) {
      this.notificationService.showError('vinNotCopied');
      return;
    }
    if (this.openVehicle.isInventoryContext()) {
      this.notificationService.showSuccessMessageOnInventory('vinCopied');
    } else {
      this.notificationService.showSuccessMessageOnAppraisal('vinCopied');
    }
  }
}
