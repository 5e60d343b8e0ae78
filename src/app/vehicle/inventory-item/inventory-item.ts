import type { VdpOption } from '@app/inventory/vdp/vdp-option';
import type { Photo } from '@app/vehicle/record/model/photo';
import type { InventoryPhotoStatus } from './inventory-photo-status';

export const DISPOSITIONS = ['open', 'retail', 'wholesale', 'cpo'] as const;
export type InventoryDisposition = (typeof DISPOSITIONS)[number];

/** Values that the back end offers for this vehicle. */
export interface InventoryItemChoiceValues {
  dispositions?: string[];
  transmission?: string[];
  engine_cylinders?: (number | string)[];
  drivetrain?: string[];
  fuel_type?: string[];
  chrome_style?: { gid: number | string; chrome_style: string }[];
  options?: VdpOption[];
}

/** A vehicle of the dealership's inventory, as the back end keeps it. */
export class InventoryItem {
  id = 0;
  vin = '';
  /** The vehicle data's id of the trim. */
  guid?: number | string | null;
  appraisal_id?: number | null;

  year?: number | null;
  make?: string | null;
  model?: string | null;
  style?: string | null;
  odometer?: number | null;
  exterior_color?: string | null;
  exterior_color_code?: string | null;
  exterior_color_name?: string | null;
  interior_color_code?: string | null;
  interior_color_name?: string | null;
  transmission?: string | null;
  drivetrain?: string | null;
  fuel_type?: string | null;
  /** 0 for an electric vehicle. */
  engine_cylinders?: number | null;
  /** Its condition: new, used, certified. */
  inventory_type?: string | null;
  city_mpg?: number | string | null;
  highway_mpg?: number | string | null;
  weight?: number | string | null;

  /** In hand, pending or not recorded. */
  title_present?: boolean | null;
  stock_number?: string | null;
  inventory_days?: number | null;
  /** Dollars a day. */
  depreciation?: number | null;
  retail_price?: number | null;
  cost?: number | string | null;
  recon_fee?: number | string | null;
  transportation_fee?: number | string | null;
  soft_pack_fee?: number | string | null;
  total_cost?: number | null;

  purchased_date?: string | null;
  source_name?: string | null;
  source_dealership?: string | null;
  source_address?: string | null;
  source_phone?: string | null;
  source_id?: string | null;

  disposition?: InventoryDisposition | null;
  /** A sale is pending: nothing may be changed. */
  read_only?: boolean;
  tags?: string[];

  inventory_images?: Photo[];
  image_count?: number;
  image_status?: InventoryPhotoStatus;
  /** What was said with the last request for a reshoot. */
  image_status_note?: string | null;

  vdp_description?: string | null;
  options?: VdpOption[];
  choice_values?: InventoryItemChoiceValues;

  /** Keeps fields, too, that nobody here reads. */
  static fromJson(json: Partial<InventoryItem>): InventoryItem {
    return Object.assign(new InventoryItem(), json);
  }

  get vin_country(): string | undefined {
    return vinCountryLookupTable[this.vin.charAt(0)];
  }
}

/** The item as it travels. */
export type InventoryItemReply = Omit<InventoryItem, 'vin_country'>;

export const vinCountryLookupTable: Readonly<Partial<Record<string, string>>> = {
  1: 'United States',
  2: 'Canada',
  3: 'Mexico',
  4: 'United States',
  5: 'United States',
  J: 'Japan',
  K: 'Unknown',
  S: 'United Kingdom',
  V: 'France, Spain',
  T: 'Switzerland',
  W: 'Germany',
  Y: 'Sweden/Finalnd',
  Z: 'Italy',
};
