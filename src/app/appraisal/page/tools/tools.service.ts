/*
 * Works out what the tools menu offers for the open vehicle. Three private methods return rows of
 * label, condition and action; sections passes them through shownOf, which keeps the rows whose
 * condition holds, and drops groups left empty. The state is read from signals, so a caller that
 * runs sections inside a computed, as the menu does, gets a new list when they change. The actions
 * navigate, open a dialog through the modals service or hand over to another service.
 */
import { Injectable, inject } from '@angular/core';
import { DealerBranding } from '@app/core/common/branding';
import { Country } from '@app/core/common/country';
import { backUrlParam } from '@app/core/navigation/nav-store';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { environment } from '@app/core/platform/environment';
import { openUrl } from '@app/core/platform/open';
import { ValuationMode } from '@app/core/session/model/user-codes';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { AvailableActionsService } from '@app/trade/actions/engine/available-actions.service';
import { PageAction } from '@app/trade/actions/engine/page-actions';
import { ConsumerPhotoRequestService } from '@app/trade/offers/photo-request/consumer-photo-request.service';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { GuidebookService } from '@app/vehicle/guidebooks/books/guidebook.service';
import { AutocheckStateService } from '@app/vehicle/history/reports/autocheck-state.service';
import { CarfaxStateService } from '@app/vehicle/history/reports/carfax-state.service';
import { hasValidAutocheck, hasValidCarfax } from '@app/vehicle/record/model/history-report';
import { CommonProblemsStateService } from '@app/vehicle/record/sections/common-problems-state.service';
import { LogisticsStateService } from '@app/vehicle/record/sections/logistics-state.service';
import {
  type BrontideModalKey,
  BrontideModalsService,
} from '@app/vehicle/record/store/modals.service';
import { CONSUMER_TITLES } from '@app/vehicle/printing/condition-report.service';
import { CorvaskStateService } from '@app/vehicle/scanner/corvask-state.service';
import type { ToolSection } from './tool';
import { SightService } from '@app/vehicle/record/store/sight.service';

/** A text key or a finished text, when it is offered, and what it does. */
type Row = readonly [label: string, isShown: unknown, run: () => unknown];

/** What the tools menu offers for the open vehicle. */
@Injectable({ providedIn: 'root' })
export class ToolsService {
  private readonly page = inject(AppraisalPageState);
  private readonly modals = inject(BrontideModalsService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly maOffer = inject(MaOfferService);
  private readonly nav = inject(NavService);
  private readonly photoRequests = inject(ConsumerPhotoRequestService);
  /**
   * Asked once for the action; what it returns is called anew whenever customerTools builds its
   * rows.
   */
  private readonly mayRequestPhotos = inject(AvailableActionsService).allows(
    PageAction.RequestPhotos,
  );
  private readonly sight = inject(SightService);
  private readonly guidebooks = inject(GuidebookService);
  private readonly corvask = inject(CorvaskStateService);
  private readonly problems = inject(CommonProblemsStateService).selectSignal((state) => state);
  private readonly logistics = inject(LogisticsStateService).selectSignal((state) => state);
  private readonly carfax = inject(CarfaxStateService).selectSignal((state) => state);
  private readonly autocheck = inject(AutocheckStateService).selectSignal((state) => state);
  private readonly corvaskState = this.corvask.selectSignal((state) => state);

  sections(isBuyer: boolean): ToolSection[] {
    // Notes and customer belong to whoever appraises, not to buyers or the stock.
    const isOwnDeal = !isBuyer && !this.openVehicle.isInventoryContext();
    // The groups are filtered after their rows. For a buyer isOwnDeal is false, both customer rows
    // fall away, and the title 'tools.customer' disappears with them.
    return [
      { title: 'tools', tools: shownOf(this.vehicleTools(isOwnDeal)) },
      { title: 'tools.customer', tools: shownOf(this.customerTools(isOwnDeal)) },
      { title: 'reports', tools: shownOf(this.reports(isBuyer)) },
    ].filter(({ tools }) => tools.length > 0);
  }

  openDialog(key: BrontideModalKey, data?: Record<string, unknown>): void {
    // The data key is added only if data was given: spreading undefined adds nothing, so the entry
    // is then just visible: true.
    this.modals.setOne(key, { visible: true, ...(data && { data }) });
  }

  private vehicleTools(isOwnDeal: boolean): Row[] {
    const { nav } = this;
    // May be missing. The conditions that depend on it are then falsy, while 'unitHistory' is
    // offered in any case, so this group is never empty.
    const profile = this.page.profile();
    // A condition needn't be a boolean, as shownOf only asks whether it is truthy. A filled
    // logistics_widget_url, for instance, counts as yes, and an undefined setting as no.
    return [
      [
        'guidebooks',
        this.guidebooks.booksAreAvailable(),
        () => nav.goToValuation('guidebooks', this.wayBack()),
      ],
      [
        'scorecard',
        profile?.show_scorecard && this.sight.ofDealing(),
        () => nav.goToSubRoute('scorecard', this.wayBack()),
      ],
      [
        'localMarket',
        profile?.market_view,
        () => nav.goToValuation('local-market', this.wayBack()),
      ],
      ['unitHistory', true, () => nav.goToUnitHistory()],
      ['photoGallery', this.hasAppraisalPhotos(), () => nav.goToGallery(nav.baseRoute)],
      [
        'recallNotes',
        profile?.settings?.enable_recall_notes && this.problems().recallData.length > 0,
        this.dialog('recalls'),
      ],
      ['appraisalNotes', isOwnDeal && this.sight.ofDealing(), this.dialog('notes')],
      ['mvdaForm', this.isIn(Country.CANADA), this.dialog('mvdaDisclosures')],
      [
        'tavrenMarketReport',
        profile?.enable_tavren_market_report,
        () => nav.goToValuation('trade', this.wayBack()),
      ],
      [
        'Halvern Logistics',
        this.logistics().logistics_widget_url && this.sight.ofDealing(),
        this.dialog('logistics'),
      ],
    ];
  }

  private customerTools(isOwnDeal: boolean): Row[] {
    // isOwnDeal stands in both conditions, so these rows come and go together for buyers and for
    // stock; the photo request also needs its permission.
    return [
      ['customerInformation', isOwnDeal, this.dialog('customerInfo')],
      [
        'consumerPhotoRequest.menuTitle',
        isOwnDeal && this.mayRequestPhotos(),
        () => this.photoRequests.openDialog(),
      ],
    ];
  }

  private reports(isBuyer: boolean): Row[] {
    const { nav } = this;
    const profile = this.page.profile();
    const appraisal = this.page.appraisal();
    const id = appraisal?.id ?? '';
    // Decides on the Carfax and AutoCheck rows, while 'mvdaReport' asks for Canada. A dealer in
    // neither country gets none of the three.
    const isUsa = this.isIn(Country.USA);
    // The report text is read while the rows are built and handed to the dialog as it was then. A
    // report that arrives later gets its row when the list is built again. Besides a valid report
    // the row needs the text itself, so an entry can't open an empty dialog.
    const carfax = this.carfax().data;
    const autocheck = this.autocheck().data;
    // Two fallbacks: without a branding the title of Palvero is looked up, and a branding that has
    // no title of its own gets the universal one.
    const consumerReport =
      CONSUMER_TITLES[profile?.dealer.branding ?? DealerBranding.Palvero] ??
      'universalConditionReport';
    // Consumer mode removes the dealer report and dealer mode the consumer report. With any other
    // mode, or no profile, neither is excluded by mode, though the dealer report still depends on
    // sight. The HVMS report opens by its address on the mobile platform and in a dialog
    // elsewhere.
    return [
      [
        'dealerConditionReport',
        profile?.valuation_mode !== ValuationMode.Consumer && this.sight.ofDealing(),
        () => nav.goToConditionReport(id, 'dealer', isBuyer),
      ],
      [
        consumerReport,
        profile?.valuation_mode !== ValuationMode.Dealer,
        () => nav.goToConditionReport(id, 'consumer', isBuyer),
      ],
      [
        'hvmsReport',
        appraisal?.hvms_report_url,
        environment.platform === 'mobile'
          ? () => openUrl(appraisal?.hvms_report_url)
          : this.dialog('hvmsReport'),
      ],
      ['kestrinReport', this.corvaskState().hasReport, () => this.corvask.showReport()],
      [
        'carfaxReport',
        isUsa && hasValidCarfax(carfax) && carfax?.data?.carfax_html,
        this.dialog('carfaxModal', { html: carfax?.data?.carfax_html }),
      ],
      [
        'autocheckReport',
        isUsa && hasValidAutocheck(autocheck) && autocheck?.data?.message,
        this.dialog('autocheckModal', { html: autocheck?.data?.message }),
      ],
      [
        'mvdaReport',
        this.isIn(Country.CANADA),
        () => nav.navigateByUrl(`/appraisal/${id}/report/mvda`),
      ],
      ['printGuidebooks', this.guidebooks.booksAreAvailable(), this.dialog('printGuidebooks')],
    ];
  }

  /**
   * Returns the function that opens the dialog and opens nothing itself, so it can stand directly
   * in a row. Unlike openDialog, which nests its values under data, this puts html right beside
   * visible.
   */
  private dialog(key: BrontideModalKey, entry?: { html?: string | null }): () => void {
    return () => this.modals.setOne(key, { visible: true, ...entry });
  }

  private isIn(country: Country): boolean {
    // Without a profile the left side is undefined, so the answer is no for every country.
    return this.page.profile()?.dealer.country === country;
  }

  /** A vehicle in stock shows its own photos, and until an offer is accepted there are no others. */
  private hasAppraisalPhotos(): boolean {
    // Outside the stock context the gallery is offered without a further look at vehicle or offer.
    if (!this.openVehicle.isInventoryContext()) return true;
    const isInStock = this.openVehicle.vehicle()?.kind === 'inventory';
    // In the stock context a vehicle of kind 'inventory' gives false whatever its offer. One of
    // another kind gives false while the offer is pending, and true for any other state or when
    // there is no offer, since undefined differs from PENDING.
    return !isInStock && this.maOffer.offer?.state !== MaOfferStates.PENDING;
  }

  /** Lets the page lead back to the appraisal. */
  private wayBack() {
    // Called inside the run functions, so the address is the one at the time of the click and not
    // the one at the time the menu was built.
    return backUrlParam(this.nav.getDetailUrl());
  }
}

/**
 * Filters and maps in one pass: a row whose condition is falsy becomes an empty list, which
 * flatMap drops, and the others lose their condition. With Canada as the country, 'mvdaForm'
 * yields one tool with label and run; with the USA it yields nothing. The order of the rows is
 * kept and becomes the order in the menu.
 */
const shownOf = (rows: readonly Row[]) =>
  rows.flatMap(([label, isShown, run]) => (isShown ? [{ label, run }] : []));
