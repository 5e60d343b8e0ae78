import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { type ObservableInput, firstValueFrom, from } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';
import { isClaimPriced } from '../pricing/section-prices';
import { hasCanadianTables, tableReading } from '../pricing/table-reading';
import { AppraisalApi } from './appraisal.api';

export const isReadingPriced = ({ odometer_adj }: Appraisal): boolean => odometer_adj !== null;

/** Asks for the amounts that the back end works out for one appraisal. None of them rejects. */
@Injectable({ providedIn: 'root' })
export class AmountsService {
  private readonly api = inject(AppraisalApi);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);

  /** What the mileage is worth; null while nobody can say, or only somebody of the other country. */
  async ofReading(appraisal: Appraisal): Promise<Pick<Appraisal, 'odometer_adj' | 'lowMileage'>> {
    if (this.isFromAbroad(appraisal)) return { odometer_adj: null, lowMileage: 0 };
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
    if (this.isFromAbroad(appraisal)) {
      return (await this.ask(this.api.fetchVehicleFromAppraisal(appraisal))) ?? vehicle;
    }
    const { gid, vhrClaimDamage } = appraisal;
    const vhr_adjustments = await this.ask(
      this.vehicleService.getVhrAdjustments(gid ?? '', vhrClaimDamage ?? 0),
    );
    return vhr_adjustments ? { ...vehicle, vhr_adjustments, vhr_claim: vhrClaimDamage } : vehicle;
  }

  /** Asked for an amount alone, the back end takes the tables of the user's own dealership. */
  private isFromAbroad(appraisal: Appraisal): boolean {
    const { isCanadaUser } = this.vexaService;
    return hasCanadianTables(appraisal, isCanadaUser) !== isCanadaUser;
  }

  private async ask<T>(reply: ObservableInput<T>): Promise<T | null> {
    try {
      return await firstValueFrom(from(reply));
    } catch (error) {
      logError(error);
      return null;
    }
  }
}
