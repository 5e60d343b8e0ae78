/*
 * Fetches the odometer adjustment for a picked trim and applies it wherever the appraisal is once
 * the reply arrives. If the store still has it open, the reply goes through the odometer state and
 * a debounced save follows. If it was left, the options' sum, the adjustment and the trim's fields
 * go out together through `adjustAfterLeaving`. A failed request stops neither way.
 */
import { Injectable, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { firstValueFrom } from 'rxjs';
import type { Appraisal } from '../model/appraisal';
import { sameGid } from '../model/loose';
import type { VehicleValuation } from '../model/vehicle';
import { addDollars } from '../pricing/money';
import { tableReading } from '../pricing/table-reading';
import { OdometerStateService } from '../sections/odometer-state.service';
import { fieldsOfVehicle } from './appraisal-record.store';
import { AppraisalStore } from './appraisal.store';
import { selectedOptions, toOptionList } from './rules/option-list';

/**
 * Who picks a trim and leaves the appraisal at once has it priced all the same, whether it was
 * closed or the store still holds it.
 */
@Injectable({ providedIn: 'root' })
export class LateTrimService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly odometer = inject(OdometerStateService);
  private readonly vehicleService = inject(VehicleService);
  private readonly vexaService = inject(VexaService);

  /**
   * `id` and `gid` are taken before the wait, so that both ways can compare them with what the
   * store holds afterwards.
   */
  async price(appraisal: Appraisal, vehicle: VehicleValuation): Promise<void> {
    const { id, gid } = appraisal;
    if (!id) return;
    const reply = await this.priceReading(appraisal);
    if (this.appraisalStore.isOpen(id)) {
      // Another trim was picked during the request: the reply belongs to the former one and is
      // dropped without a save.
      if (!sameGid(this.appraisalStore.getAppraisal().gid, gid)) return;
      if (reply) this.odometer.odometerAdjustmentReceived(reply);
      this.appraisalStore.saveAppraisalDebounced();
      return;
    }
    const left = this.appraisalStore.leftAppraisal(id);
    if (!left || !sameGid(left.gid, gid)) return;
    const options = selectedOptions(left, vehicle);
    // Spreading a null reply adds no key, so after a failure the options and the trim's fields
    // still go out, with no odometer amount named.
    await this.appraisalStore.adjustAfterLeaving(
      id,
      {
        options: addDollars(...options.map(({ amt }) => amt)),
        ...(reply && { odometer: reply.adjustment }),
      },
      {
        ...fieldsOfVehicle(vehicle),
        option_list: toOptionList(options),
        ...(reply && { odometer_adj: reply.adjustment, lowMileage: reply.desirable ? 1 : 0 }),
      },
      vehicle,
    );
  }

  private async priceReading(appraisal: Appraisal) {
    const reading = tableReading(appraisal, this.vexaService.isCanadaUser);
    const region = this.vexaService.user?.profile.region;
    try {
      return await firstValueFrom(
        this.vehicleService.getOdometerAdjustment(appraisal.gid ?? '', reading, region),
      );
    } catch (error) {
      // A stream that ends without a value lands here too, since `firstValueFrom` rejects then.
      logError(error);
      return null;
    }
  }
}
