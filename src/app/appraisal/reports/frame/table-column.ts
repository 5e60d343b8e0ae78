import { dateDisplay } from '@app/core/utils/dates';
import { phoneDisplay } from '@app/core/utils/texts';
import type { UiText } from '@app/ui/ui-text';
import type { OriginFields, ValuationRow, VehicleFields } from '../model/report-rows';

export type CellKind = 'text' | 'number' | 'picture' | 'photo' | 'badges';
export type CellValue = UiText | number | readonly UiText[];

/** A column of a report's table. */
export interface TableColumn<Row> {
  name: string;
  /** In the column picker, and in the head unless that has its own. */
  label: string;
  header?: string;
  /** Without one the column doesn't sort. It may differ from the name. */
  sortKey?: string;
  /** Shown only once the user has chosen it. */
  isOptional?: boolean;
  width?: 'wide' | 'narrow';
  on?: 'desktop' | 'phone';
  kind?: CellKind;
  /** Always so many, where figures shall stand under each other. */
  decimals?: number;
  /** Several texts stand on lines of their own. */
  read: (row: Row) => CellValue;
}

/** The fields of a row that hold such a value. */
type FieldOf<Row, Value> = {
  [Name in keyof Row]-?: Row[Name] extends Value ? Name : never;
}[keyof Row];
type Text = string | number | null | undefined;

export const text =
  <Row>(field: FieldOf<Row, Text>) =>
  (row: Row): CellValue => {
    const value = row[field] as Text;
    return value == null ? null : String(value);
  };

export const count =
  <Row>(field: FieldOf<Row, Text>) =>
  (row: Row): CellValue =>
    Number(row[field] ?? 0);

export const date =
  <Row>(field: FieldOf<Row, string | null | undefined>) =>
  (row: Row): CellValue =>
    dateDisplay(row[field] as string);

export const phone =
  <Row>(field: FieldOf<Row, string | null | undefined>) =>
  (row: Row): CellValue =>
    phoneDisplay(row[field] as string);

type Column = <Row>(
  name: FieldOf<Row, Text> & string,
  label?: string,
  more?: Partial<TableColumn<Row>>,
) => TableColumn<Row>;

/** Shows a field as it is, and sorts by it. */
export const column: Column = (name, label = name, more) => ({
  name,
  label,
  sortKey: name,
  read: text(name),
  ...more,
});

export const figure: Column = (name, label, more) =>
  column(name, label, { kind: 'number', read: count(name), ...more });

/** What only those see who have chosen it, and who have the room. */
export const extra: Column = (name, label = name, more) => ({
  name,
  label,
  isOptional: true,
  on: 'desktop',
  read: text(name),
  ...more,
});

export function joined(...parts: readonly Text[]): string {
  return parts.filter((part) => part || part === 0).join(' ');
}

export const yearAndMake = ({ year, make }: VehicleFields) => joined(year, make);
export const modelAndStyle = ({ model, style }: VehicleFields) => joined(model, style);

/** On phones one column tells the whole vehicle. */
export const phoneVehicle: TableColumn<VehicleFields> = {
  name: 'vehicle',
  label: 'reports.vehicle',
  on: 'phone',
  width: 'wide',
  read: (row) => [yearAndMake(row), modelAndStyle(row)],
};

type PhotoColumn = Omit<TableColumn<{ image: string | null }>, 'name'>;
export const photo: PhotoColumn = {
  label: 'photo',
  width: 'narrow',
  kind: 'photo',
  read: text('image'),
};

export const vehicleColumns: readonly TableColumn<VehicleFields>[] = [
  column('year', 'yearMake', { on: 'desktop', read: yearAndMake }),
  column('model', 'modelStyle', { on: 'desktop', read: modelAndStyle }),
];

/** Of the reports on single valuations. */
export const valuationColumns: readonly TableColumn<ValuationRow>[] = [
  column('updated', 'updated', { header: 'date', on: 'desktop', read: date('updated') }),
  ...vehicleColumns,
  column('salesperson', 'salesRep', { on: 'desktop' }),
  phoneVehicle,
];

export const sourceLogo: TableColumn<OriginFields> = {
  name: 'sourceLogo',
  label: 'source',
  on: 'desktop',
  width: 'narrow',
  kind: 'picture',
  read: text('sourceLogo'),
};

export const dealerLocation: TableColumn<OriginFields> = {
  name: 'dealerLocation',
  label: 'dealerLocation',
  isOptional: true,
  on: 'desktop',
  read: ({ dealership }) => [dealership?.city, dealership?.state].filter(Boolean).join(', ') || '–',
};
