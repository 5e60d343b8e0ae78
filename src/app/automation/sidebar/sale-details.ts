/*
 * Builds the selects for a vehicle's sale details from the values passed in, keeping no state of
 * its own. The rows and their order are fixed; the role decides the options of transmission,
 * cylinders, drivetrain and fuel type. A null item still gives every row.
 */
import type { Choice } from '@app/ui/forms/inputs/choice';
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';
import { InventoryItemUtils } from '@app/vehicle/inventory-item/inventory-item-utils';
import type { VehicleTrim } from '@app/vehicle/record/model/vehicle';

/** By the field of the vehicle in stock that keeps it. */
export type SaleDetail =
  'guid' | 'transmission' | 'engine_cylinders' | 'drivetrain' | 'fuel_type' | 'title_present';

export interface SaleDetailRow {
  detail: SaleDetail;
  label: string;
  /** Said while the detail is being saved. */
  updating: string;
  options: Choice[];
  value: string | number | null | undefined;
  hasPlaceholder?: boolean;
}

/**
 * Read in both directions: by id when a title is picked, and by title_present to show the current
 * one. The comparison is strict, so null selects 'unknown' while undefined selects nothing.
 */
export const TITLES = [
  { id: '1', label: 'inHand', title_present: true },
  { id: '0', label: 'pending', title_present: false },
  { id: '2', label: 'unknown', title_present: null },
];

interface Vehicle {
  item: InventoryItem | null;
  gid: string | number | null | undefined;
  trims: readonly VehicleTrim[] | null;
  /** Buyers see what the vehicle has, and no other choices. */
  isSelling: boolean;
}

/** What a seller can correct of a vehicle before its sale. */
export function saleDetailRows({ item, gid, trims, isSelling }: Vehicle): SaleDetailRow[] {
  const text = (
    detail: 'transmission' | 'drivetrain' | 'fuel_type',
    label: string,
    updating: string,
  ): SaleDetailRow => {
    // A seller with the choices ['A', 'B'] gets two options, a buyer whose vehicle has 'A' just
    // that one. A buyer's missing value makes [undefined], which the next step drops.
    const values = isSelling ? item?.choice_values?.[detail] : [item?.[detail]];
    const options = (values ?? []).flatMap((id) => (id ? { id, label: id } : []));
    return { detail, label, updating, options, value: item?.[detail], hasPlaceholder: true };
  };
  // A missing figure counts as 0 here and in the row's value, so that a buyer's single choice and
  // the value agree.
  const cylinders = isSelling
    ? item?.choice_values?.engine_cylinders
    : [item?.engine_cylinders ?? 0];
  return [
    {
      detail: 'guid',
      label: 'trim',
      updating: 'updatingTrim',
      options: (trims ?? []).map(({ gid: id, style }) => ({ id: String(id), label: style })),
      value: gid,
    },
    text('transmission', 'transmission', 'updatingTransmission'),
    {
      detail: 'engine_cylinders',
      label: 'inventoryItem.cylinders',
      updating: 'updatingCylinders',
      options: InventoryItemUtils.createCylindersChoices((cylinders ?? []).map(String)),
      value: item?.engine_cylinders ?? 0,
      hasPlaceholder: true,
    },
    text('drivetrain', 'inventoryItem.drivetrain', 'updatingDrivetrain'),
    text('fuel_type', 'inventoryItem.fuelType', 'updatingFuelType'),
    {
      detail: 'title_present',
      label: 'inventoryItem.title',
      updating: 'updatingTitleStatus',
      options: TITLES,
      value: TITLES.find(({ title_present }) => title_present === item?.title_present)?.id,
    },
  ];
}
