import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, RedirectCommand, Router } from '@angular/router';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionRecordAppraisalService } from './auction-record-appraisal.service';

const FALLBACK = '/auctions/sales/search';

/**
 * An appraisal opened from an auction brings its vehicle back. After a reload nobody knows which it
 * was: the way goes back to the list, whose address comes from outside and so leads nowhere but into
 * the application.
 */
export function auctionsGuard(route: ActivatedRouteSnapshot): true | RedirectCommand {
  const list: string | undefined = route.queryParams['auction'];
  if (!list) return true;
  const target = /^\/(?![/\\])/.test(list) ? list : FALLBACK;
  const { id } = route.params;
  if (id && inject(AuctionRecordAppraisalService).resume(Number(id), target)) return true;

  const appraisalState = inject(AuctionAppraisalStateService);
  if (!appraisalState.getState().record) {
    return new RedirectCommand(inject(Router).parseUrl(target));
  }
  if (id) appraisalState.leaveUnlessFor(Number(id));
  return true;
}
