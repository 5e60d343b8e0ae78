import { computed, Injectable, signal } from '@angular/core';
import type { TrimVin } from '../platform/vin';

export type OpenVehicleKind = 'appraisal' | 'inventory' | 'maSelling' | 'maBuying';

export interface OpenVehicle {
  kind: OpenVehicleKind;
  /** The appraisal's id, or that of the inventory item. */
  id: number | null;
  vin: string | null;
  /** Stands in for the VIN in addresses while the vehicle has none. */
  generatedVin: TrimVin | null;
}

/**
 * The vehicle whose pages are open. The appraisal and the inventory areas write it, so that
 * addresses below the vehicle can be built without knowing either area.
 */
@Injectable({ providedIn: 'root' })
export class OpenVehicleService {
  private readonly appraisal = signal<OpenVehicle | null>(null);
  private readonly inventoryItem = signal<OpenVehicle | null>(null);

  /**
   * The inventory's pages are open, or were the last ones of a vehicle that were. They also fill
   * the appraisal record, so the record alone doesn't tell.
   */
  readonly isInventoryContext = signal(false);

  readonly vehicle = computed(() =>
    this.isInventoryContext() ? this.inventoryItem() : this.appraisal(),
  );

  open(vehicle: OpenVehicle): void {
    this.slot(vehicle.kind).set(vehicle);
  }

  close(kind: OpenVehicleKind): void {
    this.slot(kind).set(null);
  }

  private slot(kind: OpenVehicleKind) {
    return kind === 'appraisal' ? this.appraisal : this.inventoryItem;
  }
}
