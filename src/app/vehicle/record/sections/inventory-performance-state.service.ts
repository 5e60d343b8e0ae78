/*
 * Holds the chosen kind of inventory, the reply about it and whether to fetch, and turns the reply
 * into bars. Choosing a kind raises `isLoading`, and handing in a reply, even null, lowers it.
 * This store doesn't follow the record.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import type { Appraisal } from '../model/appraisal';
import { InventoryTypes } from '../model/codes';
import type { VehicleValuation } from '../model/vehicle';
import { addDollars } from '../pricing/money';

export interface InventoryPerformanceReply {
  inventory?: unknown[];
  /** A first column, then the vehicles of each range of days on the market. */
  plot_data?: number[][];
}

export interface InventoryPerformanceState {
  inventory_type: InventoryTypes;
  /** Asks the widget to fetch. */
  isLoading: boolean;
  responseData: InventoryPerformanceReply | null;
}

@Injectable({ providedIn: 'root' })
export class InventoryPerformanceStateService extends BaseStore<InventoryPerformanceState> {
  constructor() {
    super({ inventory_type: InventoryTypes.CURRENT, isLoading: true, responseData: null });
    // The service lives as long as the app, so one user's figures would otherwise be there for the
    // next.
    inject(UserScope).onEnd(() => this.resetForNewUser());
  }

  triggerStateUpdateForSubscribers(_appraisal?: Appraisal, _vehicle?: VehicleValuation): void {
    // Sets the same kind again just to raise `isLoading`; the arguments play no part.
    this.setInventoryType(this.state.inventory_type);
  }

  setInventoryType(inventory_type: InventoryTypes): void {
    this.setState({ inventory_type, isLoading: true });
  }

  setResponseData(responseData: InventoryPerformanceReply | null): void {
    this.setState({ responseData, isLoading: false });
  }

  /** Pairs of range and number of vehicles. */
  getBarchartData(): [number, number][] {
    const rows = (this.state.responseData?.plot_data ?? []).map(([, ...counts]) => counts);
    // The first row decides how many ranges there are; with no rows the chart is empty.
    return (rows[0] ?? []).map((_, range) => [
      range,
      addDollars(...rows.map((counts) => counts[range])),
    ]);
  }
}
