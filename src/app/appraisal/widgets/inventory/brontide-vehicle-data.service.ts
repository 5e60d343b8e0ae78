/*
 * Gives the widget lists one common description of the vehicle, whether it is open as an inventory
 * item or as an appraisal. An inventory item takes precedence; otherwise the values are gathered
 * from the appraisal and its vehicle in the store. Nothing is cached, so each call reflects the
 * present state and callers should ask again for each request.
 */
import { Injectable, inject } from '@angular/core';
import { textOfTrimVin } from '@app/core/platform/vin';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

export interface WidgetVehicleData {
  vin: string;
  gid?: number | string | null;
  year?: number | string | null;
  make?: string | null;
  model?: string | null;
  trim?: string | null;
  odometer?: number | null;
  price?: number | string | null;
  color?: string | null;
}

/** Tells the lists which vehicle they are about. */
@Injectable({ providedIn: 'root' })
export class BrontideVehicleDataService {
  private readonly store = inject(AppraisalStore);
  private readonly inventory = inject(InventoryItemService);

  getBrontideVehicleData(): WidgetVehicleData {
    // Gives false outside the inventory context and a falsy value when there is no item; both lead
    // to the appraisal.
    const item = this.inventory.isInventoryContext && this.inventory.getInventoryItem();
    return item ? fromItem(item) : this.fromAppraisal();
  }

  private fromAppraisal(): WidgetVehicleData {
    const appraisal = this.store.getAppraisal();
    // Without a vehicle the empty object leaves gid, year, make, model and trim undefined. The
    // inventory performance search then sends no request, as it needs a gid.
    const { guid, year, make, model, style } = this.store.getVehicle() ?? {};
    return {
      vin: textOfTrimVin(AppraisalUtils.vinOrGeneratedVin(appraisal)),
      gid: guid,
      year,
      make,
      model,
      trim: style,
      odometer: appraisal.odometer,
      price: appraisal.trade,
      color: appraisal.color?.color,
    };
  }
}

/**
 * The price here is the retail price, whereas an appraisal gives its trade value.
 */
function fromItem(item: InventoryItem): WidgetVehicleData {
  return {
    vin: item.vin,
    gid: item.guid,
    year: item.year,
    make: item.make,
    model: item.model,
    trim: item.style,
    odometer: item.odometer,
    price: item.retail_price,
    color: item.exterior_color,
  };
}
