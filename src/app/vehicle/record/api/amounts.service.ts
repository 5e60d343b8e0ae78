import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { Observable, firstValueFrom } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { isClaimPriced } from '../pricing/section-prices';
import { tableReading } from '../pricing/table-reading';

export const isReadingPriced = ({ odometer_adj }: Appraisal): boolean => odometer_adj !== null;

/** Asks for the amounts that the back end works out for one appraisal. None of them rejects. */
@Injectable({ providedIn: 'root' })
export class AmountsService {
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);

  /** What the mileage is worth; null while nobody can say. */
  async ofReading(appraisal: Appraisal): Promise<Pick<Appraisal, 'odometer_adj' | 'lowMileage'>> {
    const reading = tableReading(appraisal, this.vexaService.isCanadaUser);
    const region = this.vexaService.user?.profile.region;
    const reply = await this.ask(
      this.vehicleService.getOdometerAdjustment(appraisal.gid ?? '', reading, region),
    );
    return { odometer_adj: reply?.adjustment ?? null, lowMileage: reply?.desirable ? 1 : 0 };
  }

  /** The vehicle with the amount of the appraisal's claim, if there is one to be had. */
  async withClaim(appraisal: Appraisal, vehicle: VehicleValuation): Promise<VehicleValuation> {
    if (isClaimPriced(appraisal, vehicle)) return vehicle;
    const { gid, vhrClaimDamage } = appraisal;
    const vhr_adjustments = await this.ask(
      this.vehicleService.getVhrAdjustments(gid ?? '', vhrClaimDamage ?? 0),
    );
    return vhr_adjustments ? { ...vehicle, vhr_adjustments, vhr_claim: vhrClaimDamage } : vehicle;
  }

  private async ask<T>(reply$: Observable<T>): Promise<T | null> {
    try {
      return await firstValueFrom(reply$);
    } catch (error) {
      logError(error);
      return null;
    }
  }
}
