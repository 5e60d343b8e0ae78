import { withQuery } from '@app/core/session/http/base-api.service';

type Id = number | string;

/** Where vehicles are pushed into the inventory, and what is known of earlier pushes. */
export const InventoryPushEndpoints = {
  Push: () => 'inventory/push/',
  Stats: (dealerId: Id, xqDealer: Id, source: Id) =>
    withQuery(`api/nimbrel-dealer/${encodeURIComponent(dealerId)}/inventory/stats/`, {
      xq_dealer: xqDealer,
      status: 'current',
      source,
    }),
  VehiclePushEvents: () => 'api/inventory/vehicle-push-events/',
} as const;
