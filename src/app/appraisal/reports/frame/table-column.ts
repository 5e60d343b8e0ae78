import { dateDisplay } from '@app/core/utils/dates';
import { phoneDisplay } from '@app/core/utils/texts';
import type { UiText } from '@app/ui/ui-text';
import type { ReportRow } from '../model/report-records';

export type CellKind = 'text' | 'number' | 'picture' | 'badges';
export type CellValue = UiText | number | readonly UiText[];

/** A column of a report's table. */
export interface TableColumn {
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
  /** Several texts stand on lines of their own. */
  read(row: ReportRow): CellValue;
}

type Reader = TableColumn['read'];

export const text =
  (field: string): Reader =>
  (row) =>
    (row[field] as string) ?? null;

export const count =
  (field: string): Reader =>
  (row) =>
    Number(row[field] ?? 0);

export const date =
  (field: string): Reader =>
  (row) =>
    dateDisplay(row[field] as string);

export const phone =
  (field: string): Reader =>
  (row) =>
    phoneDisplay(row[field] as string);

export function joined(...parts: unknown[]): string {
  return parts.filter((part) => part || part === 0).join(' ');
}

export const yearAndMake: Reader = ({ year, make }) => joined(year, make);
export const modelAndStyle: Reader = ({ model, style }) => joined(model, style);

/** On phones one column tells the whole vehicle. */
export const phoneVehicle: TableColumn = {
  name: 'vehicle',
  label: 'reports.vehicle',
  on: 'phone',
  width: 'wide',
  read: (row) => [yearAndMake(row) as string, modelAndStyle(row) as string],
};

/** Of the reports on single valuations. */
export const valuationColumns: readonly TableColumn[] = [
  {
    name: 'updated',
    label: 'updated',
    header: 'date',
    sortKey: 'updated',
    on: 'desktop',
    read: date('updated'),
  },
  { name: 'year', label: 'yearMake', sortKey: 'year', on: 'desktop', read: yearAndMake },
  { name: 'model', label: 'modelStyle', sortKey: 'model', on: 'desktop', read: modelAndStyle },
  {
    name: 'salesperson',
    label: 'salesRep',
    sortKey: 'salesperson',
    on: 'desktop',
    read: text('salesperson'),
  },
  phoneVehicle,
];

export const sourceLogo: TableColumn = {
  name: 'sourceLogo',
  label: 'source',
  on: 'desktop',
  width: 'narrow',
  kind: 'picture',
  read: text('sourceLogo'),
};

export const dealerLocation: TableColumn = {
  name: 'dealerLocation',
  label: 'dealerLocation',
  isOptional: true,
  on: 'desktop',
  read: ({ dealership }) => {
    const { city, state } = (dealership ?? {}) as { city?: string | null; state?: string | null };
    return [city, state].filter(Boolean).join(', ') || '–';
  },
};
