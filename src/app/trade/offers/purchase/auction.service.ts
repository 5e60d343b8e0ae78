/*
 * Posts an appraisal to one of three auction endpoints, to export it, to get its report or to
 * remove it. The public methods differ only in the endpoint; the private post builds the form body
 * and sends it through HttpClient, taking just the URL from BrontideService.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { Observable, defer } from 'rxjs';

type Id = number | string | null | undefined;

/** SmartAuction knows the user by name and password, and takes no session. */
@Injectable({ providedIn: 'root' })
export class AuctionService {
  private readonly brontideService = inject(BrontideService);
  private readonly http = inject(HttpClient);
  private readonly vexaService = inject(VexaService);

  exportSmartAuction(dealerId: Id, smartAuctionDealerId: Id, appraisalId: Id): Observable<unknown> {
    return this.post(BrontideEndpoints.AuctionsPush(), dealerId, smartAuctionDealerId, appraisalId);
  }

  smartAuctionReport(dealerId: Id, smartAuctionDealerId: Id, appraisalId: Id): Observable<unknown> {
    const endpoint = BrontideEndpoints.AuctionsInspection();
    return this.post(endpoint, dealerId, smartAuctionDealerId, appraisalId);
  }

  removeSmartAuction(dealerId: Id, smartAuctionDealerId: Id, appraisalId: Id): Observable<unknown> {
    const endpoint = BrontideEndpoints.AuctionsRemove();
    return this.post(endpoint, dealerId, smartAuctionDealerId, appraisalId);
  }

  private post(
    endpoint: string,
    dealerId: Id,
    smartAuctionDealerId: Id,
    appraisalId: Id,
  ): Observable<unknown> {
    // Nothing is read or sent until someone subscribes, so the login is the one held at that
    // moment, and a second subscription reads it again and posts again.
    return defer(() => {
      const form = new URLSearchParams({
        username: this.vexaService.user?.username ?? '',
        password: this.vexaService.tolvanPassword ?? '',
        dealer_id: String(dealerId ?? ''),
        appraisal_id: String(appraisalId ?? ''),
        smart_auction_dealer_id: String(smartAuctionDealerId ?? ''),
      });
      // Needed because the body is passed as a string, which HttpClient would otherwise label as
      // plain text.
      const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
      return this.http.post(this.brontideService.buildUrl(endpoint), form.toString(), { headers });
    });
  }
}
