import { Injectable, inject } from '@angular/core';
import { isCompleteVin } from '@app/core/platform/vin';
import { logError } from '@app/core/session/http/errors';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { whileSame } from '@app/core/utils/still';
import { Observable, of, share, tap } from 'rxjs';
import { AppraisalEndpoints } from '../api/endpoints';
import { sameGid } from '../model/loose';
import type { VehicleTrim } from '../model/vehicle';
import { AppraisalStore } from './appraisal.store';

/** The trims that the open vehicle can have, and which of them is appraised. */
@Injectable({ providedIn: 'root' })
export class VehicleTrimsService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly tolvan = inject(TolvanService);
  private lookup: { path: string; trims$: Observable<unknown> } | null = null;

  /** Undefined until the trims are there, and for a trim that the catalogue doesn't know. */
  get appraisedTrim(): VehicleTrim | undefined {
    const { appraisal, trims } = this.appraisalStore.getState();
    return trims?.find(({ gid }) => sameGid(gid, appraisal?.gid));
  }

  fetchMissing(): void {
    this.load().subscribe({ error: logError });
  }

  /** Tells once the trims are there. However many ask, one request answers; a failed one is sent again. */
  load(): Observable<unknown> {
    if (this.appraisalStore.getState().trims) return of(null);
    const { path } = this;
    if (this.lookup?.path !== path) this.lookup = { path, trims$: this.lookUp(path) };
    return this.lookup.trims$;
  }

  private get path(): string {
    const { vin, gid } = this.appraisalStore.getAppraisal();
    return vin && isCompleteVin(vin)
      ? TolvanEndpoints.vehicleByVin(vin)
      : AppraisalEndpoints.trimsOfVehicle(gid ?? '');
  }

  private lookUp(path: string): Observable<unknown> {
    return this.tolvan.getRequest(path).pipe(
      whileSame(() => this.path),
      tap({
        // A vehicle without trims answers with a status.
        next: (reply) => this.appraisalStore.setTrims(Array.isArray(reply) ? reply : []),
        error: () => this.tolvan.forget(path),
      }),
      share(),
    );
  }
}
