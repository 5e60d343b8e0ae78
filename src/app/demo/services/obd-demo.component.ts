import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { environment } from '@app/core/platform/environment';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { joinNonEmpty } from '@app/core/utils/texts';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import type { KestrinDevice } from '@app/vehicle/scanner/devices/kestrin-device';
import { KestrinDeviceApiService } from '@app/vehicle/scanner/devices/kestrin-device-api.service';
import { getPayload } from './scan-payload';
import { sampleDiagnostics, sampleResetLines } from './scan-samples';

/** Sends a scan as a scanner would, for a vehicle and with findings of one's choice. */
@Component({
  selector: 'obd-demo',
  imports: [FormsModule, PillButtonComponent, TextInputComponent],
  templateUrl: './obd-demo.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    .row {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3);
      align-items: center;
    }

    select {
      max-width: 100%;
    }

    .inner {
      padding-left: var(--space-5);
    }
  `,
})
export default class ObdDemoComponent {
  private readonly brontideService = inject(BrontideService);

  protected readonly isShown = environment.envName !== 'prod';
  protected readonly vin = signal('');
  protected readonly devices = signal<KestrinDevice[]>([]);
  protected readonly deviceId = signal<string | null>(null);
  protected readonly gpsCoordinatesEnabled = signal(false);
  protected readonly diagnostics = sampleDiagnostics();
  protected readonly includeResetInfo = signal(false);
  protected readonly resetStrings = sampleResetLines();
  protected readonly sending = signal(false);
  protected readonly hasSent = signal(false);

  constructor() {
    if (!this.isShown) return;
    inject(KestrinDeviceApiService)
      .fetchDevices()
      .then(
        (devices) => this.devices.set(devices),
        () => this.devices.set([]),
      );
  }

  protected labelOf({ module_id, attribution, _ext }: KestrinDevice): string {
    return joinNonEmpty([module_id, attribution, _ext.userFirstLastName], ' - ');
  }

  protected send(): void {
    this.sending.set(true);
    const body = getPayload({
      vin: this.vin(),
      deviceId: this.deviceId(),
      gpsCoordinatesEnabled: this.gpsCoordinatesEnabled(),
      diagnostics: this.diagnostics,
      resetLines: this.includeResetInfo() ? this.resetStrings : null,
    });
    const endpoint = `api/obd/scan/from_report/${environment.demo.scanReportId}/?delayed=false`;
    this.brontideService.postJson({ endpoint, body }).subscribe({
      next: () => {
        this.sending.set(false);
        this.hasSent.set(true);
      },
      // The notice stays: the scan is still on its way as far as anybody knows.
      error: () => undefined,
    });
  }
}
