import { Injectable, inject } from '@angular/core';
import type { AppraisalListSearchProps } from '@app/appraisal/list/model/search-params';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import { TolvanEndpoints } from '@app/core/session/tolvan/endpoints';
import { TolvanService } from '@app/core/session/tolvan/tolvan.service';
import { withoutNilValues } from '@app/core/utils/records';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { AppraisalEndpoints } from '@app/vehicle/record/api/endpoints';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { Observable, firstValueFrom, tap } from 'rxjs';
import { toAppraisalListQuery } from './appraisal-list-query';
import type { ReportParams, ReportReply } from './model/report-records';
import type {
  DealerApiUsageRow,
  DealershipPerformanceRow,
  MvdaRow,
  OfferPerformanceRow,
  PendingCloseRow,
  ReplacementVehicleRow,
  TopPerformerRow,
  TopUserRow,
  UserActivityRow,
  ValuationRow,
  ValuationsOfMakeRow,
} from './model/report-rows';

export interface Salesperson {
  id: number;
  name: string;
}

export interface AppraisalUser extends Salesperson {
  imageUrl?: string | null;
  imageThumb?: string | null;
  contact_email?: string | null;
  contact_cellphone?: string | null;
  dealer_name?: string | null;
  dealer_contact_name?: string | null;
  dealer_contact_phone?: string | null;
}

export interface DealershipRow {
  dealer_id: number;
  dealer_name: string;
}

export interface DealerGroupRow {
  group_id: number;
  group_name: string;
}

type Id = number | null | undefined;

/** Client of the back end's reporting: lists of appraisals, and whom and what their filters offer. */
@Injectable({ providedIn: 'root' })
export class ReportsService {
  private readonly tolvanService = inject(TolvanService);
  private readonly appraisalApi = inject(AppraisalApi);
  private readonly changeSender = inject(ChangeSender);

  fetchAppraisals(props: AppraisalListSearchProps): Observable<{ data?: AppraisalRow[] | null }> {
    const path = TolvanEndpoints.appraisalsList();
    return this.tolvanService.getRequest(path, toAppraisalListQuery(props));
  }

  fetchAppraisalsCount(props: AppraisalListSearchProps): Observable<{ recordsFiltered: number }> {
    const path = TolvanEndpoints.appraisalsCount();
    return this.tolvanService.getRequest(path, toAppraisalListQuery(props));
  }

  /** The query of the rows' request, for the back end that repeats it to write an export. */
  buildAppraisalListQueryParams(props: AppraisalListSearchProps, path: string): string {
    return this.tolvanService.buildUrl(path, toAppraisalListQuery(props)).split('?')[1] ?? '';
  }

  archiveAppraisals(ids: readonly number[]): Promise<Outcome<unknown>> {
    return this.move(AppraisalEndpoints.archive, ids, true);
  }

  unarchiveAppraisals(ids: readonly number[]): Promise<Outcome<unknown>> {
    return this.move('reporting/appraisals/unarchive', ids, false);
  }

  /** All of them go, or none: one tells what became of the others. */
  private move(path: string, ids: readonly number[], archived: boolean): Promise<Outcome<unknown>> {
    return this.changeSender.send({
      send: () => this.tolvanService.postRequest(path, { ids }),
      readBack: async () => {
        const appraisal = await this.appraisalApi.fetchLatest(ids[0] ?? 0);
        return !!appraisal.archived === archived ? appraisal : null;
      },
    });
  }

  /** Without a dealership, those of every dealership that the user may see. */
  getSalesPeople(dealerId?: Id, isForGroup?: boolean): Observable<Salesperson[] | null> {
    const query = { dealer_id: dealerId, group: isForGroup };
    return this.tolvanService
      .getRequest<Salesperson[] | null>('getUsers', query)
      .pipe(tap({ error: () => this.tolvanService.forget('getUsers') }));
  }

  /** The people whom an appraisal may be assigned to. */
  fetchAppraisalUsers(appraisalId: number | string): Promise<AppraisalUser[]> {
    const path = `getUsers/appraisal/${encodeURIComponent(appraisalId)}`;
    return firstValueFrom(this.tolvanService.getRequest(path));
  }

  getDealershipsByDealerGroup(search?: string | null, groupId?: Id): Observable<DealershipRow[]> {
    return this.tolvanService.getRequest('dealers/bydealergroup', { search, group_id: groupId });
  }

  getDealershipsGroups(search?: string | null): Observable<DealerGroupRow[]> {
    return this.tolvanService.getRequest('dealers/groups', { search });
  }

  // The reports, page by page

  getDealerApiUsage(params: ReportParams): Observable<ReportReply<DealerApiUsageRow>> {
    return this.fetchReport('totalapilookup', params);
  }

  getDealershipPerformance(
    params: ReportParams,
  ): Observable<ReportReply<DealershipPerformanceRow>> {
    return this.fetchReport('dealershipperformance', params);
  }

  getOfferPerformance(params: ReportParams): Observable<ReportReply<OfferPerformanceRow>> {
    return this.fetchReport('offerperformance', params);
  }

  getUsersActivity(params: ReportParams): Observable<ReportReply<UserActivityRow>> {
    return this.fetchReport('useractivity', params);
  }

  getAppraisalsPendingCloses(params: ReportParams): Observable<ReportReply<PendingCloseRow>> {
    return this.fetchReport('appraisals/pendingcloses', params);
  }

  getProspectsPendingCloses(params: ReportParams): Observable<ReportReply<PendingCloseRow>> {
    return this.fetchReport('prospects/pendingcloses', params);
  }

  getAppraisalsTopPerformers(params: ReportParams): Observable<ReportReply<TopPerformerRow>> {
    return this.fetchReport('aptopperformers', params);
  }

  getProspectsTopPerformers(params: ReportParams): Observable<ReportReply<TopPerformerRow>> {
    return this.fetchReport('prospects/topperformers', params);
  }

  getReplacementVehicleSummary(
    params: ReportParams,
  ): Observable<ReportReply<ReplacementVehicleRow>> {
    return this.fetchReport('replacementvehicles', params);
  }

  getValuationHistory(params: ReportParams): Observable<ReportReply<ValuationRow>> {
    return this.fetchReport('valuationhistory', params);
  }

  getMvda(params: ReportParams): Observable<ReportReply<MvdaRow>> {
    return this.fetchReport('mvda', params);
  }

  getTopUsers(params: ReportParams): Observable<ReportReply<TopUserRow>> {
    return this.fetchReport('topusers', params);
  }

  getValuationsByMake(params: ReportParams): Observable<ReportReply<ValuationsOfMakeRow>> {
    return this.fetchReport('valuationhistorybymake', params);
  }

  private fetchReport<Row>(
    name: string,
    { filters, ...params }: ReportParams,
  ): Observable<ReportReply<Row>> {
    const query = { ...withoutNilValues(filters), ...params };
    return this.tolvanService.getRequest(`reporting/${name}`, query);
  }
}
