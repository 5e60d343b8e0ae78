import { Injectable, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AmountsService, isReadingPriced } from '../api/amounts.service';
import { AppraisalApi } from '../api/appraisal.api';
import type { Appraisal } from '../model/appraisal';
import { sameGid } from '../model/loose';
import type { VehicleValuation } from '../model/vehicle';
import { type PricedRecord, priceRecord } from '../pricing/price-record';
import { withoutTables } from '../pricing/tables';

/** Prices any appraisal, open or not, and asks for what it lacks. */
@Injectable({ providedIn: 'root' })
export class RecordPricingService {
  private readonly api = inject(AppraisalApi);
  private readonly amounts = inject(AmountsService);
  private readonly vexaService = inject(VexaService);

  /** Rejects when its vehicle can't be loaded. Without one, null, the prices stay as they are. */
  async price(record: Appraisal, known?: VehicleValuation | null): Promise<PricedRecord | null> {
    if (known === null || !record.gid) return null;
    const vehicle = await this.vehicleOf(record, known);
    const amount = isReadingPriced(record) ? {} : await this.amounts.ofReading(record);
    return priceRecord(
      { ...record, ...amount },
      await this.amounts.withClaim(record, vehicle),
      this.vexaService.user?.profile,
    );
  }

  /** What a record from the back end says besides the tables of its own vehicle. */
  async withoutTables(record: Appraisal, known?: VehicleValuation | null): Promise<Appraisal> {
    if (known === null || !record.gid) return record;
    return withoutTables(record, await this.vehicleOf(record, known));
  }

  /** Consultants change a price by the tables of its vehicle: the record has the outcome alone. */
  async tablesNow(
    record: Appraisal,
    { trade }: Appraisal,
    known?: VehicleValuation | null,
  ): Promise<VehicleValuation | null | undefined> {
    const isOld = !!trade && !!record.trade && trade !== record.trade;
    if (!known || !isOld) return known;
    // Another trim may have been picked for the record.
    this.api.invalidateVehicle(known.guid);
    return this.api.fetchVehicleFromAppraisal(record, false);
  }

  vehicleOf(record: Appraisal, known?: VehicleValuation | null): Promise<VehicleValuation> {
    if (known && (!record.gid || sameGid(known.guid, record.gid))) return Promise.resolve(known);
    return this.api.fetchVehicleFromAppraisal(record);
  }
}
