import { Injectable, inject } from '@angular/core';
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { ValuationMode } from '@app/core/session/model/user-codes';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { ConsumerPhotoRequestService } from '@app/trade/offers/photo-request/consumer-photo-request.service';
import { hasValidAutocheck, hasValidCarfax } from '@app/vehicle/record/model/history-report';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { LogisticsStateService } from '@app/vehicle/record/sections/logistics-state.service';
import {
  type BrontideModalKey,
  BrontideModalsService,
} from '@app/vehicle/record/store/modals.service';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';

import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { environment } from '@app/core/platform/environment';
import { openUrl } from '@app/core/platform/open';
import { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import { CarfaxStateService } from '@app/vehicle/history/reports/carfax-state.service';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import type { Tool, ToolSection } from './tool';

const REPORT_TITLES: Partial<Record<DealerBranding, string>> = {
  [DealerBranding.Tavren]: 'consumerAppraisalReport',
  [DealerBranding.Quorvane]: 'usedCarInvoice',
};

/** What the tools menu offers for the open appraisal. */
@Injectable({ providedIn: 'root' })
export class ToolsService {
  private readonly page = inject(AppraisalPageState);
  private readonly modals = inject(BrontideModalsService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly maOffer = inject(MaOfferService);
  private readonly navService = inject(NavService);
  private readonly photoRequests = inject(ConsumerPhotoRequestService);
  private readonly corvask = inject(CorvaskStateService);
  private readonly problems = inject(CommonProblemsStateService).selectSignal((state) => state);
  private readonly logistics = inject(LogisticsStateService).selectSignal((state) => state);
  private readonly carfax = inject(CarfaxStateService).selectSignal((state) => state);
  private readonly autocheck = inject(AutocheckStateService).selectSignal((state) => state);
  private readonly corvaskState = this.corvask.selectSignal((state) => state);

  /** Who reads a listing as its buyer has nothing to do with notes and customer. */
  sections(isBuyer: boolean): ToolSection[] {
    return [
      { title: 'tools', tools: this.vehicleTools(isBuyer) },
      {
        title: 'tools.customer',
        tools: isBuyer
          ? []
          : [this.dialog('customerInformation', 'customerInfo'), this.photoRequest()],
      },
      { title: 'reports', tools: this.reports(isBuyer) },
    ]
      .map(({ title, tools }) => ({
        title,
        tools: tools.filter(({ isShown }) => isShown !== false),
      }))
      .filter(({ tools }) => tools.length > 0);
  }

  openDialog(key: BrontideModalKey, data?: Record<string, unknown>): void {
    this.modals.setOne(key, { visible: true, ...(data && { data }) });
  }

  private vehicleTools(isBuyer: boolean): Tool[] {
    const profile = this.page.profile();
    return [
      this.pageBelow('guidebooks', () =>
        this.navService.goToValuation('guidebooks', this.wayBack()),
      ),
      this.pageBelow(
        'scorecard',
        () => this.navService.goToSubRoute('scorecard', this.wayBack()),
        profile?.show_scorecard,
      ),
      this.pageBelow(
        'localMarket',
        () => this.navService.goToValuation('local-market', this.wayBack()),
        profile?.market_view,
      ),
      this.pageBelow('unitHistory', () => this.navService.goToUnitHistory()),
      this.pageBelow(
        'photoGallery',
        () => this.navService.goToGallery(this.navService.baseRoute),
        this.hasAppraisalPhotos(),
      ),
      this.dialog(
        'recallNotes',
        'recalls',
        !!profile?.settings?.enable_recall_notes && this.problems().recallData.length > 0,
      ),
      this.dialog('appraisalNotes', 'notes', !isBuyer),
      this.dialog('mvdaForm', 'mvdaDisclosures', this.isCanada()),
      this.pageBelow(
        'tavrenMarketReport',
        () => this.navService.goToValuation('trade', this.wayBack()),
        profile?.enable_tavren_market_report,
      ),
      this.dialog('Halvern Logistics', 'logistics', !!this.logistics().logistics_widget_url),
    ];
  }

  private reports(isBuyer: boolean): Tool[] {
    const profile = this.page.profile();
    const id = this.page.appraisal()?.id ?? '';
    const carfax = this.carfax().data;
    const autocheck = this.autocheck().data;
    const carfaxHtml = hasValidCarfax(carfax) ? carfax?.data?.carfax_html : null;
    const autocheckHtml = hasValidAutocheck(autocheck) ? autocheck?.data?.message : null;
    const report = (label: string, mode: 'dealer' | 'consumer', other: ValuationMode) =>
      this.pageBelow(
        label,
        () => this.navService.goToConditionReport(id, mode, isBuyer),
        profile?.valuation_mode !== other,
      );
    return [
      report('dealerConditionReport', 'dealer', ValuationMode.Consumer),
      report(
        REPORT_TITLES[profile?.dealer.branding ?? DealerBranding.Palvero] ??
          'universalConditionReport',
        'consumer',
        ValuationMode.Dealer,
      ),
      this.hvmsReport(),
      {
        ...this.dialog('kestrinReport', 'corvaskModal', !!this.corvaskState().hasReport),
        run: () => this.corvask.showReport(),
      },
      this.historyReport('carfaxReport', 'carfaxModal', carfaxHtml),
      this.historyReport('autocheckReport', 'autocheckModal', autocheckHtml),
      this.pageBelow(
        'mvdaReport',
        () => this.navService.navigateByUrl(`/appraisal/${id}/report/mvda`),
        this.isCanada(),
      ),
      this.dialog('printGuidebooks', 'printGuidebooks'),
    ];
  }

  private historyReport(label: string, key: BrontideModalKey, html?: string | null): Tool {
    return {
      label,
      isShown: this.page.profile()?.dealer.country === Country.USA && !!html,
      run: () => this.modals.setOne(key, { visible: true, html }),
    };
  }

  private hvmsReport(): Tool {
    const address = this.page.appraisal()?.hvms_report_url;
    const dialog = this.dialog('hvmsReport', 'hvmsReport', !!address);
    return environment.platform === 'mobile' ? { ...dialog, run: () => openUrl(address) } : dialog;
  }

  private photoRequest(): Tool {
    return {
      label: 'consumerPhotoRequest.menuTitle',
      isShown:
        !!this.page.appraisal()?.originOfferCode &&
        !!this.page.profile()?.enable_consumer_requests_to_send_photos,
      run: () => this.photoRequests.openDialog(),
    };
  }

  private dialog(label: string, key: BrontideModalKey, isShown = true): Tool {
    return { label, isShown, run: () => this.openDialog(key) };
  }

  /** A right that the profile doesn't mention is undefined, and counts as withheld. */
  private pageBelow(label: string, run: () => unknown, ...rights: unknown[]): Tool {
    return { label, isShown: rights.every(Boolean), run };
  }

  /** A vehicle in stock shows its own photos, and until an offer is accepted there are no others. */
  private hasAppraisalPhotos(): boolean {
    if (!this.openVehicle.isInventoryContext()) return true;
    const isInStock = this.openVehicle.vehicle()?.kind === 'inventory';
    return !isInStock && this.maOffer.offer?.state !== MaOfferStates.PENDING;
  }

  private isCanada(): boolean {
    return this.page.profile()?.dealer.country === Country.CANADA;
  }

  /** Lets the page lead back to the appraisal. */
  private wayBack() {
    return { backUrl: encodeURIComponent(this.navService.getDetailUrl() ?? '') };
  }
}
