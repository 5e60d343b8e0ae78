/*
 * Describes the vehicle overview as data: its sections, the rows in them, and for each row the
 * field, the label and the control that edits it. A row either has a control and can be edited, or
 * has none and is fixed, and the component tells them apart by that property. The list of editable
 * fields is derived from the sections, so the table decides what gets copied into the draft and
 * can be saved.
 */
import type { InventoryItem } from '@app/vehicle/inventory-item/inventory-item';

/**
 * Adding a name here lets a row use it, but the field joins the draft only when a row with a
 * control names it in the sections below.
 */
export type EditableField =
  | 'stock_number'
  | 'exterior_color_name'
  | 'interior_color_name'
  | 'transmission'
  | 'drivetrain'
  | 'fuel_type'
  | 'weight'
  | 'cost'
  | 'recon_fee'
  | 'transportation_fee'
  | 'soft_pack_fee'
  | 'purchased_date'
  | 'source_name'
  | 'source_dealership'
  | 'source_address'
  | 'source_phone'
  | 'source_id';

/**
 * Partial because a draft may lack fields: it starts out as an empty object before a vehicle's
 * details are put in.
 */
export type DetailsDraft = Partial<Pick<InventoryItem, EditableField>>;

export interface EditableRow {
  field: EditableField;
  label: string;
  /**
   * Decides how the value is formatted for reading as well as how it is edited. A new kind without
   * a case in the component's displayOf is shown there as the raw value.
   */
  control: 'text' | 'lines' | 'amount' | 'pounds' | 'day' | 'choice';
  /** Such as "Red": shown in the user's language. */
  isName?: true;
  /** The list of the vehicle's own from which a choice is made. */
  choices?: 'transmission' | 'drivetrain' | 'fuel_type';
}

/** A fact that follows from others or belongs to the appraisal. */
interface FixedRow {
  field: 'odometer' | 'title_present' | 'engine_cylinders' | 'total';
  label: string;
  /**
   * Declared as never so that checking control is enough for TypeScript to tell a fixed row from
   * an editable one; the same goes for choices.
   */
  control?: never;
  choices?: never;
}

export type OverviewRow = EditableRow | FixedRow;

export interface OverviewSection {
  title: string;
  rows: OverviewRow[];
}

/** Stored in English, written and read in the user's language. */
export const COLOR_NAMES: readonly string[] = [
  'Ash gray',
  'Beige',
  'Black',
  'Blue',
  'Brown',
  'Burgundy',
  'Charcoal',
  'Gray',
  'Green',
  'Orange',
  'Red',
  'Sand',
  'Silver',
  'White',
  'Yellow',
];

/** The facts of the overview, in their order. */
export const OVERVIEW_SECTIONS: readonly OverviewSection[] = [
  {
    title: 'inventoryItem.vehicle',
    rows: [
      { field: 'stock_number', label: 'inventoryItem.stockNumber', control: 'text' },
      { field: 'odometer', label: 'odometer' },
      { field: 'title_present', label: 'inventoryItem.title' },
      { field: 'exterior_color_name', label: 'exteriorColor', control: 'text', isName: true },
      { field: 'interior_color_name', label: 'interiorColor', control: 'text', isName: true },
      {
        field: 'transmission',
        label: 'transmission',
        control: 'choice',
        choices: 'transmission',
      },
      {
        field: 'drivetrain',
        label: 'inventoryItem.drivetrain',
        control: 'choice',
        choices: 'drivetrain',
      },
      {
        field: 'fuel_type',
        label: 'inventoryItem.fuelType',
        control: 'choice',
        choices: 'fuel_type',
      },
      { field: 'engine_cylinders', label: 'inventoryItem.cylinders' },
      { field: 'weight', label: 'inventoryItem.weight', control: 'pounds' },
    ],
  },
  {
    title: 'inventoryItem.source',
    rows: [
      { field: 'source_name', label: 'sourceName', control: 'text' },
      { field: 'source_dealership', label: 'sourceDealership', control: 'text' },
      { field: 'source_address', label: 'sourceAddress', control: 'lines' },
      { field: 'source_phone', label: 'sourcePhoneNumber', control: 'text' },
      { field: 'source_id', label: 'sourceId', control: 'text' },
      { field: 'purchased_date', label: 'inventoryItem.purchasedDate', control: 'day' },
    ],
  },
  {
    title: 'inventoryItem.costs',
    rows: [
      { field: 'cost', label: 'inventoryItem.cost', control: 'amount' },
      { field: 'recon_fee', label: 'inventoryItem.reconFee', control: 'amount' },
      { field: 'transportation_fee', label: 'inventoryItem.transportationFee', control: 'amount' },
      { field: 'soft_pack_fee', label: 'inventoryItem.softPackFee', control: 'amount' },
      { field: 'total', label: 'inventoryItem.totalCost' },
    ],
  },
];

/**
 * A row contributes its field if it has a control and an empty list otherwise, which flatMap
 * drops. Of the 21 rows the 4 fixed ones fall out, leaving 17 fields, the same 17 that
 * EditableField names.
 */
export const EDITABLE_FIELDS: readonly EditableField[] = OVERVIEW_SECTIONS.flatMap(({ rows }) =>
  rows.flatMap((row) => (row.control ? [row.field] : [])),
);
