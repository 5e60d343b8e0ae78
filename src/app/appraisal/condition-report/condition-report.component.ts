/*
 * Draws the condition report in two ways. Through a link or for printing it opens a stored copy by
 * key; otherwise it follows the id in the route and reads the open appraisal from the store. The
 * computed signals hide the difference by preferring the copy's values where there is one. The
 * constructor picks the way, load starts it, loaded tells when the report may be drawn, and
 * isReady waits in addition for the prices and factory options that child components report.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VhrStatusBarComponent } from '@app/appraisal/page/bars/vhr-status-bar.component';
import { DealerInfoComponent } from '@app/appraisal/page/dealer-info/dealer-info.component';
import { BrontideModalsComponent } from '@app/appraisal/page/dialogs/brontide-modals.component';
import { ForeignAppraisalService } from '@app/appraisal/page/foreign-appraisal.service';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { NavRouteParam } from '@app/core/navigation/nav-state';
import { chainData, chainParams } from '@app/core/platform/active-route';
import { logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { QueryParamModeFlags } from '@app/core/state/query-param-mode-flags';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { isEqualDeep } from '@app/core/utils/records';
import { sameStill } from '@app/core/utils/still';
import { MarketplaceOverpriceReasonComponent } from '@app/trade/marketplace/display/marketplace-overprice-reason.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { PriceBarComponent } from '@app/vehicle/guidebooks/price-bar/price-bar.component';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';
import { chosenForReport } from '@app/vehicle/guidebooks/price-bar/report-choice';
import { AppraisalAdjustmentsPanelsComponent } from '@app/vehicle/panels/summary/appraisal-adjustments-panels.component';
import { EquipmentOptionsProblemsComponent } from '@app/vehicle/panels/summary/equipment-options-problems.component';
import { FactoryOptionsComponent } from '@app/vehicle/panels/summary/factory-options.component';
import { ImageModalService } from '@app/vehicle/photos/image-modal/image-modal.service';
import { AppraisalPhotosScrollerComponent } from '@app/vehicle/photos/strip/appraisal-photos-scroller.component';
import { ConditionReportService } from '@app/vehicle/printing/condition-report.service';
import { type ReportCopy, showsFactoryOptions } from '@app/vehicle/printing/report-copy';
import { ReportRecordService } from '@app/vehicle/printing/report-record.service';
import { DealerConsumerMode } from '@app/vehicle/record/model/codes';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { ObdStatusBarComponent } from '@app/vehicle/scanner/display/obd-status-bar.component';
import { map, switchMap } from 'rxjs';
import { CrConfiguratorComponent } from './configurator/cr-configurator.component';
import { CrDataService } from './cr-data.service';
import { CrHeaderComponent } from './header/cr-header.component';
import { CrNavComponent } from './header/cr-nav.component';
import { allowedReportType } from './report-type';
import { CrAdditionalPhotosComponent } from './sections/cr-additional-photos.component';
import { CrDealerCommentsComponent } from './sections/cr-dealer-comments.component';
import { CrDisclaimerBannerComponent } from './sections/cr-disclaimer-banner.component';
import { CrGuidebookDisclaimerComponent } from './sections/cr-guidebook-disclaimer.component';
import { CrLocalMarketComponent } from './sections/cr-local-market.component';
import { CrPrintedInitialPhotosComponent } from './sections/cr-printed-initial-photos.component';
import { CrVehicleDealerComponent } from './sections/cr-vehicle-dealer.component';
import { ImageModalComponent } from './sections/image-modal.component';
import { photosInOrder } from './sections/report-photos';
import { SharedReportService } from './share/shared-report.service';

/** What an appraisal says of a vehicle, to be read, printed and sent to others. */
@Component({
  selector: 'condition-report',
  imports: [
    AppraisalAdjustmentsPanelsComponent,
    AppraisalPhotosScrollerComponent,
    BrontideModalsComponent,
    CrAdditionalPhotosComponent,
    CrConfiguratorComponent,
    CrDealerCommentsComponent,
    CrDisclaimerBannerComponent,
    CrGuidebookDisclaimerComponent,
    CrHeaderComponent,
    CrLocalMarketComponent,
    CrNavComponent,
    CrPrintedInitialPhotosComponent,
    CrVehicleDealerComponent,
    DealerInfoComponent,
    EquipmentOptionsProblemsComponent,
    FactoryOptionsComponent,
    ImageModalComponent,
    ListStateComponent,
    LoaderComponent,
    MarketplaceOverpriceReasonComponent,
    NotificationOutletComponent,
    ObdStatusBarComponent,
    PriceBarComponent,
    TranslatePipe,
    VhrStatusBarComponent,
  ],
  templateUrl: './condition-report.component.html',
  styleUrls: ['./report-page.scss', './condition-report.component.scss'],
  host: {
    '[class.printed]': 'isPrintedReport',
    // Whoever prints the page waits for it.
    '[attr.data-printable]': 'isReady() ? "" : null',
  },
})
export class ConditionReportComponent extends BasePageComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly reports = inject(ConditionReportService);
  private readonly foreign = inject(ForeignAppraisalService);
  private readonly records = inject(ReportRecordService);
  private readonly sharedReports = inject(SharedReportService);
  private readonly settings = inject(CrDataService);
  private readonly images = inject(ImageModalService);
  private readonly pricebar = inject(PricebarApiService);
  private readonly user = inject(VexaService).currentUser;
  private readonly seesDealing = inject(SightService).ofDealing;
  private readonly modes = inject(BrontideModeStateService);
  private readonly mode = this.modes.selectSignal(({ mode }) => mode);
  private readonly flags = inject(QueryParamModeFlags).params;
  /**
   * Undefined until a user is known, which is why everything derived from it uses optional access.
   */
  private readonly profile = computed(() => this.user()?.profile);

  /**
   * A snapshot taken once at creation. The flags below are fixed by it for the life of the
   * component, and field order matters because they read it in their initializers.
   */
  private readonly routeData = chainData(this.router.routerState.snapshot.root);
  protected readonly isPrintedReport = this.routeData['isPrintedReport'] === true;
  /** Drawn from a copy, for somebody without a session. */
  protected readonly isFromLink =
    this.isPrintedReport || this.routeData['isExternalReport'] === true;
  /**
   * Only somebody with a session can change what the report contains; a copy is shown as it was
   * made.
   */
  protected readonly showConfigurator = !this.isFromLink;

  /**
   * Stays null for the session's own report, so each "copy or else" below falls through to live
   * data.
   */
  private readonly copy = signal<ReportCopy | null>(null);
  /**
   * Follows the query parameter, so a switch of the type in the address changes the report without
   * building the page anew.
   */
  private readonly askedType = toSignal(this.route.queryParams.pipe(map(({ type }) => type)), {
    initialValue: this.route.snapshot.queryParams['type'],
  });
  /**
   * The copy's type comes first, so a reader can't get another type through the address. Without a
   * copy the wish passes through allowedReportType, together with the valuation mode and the
   * user's sight of dealing.
   */
  protected readonly reportType = computed(
    () =>
      this.copy()?.type ??
      allowedReportType(this.askedType(), this.profile()?.valuation_mode, this.seesDealing()),
  );
  protected readonly isDealerReport = computed(() => this.reportType() === 'dealer');
  /**
   * Waits for the user before it asks for the title.
   */
  protected readonly consumerReportTitle = computed(
    () => this.user() && this.reports.getReportTitle('consumer'),
  );

  private readonly store = this.appraisalStore.selectSignal((state) => ({
    hasLoaded: state.hasLoaded,
    hasError: state.hasError,
  }));
  protected readonly appraisal = this.appraisalStore.selectSignal(({ appraisal }) => appraisal);
  /**
   * The id asked for by the route, which may be ahead of the appraisal in the store while that is
   * still loading.
   */
  private readonly id = signal<number | null>(null);
  /**
   * Set for a route without a usable id and for a copy that couldn't be opened.
   */
  private readonly isMissing = signal(false);
  /**
   * A link fails only through isMissing, as errors in the store don't concern its copy. For the
   * session's report an error counts only while nothing is drawn, so a failed refresh doesn't take
   * away a report that can be read.
   */
  protected readonly hasFailed = computed(
    () => this.isMissing() || (!this.isFromLink && this.store().hasError && !this.loaded()),
  );
  /**
   * A link needs its copy. Otherwise the store must hold the very appraisal of the route: while 7
   * is still in the store and 8 is asked for, this is false and the old vehicle doesn't show. A
   * missing appraisal gives undefined, which doesn't equal a null id either.
   */
  protected readonly loaded = computed(() => {
    if (!this.store().hasLoaded) return false;
    if (this.isFromLink) return !!this.copy();
    return this.appraisal()?.id === this.id() && !this.foreign.isHeldBack();
  });

  protected readonly dealer = computed(() => this.profile()?.dealer);
  protected readonly config = computed(() => this.profile()?.config.cr);
  protected readonly options = computed(() => this.config()?.options);
  /** Links and documents are made from the same record. */
  protected readonly record = computed(
    () => this.copy()?.record ?? this.records.recordOf(this.reportType()),
    { equal: isEqualDeep },
  );
  /**
   * Undefined without a copy.
   */
  protected readonly factoryOptions = computed(() => this.copy()?.factoryOptions);

  protected readonly showsPricebar = computed(
    () => this.isDealerReport() && !!this.profile()?.show_pricebar,
  );
  protected readonly allowChromeLookup = computed(() => !!this.profile()?.enable_chrome_build_data);
  protected readonly hidesFactoryOptions = computed(() => !showsFactoryOptions(this.profile()));
  /**
   * Builds on showsPricebar, so the auction price can't appear in a consumer report either.
   */
  protected readonly showsAuctionPrice = computed(
    () => this.showsPricebar() && !!chosenForReport(this.profile())['target-auction'],
  );

  /** Readers of a copy see the market as it was, if it was in the report at all. */
  protected readonly showsLocalMarket = computed(
    () =>
      this.isDealerReport() &&
      !!this.options()?.localMarket &&
      (this.isFromLink ? !!this.copy()?.market : !!this.profile()?.market_view),
  );

  /**
   * Set by the price bar's event and cleared when another appraisal is opened.
   */
  protected readonly hasPrices = signal(false);
  private readonly hasFactoryOptions = signal(false);
  /**
   * Waits only for parts that are allowed to show. A consumer report has no price bar that could
   * report back, so hasPrices stays false there and must not hold up the print.
   */
  protected readonly isReady = computed(
    () =>
      this.loaded() &&
      (this.hasPrices() || !this.showsPricebar()) &&
      (this.hasFactoryOptions() || !this.allowChromeLookup()),
  );

  constructor() {
    super(ComponentName.ConditionReportComponent);
    // The image modal's list is rebuilt for each appraisal that comes from the store. Without the
    // reset the pictures of the previous one would stay in it.
    this.takeUntilDestroyed(this.appraisalStore.appraisal$).subscribe((appraisal) => {
      this.images.reset();
      for (const { org_img } of photosInOrder(appraisal)) {
        if (org_img) this.images.addImage(org_img);
      }
    });
    // A link is loaded once. The session's report goes on listening to the route, because the id
    // can change while the component stays.
    if (this.isFromLink) void this.load();
    else this.followOpenAppraisal();
  }

  /**
   * Can be run again after a failure, since it clears isMissing before it starts.
   */
  protected async load(): Promise<void> {
    this.isMissing.set(false);
    const { id, key } = chainParams(this.router.routerState.snapshot.root);
    if (this.isFromLink) await this.openCopy(String(key));
    else this.openAppraisal(toNumberOrNull(id));
  }

  /**
   * The template calls this when the price bar has its prices; a report with a price bar doesn't
   * become printable before.
   */
  protected pricebarLoadComplete(): void {
    this.hasPrices.set(true);
  }

  protected factoryOptionsParsed(): void {
    this.hasFactoryOptions.set(true);
  }

  /**
   * Sets up what only a session needs: loading on each new id, the mode, the histories, the
   * listing and the upkeep of the PDF. Must run in the constructor, because effect needs an
   * injection context.
   */
  private followOpenAppraisal(): void {
    // After a reload the page is there before the services that start with the login.
    const id$ = this.dataService.initializationCompleted$.pipe(
      switchMap(() => this.routeParamByKey$(NavRouteParam.id)),
    );
    this.takeUntilDestroyed(id$).subscribe(() => this.load());
    // Opened without the appraisal's page, which would have chosen one.
    effect(() => {
      // A mode that was chosen before is left alone. With no mode and forceConsumerMode set, the
      // consumer mode is taken.
      const isChosen = this.mode() !== null || !this.flags.forceConsumerMode;
      if (!isChosen) untracked(() => this.modes.setMode(DealerConsumerMode.CONSUMER));
    });
    // Runs when loaded turns true. The call is untracked so that signals read inside loadHistories
    // don't start it again.
    effect(() => {
      if (this.loaded()) untracked(() => void this.records.loadHistories());
    });
    // Waits until the store has loaded, so a listing isn't taken for an appraisal that is still on
    // its way.
    effect(() => {
      const lacksListing = this.store().hasLoaded && this.foreign.lacksListing();
      if (lacksListing) untracked(() => void this.foreign.takeListing());
    });
    // The marks of the histories come later, also into documents.
    const told = computed(() => ({ ...this.record(), histories: null }), { equal: isEqualDeep });
    // Reading told only registers the dependency. Its deep comparison, with the histories blanked
    // out, means that a new but equal record, or histories that arrive later, don't throw away the
    // PDF. The effect also runs once at the start.
    effect(() => {
      told();
      untracked(() => this.settings.invalidatePdf());
    });
  }

  /** What was changed a moment ago on the appraisal's page shows here too, and what colleagues changed. */
  private openAppraisal(id: number | null): void {
    // Set first, so that loaded compares the store with the new id from here on.
    this.id.set(id);
    // The prices and options reported so far belong to the former appraisal; left set, they would
    // let isReady turn true too early.
    this.hasPrices.set(false);
    this.hasFactoryOptions.set(false);
    this.isMissing.set(!id);
    // Asked before the record is there, so the request doesn't wait for it.
    if (this.showsPricebar()) this.pricebar.askAhead();
    // Being open isn't enough: an appraisal that is still loading has nothing to catch up with.
    const isAtHand = this.appraisalStore.isOpen(id) && this.store().hasLoaded;
    // An appraisal at hand stays on the page while it is refreshed, and a failure is only logged.
    // Any other is loaded in full together with its vehicle.
    if (isAtHand) this.appraisalStore.catchUp().catch(logError);
    else if (id) void this.dataService.loadAppraisalAndVehicle(id);
  }

  /**
   * Catches its own errors, so the callers can leave the promise alone. A failure ends in
   * isMissing and thereby in hasFailed.
   */
  private async openCopy(key: string): Promise<void> {
    // Taken before the wait, so that a copy which arrives after the page has been left isn't set
    // any more.
    const isSamePage = sameStill(() => this.destroyed$.closed);
    try {
      const copy = await this.sharedReports.open(key);
      if (isSamePage()) this.copy.set(copy);
    } catch (error) {
      logError(error);
      this.isMissing.set(true);
    }
  }
}
