import { Injectable, inject } from '@angular/core';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { DealerBranding } from '@app/core/common/branding';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import type { Observable } from 'rxjs';

export interface ShareMessage {
  body: string;
  dealer: string;
  dealerShip: string;
  lang: string;
  make: string;
  model: string;
  year: number | string;
  senderName: string;
  senderEmail: string;
  /** Percent-encoded, also inside the JSON. */
  url: string;
  vin: string;
  odometer: number | null;
  contactPhone: string;
  dealerId: number;
  email?: string;
  phone?: string;
  comment: string;
}

export interface ShareReply {
  success: boolean;
  message?: string;
}

/** Other names that brands give the customer's report. */
export const CONSUMER_TITLES: Partial<Record<DealerBranding, string>> = {
  [DealerBranding.Tavren]: 'consumerAppraisalReport',
  [DealerBranding.Quorvane]: 'usedCarInvoice',
};

/** A document is drawn page by page before the answer comes. */
const DRAWING = { timeout: 60_000 };

/** The back end's side of condition reports: their data, their copies, and sending them. */
@Injectable({ providedIn: 'root' })
export class ConditionReportService {
  private readonly tolvan = inject(TolvanService);
  private readonly vexaService = inject(VexaService);
  private readonly translation = inject(TranslationService);

  getConditionReport<T>(appraisalId: number): Observable<TolvanReply<T>> {
    return this.tolvan.getRequest(`condition/report/${appraisalId}`);
  }

  sendReport(message: ShareMessage): Observable<ShareReply> {
    return this.tolvan.postRequest('share/appraisal/report', message);
  }

  /** Keeps a copy of the data, which anybody who knows its key may read. */
  generateReportFromCache(data: unknown): Observable<TolvanReply<{ key: string }>> {
    return this.tolvan.postRequest('snapshot', data);
  }

  getReportFromCacheKey<T>(key: string): Observable<TolvanReply<T>> {
    return this.tolvan.getRequest(`snapshot/${encodeURIComponent(key)}`);
  }

  /** Prints the page at `path`, which draws the copy with this key. */
  printSnapshot(key: string, path: string): Observable<TolvanReply<{ permalink: string }>> {
    return this.tolvan.postRequest(
      `snapshot/${encodeURIComponent(key)}/pdf`,
      { path },
      {},
      DRAWING,
    );
  }

  /** A finished text in the name that the dealership's brand gives the report. */
  getReportTitle(type: ReportType): string {
    const branding = this.vexaService.user?.profile.dealer.branding;
    const title = type === 'consumer' && branding ? CONSUMER_TITLES[branding] : undefined;
    return this.translation.translate(title ?? 'universalConditionReport');
  }

  isConditionReportShareRoute(url: string): boolean {
    return url.includes('cr/view');
  }
}
