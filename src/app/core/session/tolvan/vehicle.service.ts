/*
 * Builds the paths for vehicle data and hands them to TolvanService, which adds the credentials
 * and sends the call. getVehicle passes its answer through normalize, and getVehiclesByVin checks
 * that it got a list; the other methods give the reply as it came. Kept replies are dropped with
 * forget, either before asking, for the adjustments, or after a failure, for the trims of a VIN
 * and the vehicle history. A method has to use the same path for forget and for the request.
 */
import { Injectable, inject } from '@angular/core';
import { LocaleService } from '@app/core/translation/locale.service';
import type { VehicleTrim, VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { Observable, from, map, switchMap, tap } from 'rxjs';
import { QueryParams, QueryValue } from '../http/request';
import { VexaService } from '../vexa/vexa.service';
import { TolvanEndpoints } from './endpoints';
import { TolvanReply, TolvanService } from './tolvan.service';

type Id = string | number;

/** A save waits for these, but no longer. */
const WHILE_SAVING = { timeout: 10_000 };

export interface OdometerAdjustment {
  adjustment: number;
  desirable?: unknown;
}

/** 0 is a clean history, 1 and 2 a bad one, null none at all. */
type VhrStatus = 0 | 1 | 2 | null;

export interface AutocheckReport {
  status: number;
  vhrStatus?: VhrStatus;
  isBuyBackChecked?: 0 | 1 | null;
  origOwner?: 0 | 1 | null;
  data?: { message?: string; autocheck_valid?: number; mileage?: number } | null;
}

export interface CarfaxReport {
  status: number;
  carfaxIcon?: string;
  description?: string;
  vhrStatus?: VhrStatus;
  data?: { carfax_html?: string; carfax_snapshot?: string; carfax_valid?: number } | null;
}

export interface CorvaskReport {
  /** 0: there is a report, 1: there is none. */
  status: number;
  data?: { html?: string };
  color?: 'gray' | 'green' | 'yellow' | 'red';
}

/**
 * Fields other than the description are unknown and have to be checked before use.
 */
export interface FactoryOption {
  description: string;
  [field: string]: unknown;
}

/** Each table is one record where the vehicle has a single entry. */
export interface ChromeData {
  status?: number;
  data?: {
    VehicleDescription?: {
      factoryOption?: FactoryOption | FactoryOption[];
      standard?: FactoryOption | FactoryOption[];
    };
  };
}

interface ScannedAppraisal {
  readonly id: Id;
  readonly vin: string;
  readonly obd2?: { readonly kestrin_report_id?: Id | null } | null;
}

/** Reads the data of one vehicle. */
@Injectable({ providedIn: 'root' })
export class VehicleService {
  private readonly tolvanService = inject(TolvanService);
  private readonly vexaService = inject(VexaService);
  private readonly localeService = inject(LocaleService);

  getVehicle(
    gid: Id,
    vin?: string | null,
    appraisalId?: Id | null,
    options: { readonly vhr_damage?: QueryValue } = {},
  ): Observable<VehicleValuation> {
    // With a VIN the path is vehicle/12/VIN1; with null or an empty one it is vehicle/12, and the
    // vin parameter is null as well.
    const path = vin ? `vehicle/${gid}/${vin}` : `vehicle/${gid}`;
    // The apiKey given here replaces the one from the credentials, as buildUrl lets the caller's
    // parameters win. switchMap is needed because normalize answers with an observable.
    return this.tolvanService
      .getRequest<VehicleValuation>(path, {
        vin: vin || null,
        lang: this.localeService.getLanguageCode(),
        apprid: appraisalId,
        vhr_damage: options.vhr_damage,
        apiKey: '',
      })
      .pipe(switchMap((vehicle) => this.normalize(vehicle)));
  }

  getVehiclesByVin(vin: string): Observable<VehicleTrim[]> {
    const path = TolvanEndpoints.vehicleByVin(vin);
    return this.tolvanService.getRequest<VehicleTrim[]>(path).pipe(
      tap((trims) => {
        // Throwing inside tap turns a successful answer of the wrong shape into an error of the
        // stream. The tap below has to come after this one, so that it sees this error too and
        // drops the kept reply.
        if (!Array.isArray(trims)) throw new Error('The answer is no list of trims');
      }),
      // A kept failure would answer for the rest of the session.
      tap({ error: () => this.tolvanService.forget(path) }),
    );
  }

  /** Asks anew each time, although vehicles are kept for the whole session. */
  getOdometerAdjustment(gid: Id, mileage: Id, region?: Id | null): Observable<OdometerAdjustment> {
    const path = `vehicle/${gid}/mileage/${mileage}`;
    // Runs when the method is called, not on subscribing. For a fresh figure call the method again
    // instead of subscribing twice to one result.
    this.tolvanService.forget(path);
    return this.tolvanService.getRequest(path, { region }, WHILE_SAVING);
  }

  /** Asks anew each time, too. */
  getVhrAdjustments(gid: Id, amount: Id): Observable<{ adjustment: number }> {
    const path = `vehicle/${gid}/condition/vhr/${amount}`;
    this.tolvanService.forget(path);
    // When the ten seconds are over the stream ends in an error, which the save has to handle in
    // order to go on.
    return this.tolvanService.getRequest(path, {}, WHILE_SAVING);
  }

  getVehicleHistory<T>(gid: Id): Observable<T> {
    const path = `vehicleHistory/${gid}`;
    // Only a failure is dropped here, so the next call can reach the back end; a good reply may
    // stay.
    return this.tolvanService
      .getRequest<T>(path)
      .pipe(tap({ error: () => this.tolvanService.forget(path) }));
  }

  getChromeData(vin: string): Observable<ChromeData> {
    return this.tolvanService.getRequest(`chromedata/${vin}`);
  }

  getAutocheck(vin: string): Observable<AutocheckReport> {
    return this.tolvanService.getRequest(`autocheck/${vin}`);
  }

  getCarfax(vin: string): Observable<CarfaxReport> {
    return this.tolvanService.getRequest(`carfax/${vin}`);
  }

  /**
   * The caller picks T, and nothing checks the answer against it at run time.
   */
  getCarfaxCa<T>(vin: string, carproofReportType: QueryValue): Observable<T> {
    return this.tolvanService.getRequest(`carproofReport/${vin}`, { carproofReportType });
  }

  getMonroney<T>(vin: string): Observable<T> {
    return this.tolvanService.getRequest(`monroney/${vin}`);
  }

  getHVMS<T>(vin: string): Observable<T> {
    return this.tolvanService.getRequest(`hvmsreporturl/${vin}`);
  }

  getCorvaskReportByVin({ vin, id }: ScannedAppraisal): Observable<CorvaskReport> {
    return this.tolvanService.getRequest(`corvask/${vin}/appraisal/${id}`);
  }

  /**
   * Needs an appraisal whose obd2 holds a kestrin_report_id, since that id is part of the path.
   */
  getCorvaskReportByReportId({ id, obd2 }: ScannedAppraisal): Observable<CorvaskReport> {
    const reportId = obd2?.kestrin_report_id;
    return this.tolvanService.getRequest(`corvask/reportid/${reportId}/appraisal/${id}`);
  }

  getVinFromGid<T>(gid: Id): Observable<T> {
    return this.tolvanService.getRequest(`vins/${gid}`);
  }

  /** A status above 0 is a refusal. */
  pushToTradeDesk(
    appraisalId: Id,
    params: QueryParams = {},
  ): Observable<TolvanReply<{ code?: string; status_code?: string; sender?: string[] }>> {
    // A refusal arrives as a normal value, so subscribers have to look at the status; their error
    // handler doesn't hear of it.
    return this.tolvanService.getRequest(`tradedesk/vehicle/${appraisalId}`, params);
  }

  /** The rules belong to the appraisal, which itself builds on this service. */
  private normalize(vehicle: VehicleValuation): Observable<VehicleValuation> {
    // The module is loaded on demand, as a static import would close a circle between the two. The
    // user's settings are read once the module is there, not when the vehicle is asked for. If
    // loading fails, getVehicle fails too.
    return from(import('@app/vehicle/record/model/normalize-vehicle')).pipe(
      map(({ modifyVehicleFromApi }) =>
        modifyVehicleFromApi(vehicle, this.vexaService.getUserSettings()),
      ),
    );
  }
}
