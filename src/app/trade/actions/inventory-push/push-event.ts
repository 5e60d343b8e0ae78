/*
 * Describes a push in its three shapes: the body that is sent, the event that comes back, and the
 * form value that the user fills in. The two functions turn an event back into adjustments and a
 * form value, so that a push still on its way can be shown in the same form it was entered in.
 */
import { toNumberOrNull } from '@app/core/utils/numbers';
import type { DisclosuresTotals } from '@app/vehicle/record/pricing/condition/disclosures-state';

/**
 * The same amount may come as 1250 or as "1250.00", so it has to be converted before any
 * arithmetic.
 */
type Amount = number | string | null;

/** What the back end keeps of one push into an inventory feed. */
export interface InventoryPushEvent {
  id: number;
  /** "COMPLETE" once the provider has taken the vehicle. */
  status?: string | null;
  /**
   * Decides whether the push counts as syncing: without it the indicator stays hidden and the
   * vehicle may be pushed again.
   */
  requested_on?: string | null;
  stock_number?: string | null;
  asking_price?: Amount;
  purchase_price?: Amount;
  comments?: string | null;
  adjustments_body?: Amount;
  adjustments_glass?: Amount;
  adjustments_interior?: Amount;
  adjustments_tires_and_wheels?: Amount;
  adjustments_lights?: Amount;
  adjustments_mechanical?: Amount;
  adjustments_aftermarket?: Amount;
  adjustments_other?: Amount;
}

/**
 * The first four fields are checked before a push goes out; the others may be left out.
 */
export interface InventoryPushBody {
  provider_key: string;
  provider_dealer_id: string;
  appraisal_id: number;
  stock_number: string;
  trim?: string | null;
  odometer?: number | null;
  adjustments?: DisclosuresTotals | null;
  purchase_price?: number;
  asking_price?: number;
  comments?: string | null;
  push_disabled?: boolean;
}

export interface SendToInventoryFormValue {
  trimConfirmed: boolean | null;
  odometerConfirmed: boolean | null;
  conditionEstimateConfirmed: boolean | null;
  conditionDisclosureConfirmed: boolean | null;
  stockNumber: string | null;
  purchasePrice: number | null;
  askingPrice: number | null;
  comments: string | null;
}

/**
 * Missing and null amounts count as 0. With "200.50" for the body, 100 for other and nothing else,
 * the total is 300.5. The conversion comes before the sum, since adding text would join the digits
 * instead.
 */
export function adjustmentsOf(event: InventoryPushEvent): DisclosuresTotals {
  const items = {
    body: Number(event.adjustments_body ?? 0),
    glass: Number(event.adjustments_glass ?? 0),
    interior: Number(event.adjustments_interior ?? 0),
    tiresAndWheels: Number(event.adjustments_tires_and_wheels ?? 0),
    lights: Number(event.adjustments_lights ?? 0),
    mechanical: Number(event.adjustments_mechanical ?? 0),
    aftermarket: Number(event.adjustments_aftermarket ?? 0),
    other: Number(event.adjustments_other ?? 0),
  };
  return { items, total: Object.values(items).reduce((sum, amount) => sum + amount, 0) };
}

/**
 * The event doesn't carry the confirmations, so all four are set as ticked, and the form looks
 * right for either condition type. A missing price stays null here, unlike a missing adjustment,
 * so its field is empty and doesn't show 0.
 */
export function formValueOf(event: InventoryPushEvent): SendToInventoryFormValue {
  return {
    trimConfirmed: true,
    odometerConfirmed: true,
    conditionEstimateConfirmed: true,
    conditionDisclosureConfirmed: true,
    askingPrice: toNumberOrNull(event.asking_price),
    purchasePrice: toNumberOrNull(event.purchase_price),
    stockNumber: event.stock_number ?? null,
    comments: event.comments ?? null,
  };
}
