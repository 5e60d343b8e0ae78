import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Router } from '@angular/router';
import { AuctionsSearchService } from '../store/auctions-search.service';

const FALLBACK = '/auctions/sales/search';

/**
 * After a reload nobody knows which vehicle of the auction was open: the way goes back to its list.
 * The address comes from outside, so it leads nowhere but into the application.
 */
export function auctionsGuard({ queryParams }: ActivatedRouteSnapshot): true | RedirectCommand {
  const list: string | undefined = queryParams['auction'];
  if (!list || inject(AuctionsSearchService).getState().selectedVehicle) return true;
  const target = /^\/(?![/\\])/.test(list) ? list : FALLBACK;
  return new RedirectCommand(inject(Router).parseUrl(target));
}
