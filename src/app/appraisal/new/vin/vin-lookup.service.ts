/*
 * Gathers what is known of a VIN and decides whether an appraisal can start without a question to
 * the user. The joined reply of lookUp is what findClearTrim judges.
 */
import { Injectable, inject } from '@angular/core';
import { hasValidVinCheckDigit } from '@app/core/platform/vin';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import type { AppraisalListRow } from '@app/vehicle/record/api/appraisal-list-row';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';
import { Observable, forkJoin, map } from 'rxjs';
import { TrimMappingService } from '../card/trim-mapping.service';

export interface VinAnswer {
  vin: string;
  /** Those that the dealership has made of this vehicle already. */
  appraisals: readonly AppraisalListRow[];
  trims: readonly VehicleTrim[];
}

@Injectable({ providedIn: 'root' })
export class VinLookupService {
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly trimMapping = inject(TrimMappingService);
  private readonly vehicleService = inject(VehicleService);

  lookUp(vin: string): Observable<VinAnswer> {
    // Emits once, when both requests have completed, and fails as soon as one of them does: there
    // is no half answer.
    return forkJoin({
      appraisals: this.appraisalApi.getAppraisalsByVin(vin),
      trims: this.vehicleService.getVehiclesByVin(vin),
    }).pipe(map((answer) => ({ vin, ...answer })));
  }

  /** The trim that leaves no question open; `wanted` is the name that a link gives it. */
  findClearTrim(
    { vin, appraisals, trims }: VinAnswer,
    wanted: string | undefined,
  ): VehicleTrim | undefined {
    // With an earlier appraisal at hand, the choice is left to the user, even if a link names a
    // trim.
    if (appraisals.length > 0) return undefined;
    const onlyTrim = trims.length === 1 ? trims[0] : undefined;
    // A selected trim wins, and a single one counts without the mark. Of two unmarked trims
    // neither is decoded.
    const decoded = trims.find(({ isSelected }) => isSelected) ?? onlyTrim;
    // A wrong check digit casts doubt on the VIN, so the decoded trim then isn't enough, and a
    // link has to settle it.
    if (decoded && hasValidVinCheckDigit(vin)) return decoded;
    if (wanted === undefined || trims.length === 0) return undefined;
    const names = trims.map(({ style }) => style);
    // A link with an empty name gets the first trim, any other name the best match among the
    // styles.
    return trims[wanted ? this.trimMapping.getBestTrimMatchIndex(wanted, names) : 0];
  }
}
