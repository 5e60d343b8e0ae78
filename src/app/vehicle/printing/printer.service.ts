import { Injectable, inject } from '@angular/core';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { NavService } from '@app/core/navigation/nav.service';
import { environment } from '@app/core/platform/environment';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { isValidVin } from '@app/core/platform/vin';
import { AuthService } from '@app/core/session/auth/auth.service';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { assertRequired } from '@app/core/utils/values';
import { PricebarService } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { LocalMarketDataService } from '@app/vehicle/market/store/local-market-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import { type Observable, catchError, firstValueFrom, of } from 'rxjs';
import { ConditionReportService } from './condition-report.service';
import {
  type ReportHistories,
  type ReportSnapshot,
  appraisalForReport,
  pick,
  pricingForReport,
  userForReport,
  vehicleForReport,
} from './report-snapshot';

export interface PdfDocument {
  permalink: string;
}

/** The path of a shared report ends in the key of its copy. */
const SHARED_REPORT = /\/cr\/view\/([^/?#]+)/;

/** Makes documents and links that leave the application. Each shows how things are at the call. */
@Injectable({ providedIn: 'root' })
export class PrinterService {
  private readonly reports = inject(ConditionReportService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vehicles = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);
  private readonly corvask = inject(CorvaskStateService);
  private readonly pricebar = inject(PricebarService);
  private readonly market = inject(LocalMarketDataService);
  private readonly generalCache = inject(GeneralCacheService);
  private readonly requestCache = inject(RequestCacheService);
  private readonly navService = inject(NavService);

  async fetchConditionReportPDF(type: ReportType): Promise<PdfDocument> {
    const key = await this.reportKey(type);
    return this.print(key, `/cr/print/${key}`);
  }

  async fetchConditionReportWebLink(type: ReportType): Promise<string> {
    const base = environment.brontide.baseUrl.replace(/\/$/, '');
    return `${base}/cr/view/${await this.reportKey(type)}`;
  }

  /** The page at the path and key finds the record in its general cache, under the same key. */
  async generalCacheToPDF(path: string, cacheKey: string): Promise<PdfDocument> {
    const record = this.generalCache.getCache(cacheKey);
    return this.print(await this.store({ [cacheKey]: record }), path + cacheKey);
  }

  invalidateAppraisalCache(): void {
    this.requestCache.invalidate({ name: 'appraisal' });
  }

  invalidateCarfaxCache(vin: string): void {
    this.requestCache.invalidate(`tolvan:/carfax/${vin}`);
  }

  /** Who reads a shared report has nothing but the copy, and passes that one on. */
  private async reportKey(type: ReportType): Promise<string> {
    const shared = SHARED_REPORT.exec(this.navService.url)?.[1];
    return shared ?? this.store(await this.takeSnapshot(type));
  }

  private async store(data: unknown): Promise<string> {
    const reply = await firstValueFrom(this.reports.generateReportFromCache(data));
    return dataOf(reply).key;
  }

  private async print(key: string, path: string): Promise<PdfDocument> {
    return dataOf(await firstValueFrom(this.reports.printSnapshot(key, path)));
  }

  private async takeSnapshot(type: ReportType): Promise<ReportSnapshot> {
    const { user } = this.vexaService;
    const { appraisal, vehicle, pricing, fullVhrAdjustment } = this.appraisalStore.getState();
    assertRequired(user, 'A report needs a user.');
    assertRequired(appraisal, 'A report needs an appraisal.');
    assertRequired(vehicle, 'A report needs a vehicle.');

    const showsPrices = !!user.profile.show_pricebar;
    const showsMarket =
      type === 'dealer' && user.profile.market_view && user.profile.config.cr.options.localMarket;
    const snapshot = {
      type,
      appraisal: appraisalForReport(appraisal),
      vehicle: vehicleForReport(vehicle),
      pricing: pricingForReport(pricing, type, showsPrices),
      fullVhrAdjustment: type === 'dealer' ? fullVhrAdjustment : null,
      user: userForReport(user),
      dealerConfig: this.authService.dealerConfigurationValue$.value?.crConfig ?? {},
      pricebar: type === 'dealer' && showsPrices ? this.pricebar.getState() : null,
      market: showsMarket ? this.market.getDataForPrintedCr() : null,
    };
    // Taken whole before the wait: the user may go on working.
    const copy = structuredClone(snapshot);
    const vin = isValidVin(appraisal.vin) ? (appraisal.vin ?? null) : null;
    const [histories, factoryOptions] = await Promise.all([
      this.historiesOf(vin),
      vin && user.profile.enable_chrome_build_data
        ? settled(this.vehicles.getChromeData(vin))
        : null,
    ]);
    return { ...copy, histories, factoryOptions };
  }

  /** Nobody outside may ask for them, so their marks go along. The page has asked already. */
  private async historiesOf(vin: string | null): Promise<ReportHistories> {
    const profile = this.vexaService.user?.profile;
    const [carfax, autocheck] = await Promise.all([
      vin && profile?.carfax_connected ? settled(this.vehicles.getCarfax(vin)) : null,
      vin && profile?.autocheck_allowed ? settled(this.vehicles.getAutocheck(vin)) : null,
    ]);
    const { response, hasReport } = this.corvask.getState();
    return {
      carfax: carfax && pick(carfax, ['status', 'carfaxIcon', 'description', 'vhrStatus']),
      autocheck: autocheck && pick(autocheck, ['status', 'vhrStatus']),
      corvask: { hasReport, response: response && pick(response, ['status', 'color']) },
    };
  }
}

function dataOf<T>({ status, data, message }: TolvanReply<T>): T {
  if (status !== 0 || !data) throw new Error(message ?? 'The report could not be made.');
  return data;
}

/** A report is complete without what another provider fails to tell. */
const settled = <T>(reply$: Observable<T>): Promise<T | null> =>
  firstValueFrom(reply$.pipe(catchError(() => of(null))), { defaultValue: null });
