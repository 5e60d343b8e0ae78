/*
 * Sends a query to two endpoints: a paginated GET for the competing vehicles and a POST for the
 * pricing figures. Both become promises through `firstValueFrom`, so a failed request rejects and
 * is left to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { definedParams } from '@app/core/session/http/base-api.service';
import { firstValueFrom } from 'rxjs';
import {
  type InventoryPricingData,
  type InventoryPricingQuery,
  type InventoryPricingReply,
  plotBounds,
} from './inventory-pricing-data';
import type { MarketVehicle } from './inventory-pricing-record';

/** Asks for the vehicles that compete with one of the inventory, and for what they say of its price. */
@Injectable({ providedIn: 'root' })
export class LocalMarketDataApiService {
  private readonly brontide = inject(BrontideService);

  fetchListRecords(query: InventoryPricingQuery & { dealer_data?: boolean }) {
    return firstValueFrom(
      this.brontide.paginatedGet<MarketVehicle>({
        endpoint: BrontideEndpoints.LocalMarketListRecords(),
        queryParams: definedParams({ ...query }),
      }),
    );
  }

  async fetchPricingData(query: InventoryPricingQuery): Promise<InventoryPricingData> {
    const reply = await firstValueFrom(
      this.brontide.postJson<InventoryPricingReply>({
        endpoint: BrontideEndpoints.LocalMarketPricingData(),
        body: definedParams({ ...query }),
      }),
    );
    // The bounds need the query as well as the reply: the vehicle's own mileage and target prices
    // shape the plot even when the reply has no points.
    return { ...reply, _ext: plotBounds(reply, query) };
  }
}
