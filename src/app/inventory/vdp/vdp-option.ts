import type { InventoryOptionKind } from '@app/vehicle/inventory-item/inventory-option-kind';

/** A piece of equipment. Names tell options apart, ids only those that the dealership has added. */
export interface VdpOption {
  id?: number | null;
  name: string;
  type?: InventoryOptionKind;
  /** Shown first on the vehicle's page. */
  featured?: boolean | 0 | 1 | null;
  /** Since when. */
  archived?: string | boolean | null;
}
