export const LogisticsOrderType = {
  /** From the customer to the dealership. */
  PICKUP: 1,
  /** From the dealership to the customer. */
  DELIVERY: 2,
} as const;
export type LogisticsOrderType = (typeof LogisticsOrderType)[keyof typeof LogisticsOrderType];

type Text = string | null;

/** One end of the transport. What isn't known of a typed address is left out. */
export interface LogisticsAccount {
  id?: number | string;
  name: Text;
  contact_name: Text;
  contact_email?: Text;
  phone?: Text;
  city: Text;
  state: Text;
  postal_code: Text;
  address1: Text;
  position: null;
}

/** A party of the order as the application knows it already. */
export type KnownParty = Omit<LogisticsAccount, 'id' | 'contact_name' | 'position'>;

export interface LogisticsOrder {
  appraisalId: number;
  pickup_account: LogisticsAccount;
  dropoff_account: LogisticsAccount;
  vehicles: [LogisticsVehicle];
  estimated_pickup_date: string;
  estimated_pickup_time: string;
  compliance_date: string;
  compliance_time: string;
  notes: [{ content: string }];
  order_type: LogisticsOrderType;
}

export interface LogisticsVehicle {
  vehicle_specialized: false;
  vehicle_vin: Text | undefined;
  vehicle_year: number | string | null | undefined;
  vehicle_make: Text | undefined;
  vehicle_model: Text | undefined;
  vehicle_style: Text | undefined;
  vehicle_source: 1;
  vehicle_source_id: 201453;
  vehicle_mismatch: false;
  vehicle_odometer: number | null | undefined;
}

export interface LogisticsTime {
  /** Null while the field holds no readable date. */
  date: string | null;
  hour: string;
  period: 'AM' | 'PM';
}

export const toOrderTime = ({ hour, period }: LogisticsTime): string =>
  `${hour} ${period.toLowerCase()}`;

/** "Address,City,State,ZipCode", each part as it was typed; null for any other form. */
export function splitAddress(text: string): [string, string, string, string] | null {
  const parts = text.split(',');
  return parts.length === 4 ? (parts as [string, string, string, string]) : null;
}
