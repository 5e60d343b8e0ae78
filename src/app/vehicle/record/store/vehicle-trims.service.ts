import { Injectable, inject } from '@angular/core';
import { isCompleteVin } from '@app/core/platform/vin';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { Observable, map } from 'rxjs';
import type { VehicleTrim } from '../model/vehicle';
import { AppraisalStore } from './appraisal.store';

/** Finds the trims that the open vehicle can have, for pages that let the user choose. */
@Injectable({ providedIn: 'root' })
export class VehicleTrimsService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vehicleService = inject(VehicleService);

  fetchMissing(): void {
    if (this.appraisalStore.getState().trims) return;
    const { id, vin, gid } = this.appraisalStore.getAppraisal();
    const trims$ =
      vin && isCompleteVin(vin)
        ? this.vehicleService.getVehiclesByVin(vin)
        : this.trimsByGid(gid ?? '');
    trims$.pipe(this.appraisalStore.whileOpen(id)).subscribe({
      next: (trims) => this.appraisalStore.setTrims(trims),
      error: logError,
    });
  }

  private trimsByGid(gid: number | string): Observable<VehicleTrim[]> {
    return this.appraisalStore.api
      .getVehicleTrimsFromGid(gid)
      .pipe(map((reply) => (Array.isArray(reply) ? reply : [])));
  }
}
