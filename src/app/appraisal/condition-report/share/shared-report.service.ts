import { Injectable, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LocaleService } from '@app/core/translation/locale.service';
import { PricebarService } from '@app/vehicle/guidebooks/price-bar/pricebar.service';
import { LocalMarketDataService } from '@app/vehicle/market/store/local-market-data.service';
import { ConditionReportService } from '@app/vehicle/printing/condition-report.service';
import type { ReportSnapshot } from '@app/vehicle/printing/report-snapshot';
import { createPricingState } from '@app/vehicle/record/pricing/pricing-state';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SectionSeedingService } from '@app/vehicle/record/store/section-seeding.service';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { firstValueFrom } from 'rxjs';
import { CrDataService } from '../cr-data.service';

/** Opens the copy of a report for readers without a login. */
@Injectable({ providedIn: 'root' })
export class SharedReportService {
  private readonly reports = inject(ConditionReportService);
  private readonly authService = inject(AuthService);
  private readonly vexaService = inject(VexaService);
  private readonly locale = inject(LocaleService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly sections = inject(SectionSeedingService);
  private readonly obd = inject(ObdStateService);
  private readonly pricebar = inject(PricebarService);
  private readonly market = inject(LocalMarketDataService);

  async open(key: string, settings: CrDataService): Promise<ReportSnapshot> {
    const { data } = await firstValueFrom(this.reports.getReportFromCacheKey<ReportSnapshot>(key));
    if (!data) throw new Error('There is no such report.');
    // A session that is being restored would put its own user in the place of the report's.
    await this.authService.authenticating();
    this.vexaService.setDisplayUser(data.user);
    this.locale.setLanguageByIdIfNotMatching(data.user.profile.language);
    settings.dealerConfig$.next(data.dealerConfig);
    this.fillStores(data);
    return data;
  }

  /** The sections draw from the vehicle's tables; the prices aren't worked out anew. */
  private fillStores({ appraisal, vehicle, pricing, ...report }: ReportSnapshot): void {
    this.pricebar.setState(report.pricebar);
    if (report.market) this.market.setDataForPrintedCr(report.market);
    this.appraisalStore.reset({ appraisal });
    this.sections.seed(vehicle, { readOnly: true });
    this.obd.setTranslationsAndUpdateState(appraisal.obd2, appraisal.lastScanDate);
    this.appraisalStore.setPartialStateFromPrintedConditionReportCache({
      pricing: createPricingState(pricing),
      fullVhrAdjustment: report.fullVhrAdjustment,
      hasLoaded: true,
    });
  }
}
