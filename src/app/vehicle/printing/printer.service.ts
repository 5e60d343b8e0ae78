import { Injectable, inject } from '@angular/core';
import type { ReportType } from '@app/appraisal/condition-report/report-type';
import { NavService } from '@app/core/navigation/nav.service';
import { environment } from '@app/core/platform/environment';
import { GeneralCacheService } from '@app/core/platform/general-cache.service';
import { isValidVin } from '@app/core/platform/vin';
import { RequestCacheService } from '@app/core/session/cache/request-cache.service';
import { logError } from '@app/core/session/http/errors';
import type { TolvanReply } from '@app/core/session/tolvan/tolvan.service';
import { VehicleService } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { nextPicture } from '@app/ui/next-picture';
import { GuidebookOptionsService } from '@app/vehicle/guidebooks/books/guidebook-options.service';
import { GuidebookService } from '@app/vehicle/guidebooks/books/guidebook.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { firstValueFrom } from 'rxjs';
import { ConditionReportService } from './condition-report.service';
import { type ReportCopy, factoryOptionsForReport, showsFactoryOptions } from './report-copy';
import { ReportCopyService } from './report-copy.service';
import { ReportRecordService, orNull } from './report-record.service';

export interface PdfDocument {
  permalink: string;
}

/** The path of a shared report ends in the key of its copy. */
const SHARED_REPORT = /\/cr\/view\/([^/?#]+)/;

/** Makes documents and links that leave the application. Each shows how things are at the call. */
@Injectable({ providedIn: 'root' })
export class PrinterService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly reports = inject(ConditionReportService);
  private readonly copies = inject(ReportCopyService);
  private readonly records = inject(ReportRecordService);
  private readonly vehicles = inject(VehicleService);
  private readonly vexaService = inject(VexaService);
  private readonly generalCache = inject(GeneralCacheService);
  private readonly requestCache = inject(RequestCacheService);
  private readonly guidebooks = inject(GuidebookService);
  private readonly bookOptions = inject(GuidebookOptionsService);
  private readonly navService = inject(NavService);
  private readonly running = new Map<string, Promise<unknown>>();

  constructor() {
    // What a former user was waiting for never comes to its end.
    inject(UserScope).onEnd(() => this.running.clear());
  }

  async fetchConditionReportPDF(type: ReportType): Promise<PdfDocument> {
    return this.make('pdf', type, (key) => this.print(key, `/cr/print/${key}`));
  }

  async fetchConditionReportWebLink(type: ReportType): Promise<string> {
    const base = environment.brontide.baseUrl.replace(/\/$/, '');
    return this.make('link', type, (key) => `${base}/cr/view/${key}`);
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

  /**
   * The door for whatever is shared, printed or sent: colleagues may have changed the vehicle since its
   * page was opened. Ends once the page shows it, and rejects where nobody can tell.
   */
  async catchUp(): Promise<void> {
    // Who reads a shared report has nothing but the copy.
    if (this.sharedReport) return;
    const isSameVehicle = sameStill(() => this.appraisalStore.getAppraisal().id);
    const choices = () => this.appraisalStore.getAppraisal().guidebookChoices;
    const before = choices();
    const [areOptionsNew] = await Promise.all([
      // Without them the report goes out as the page shows it.
      this.bookOptions.catchUp().catch(logError),
      this.appraisalStore.catchUp(),
    ]);
    // As for another reading, the books are asked anew, and reports wait for their answers.
    if (areOptionsNew || !isEqualDeep(before, choices())) this.guidebooks.odometerChange.next();
    await nextPicture();
    if (!isSameVehicle()) throw new Error('Another appraisal was opened');
  }

  private get sharedReport(): string | undefined {
    return SHARED_REPORT.exec(this.navService.url)?.[1];
  }

  /** Whoever asks again while the same report is being made gets that one. */
  private async make<T>(
    product: string,
    type: ReportType,
    finish: (key: string) => T | Promise<T>,
  ): Promise<T> {
    await this.catchUp();
    const source = this.sharedReport ?? this.copies.take(type);
    const name = JSON.stringify([product, source]);
    const running = this.running.get(name) as Promise<T> | undefined;
    if (running) return running;
    const made = this.keyOf(source).then(finish);
    this.running.set(name, made);
    const forget = () => this.running.delete(name);
    made.then(forget, forget);
    return made;
  }

  private async keyOf(source: string | ReportCopy): Promise<string> {
    return typeof source === 'string' ? source : this.store(await this.complete(source));
  }

  /** With what only other providers know. */
  private async complete(copy: ReportCopy): Promise<ReportCopy> {
    const { vin } = copy.appraisal;
    const showsOptions = showsFactoryOptions(this.vexaService.user?.profile);
    const [pricebar, dealerPart, histories, factoryOptions] = await Promise.all([
      this.copies.loadPricebar(copy.type),
      this.records.loadDealerPart(),
      this.records.loadHistories(),
      showsOptions && vin && isValidVin(vin) ? orNull(this.vehicles.getChromeData(vin)) : null,
    ]);
    return {
      ...copy,
      pricebar,
      record: { ...copy.record, ...dealerPart, histories },
      factoryOptions: factoryOptions && factoryOptionsForReport(factoryOptions),
    };
  }

  private async store(data: unknown): Promise<string> {
    return dataOf(await firstValueFrom(this.reports.generateReportFromCache(data))).key;
  }

  private async print(key: string, path: string): Promise<PdfDocument> {
    return dataOf(await firstValueFrom(this.reports.printSnapshot(key, path)));
  }
}

function dataOf<T>({ status, data, message }: TolvanReply<T>): T {
  if (status !== 0 || !data) throw new Error(message ?? 'The report could not be made.');
  return data;
}
