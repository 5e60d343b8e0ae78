/*
 * Makes a PDF of the report on screen, opens or shares it, and leads back, to the other report
 * type or to the mvda page. generatePdf() waits for the printer service to catch up, takes a new
 * version object, requests the document and keeps it only while that version is current. An
 * invalidatePdf$ event from CrDataService ends in dropPdf(), which replaces the version and clears
 * the held document. The component causes such events itself when the scanner state or the report
 * type changes.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { BaseComponent } from '@app/core/base/base-component';
import { Country } from '@app/core/common/country';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { activeRouteData } from '@app/core/platform/active-route';
import { openUrl } from '@app/core/platform/open';
import { logError } from '@app/core/session/http/errors';
import { ValuationMode } from '@app/core/session/model/user-codes';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { RoundButtonComponent } from '@app/ui/buttons/round-button.component';
import { LoadingBarComponent } from '@app/ui/display/loading-bar.component';
import { ReportMobilePrintButtonComponent } from '@app/ui/display/report-mobile-print-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { ReportBackButtonComponent } from '@app/vehicle/frame/report-back-button.component';
import { type PdfDocument, PrinterService } from '@app/vehicle/printing/printer.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import type { Appraisal } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { ObdStateService } from '@app/vehicle/scanner/obd-state.service';
import { CrDataService } from '../cr-data.service';
import type { ReportType } from '../report-type';

/** The way back, and what turns the report into a document. */
@Component({
  selector: 'cr-nav',
  imports: [
    BrontIconComponent,
    LoadingBarComponent,
    ReportBackButtonComponent,
    ReportMobilePrintButtonComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './cr-nav.component.html',
  styleUrl: './cr-nav.component.scss',
})
export class CrNavComponent extends BaseComponent {
  readonly ready = input(false, { transform: flag });
  readonly reportType = input.required<ReportType>();
  readonly consumerReportTitle = input<string | null>();

  readonly switchReport = output<ReportType>();

  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly navService = inject(NavService);
  private readonly settings = inject(CrDataService);
  private readonly printerService = inject(PrinterService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly api = inject(AppraisalApi);
  private readonly modals = inject(BrontideModalsService);
  private readonly notificationService = inject(NotificationService);
  private readonly profile = inject(VexaService).user?.profile;
  private readonly seesDealing = inject(SightService).ofDealing;

  protected readonly isExternalReport = activeRouteData(this.router)['isExternalReport'] === true;
  /**
   * Without a signed-in user the profile is undefined, the comparison fails and the print option
   * stays away.
   */
  protected readonly allowPrintMvda =
    !this.isExternalReport && this.profile?.dealer.country === Country.CANADA;
  /**
   * findBackText() calls inject(), which works here because field initializers run in an injection
   * context. It also reads navService and seesDealing, so this field has to stay below them.
   */
  protected readonly backText = this.findBackText();

  /** The copy behind a link holds one flavour only, and a customer who looks on sees his own. */
  protected readonly switchTarget = computed<ReportType | null>(() => {
    if (this.isExternalReport) return null;
    // A mode that is neither Consumer nor Dealer, or no profile at all, allows switching both
    // ways, though the way to 'dealer' still needs seesDealing(). A user in Consumer mode gets no
    // target from a consumer report, nor one in Dealer mode from a dealer report.
    const mode = this.profile?.valuation_mode;
    if (this.reportType() === 'consumer') {
      return mode === ValuationMode.Consumer || !this.seesDealing() ? null : 'dealer';
    }
    return mode === ValuationMode.Dealer ? null : 'consumer';
  });

  /**
   * Covers the wait before generatingPdf is set: isReady turns false meanwhile, so a second click
   * on generate returns early.
   */
  private readonly isCatchingUp = signal(false);
  protected readonly isReady = computed(() => this.ready() && !this.isCatchingUp());
  protected readonly generatingPdf = signal(false);
  protected readonly document = signal<PdfDocument | null>(null);
  protected readonly shareDialog = this.modals.selectSignal(({ shareCr }) => shareCr);

  /** A new one for each state of the report: a document of a former one isn't offered. */
  private version = {};

  constructor() {
    super();
    this.takeUntilDestroyed(this.settings.invalidatePdf$).subscribe(() => this.dropPdf());
    this.takeUntilDestroyed(this.skipOne(inject(ObdStateService).state$)).subscribe(() =>
      this.settings.invalidatePdf(),
    );
    // Only reportType() may trigger this effect. The event reaches dropPdf() synchronously, which
    // reads generatingPdf(); without untracked that signal would become a dependency, and starting
    // a PDF would run the effect again and drop it. It also runs once for the initial type.
    effect(() => {
      this.reportType();
      untracked(() => this.settings.invalidatePdf());
    });
  }

  protected async generatePdf(): Promise<void> {
    if (!this.isReady() || this.generatingPdf()) return;
    this.isCatchingUp.set(true);
    // What others have changed shows first: a moment later it would overtake the document.
    await this.printerService.catchUp().catch(logError);
    // Reached after a failed catch-up too, since that error is only logged; the report becomes
    // ready again and the PDF is still requested.
    this.isCatchingUp.set(false);
    // Taken only after catching up. Changes that arrive during the wait may invalidate the report
    // and replace the version; a version taken earlier would then be outdated before the request
    // had begun.
    const version = (this.version = {});
    // Compares object identity: two empty objects are never equal, so each run has a version of
    // its own.
    const isCurrent = () => this.version === version && !this.destroyed$.closed;
    this.generatingPdf.set(true);
    try {
      const { id } = this.appraisalStore.getAppraisal();
      const document = await this.printerService.fetchConditionReportPDF(this.reportType());
      // Stands before the check, so a document that was overtaken meanwhile is logged as well. The
      // id was read before the request, so it names the appraisal the run began with.
      this.logGeneration(id);
      if (!isCurrent()) return;
      this.document.set(document);
      this.notificationService.showSuccess('cr.pdfReady');
    } catch (error) {
      logError(error);
      if (isCurrent()) {
        // Whoever waits for it may look elsewhere.
        const timeoutInMs = 8_000;
        this.notificationService.showErrorMessageOnCR('crPdfGenerationError', {}, { timeoutInMs });
      }
    } finally {
      // An outdated run must leave the flag alone: dropPdf() has already cleared it, and a newer
      // run may have set it again.
      if (isCurrent()) this.generatingPdf.set(false);
    }
  }

  protected openPdf(): void {
    openUrl(this.document()?.permalink);
  }

  protected mobilePrintClick(): void {
    // One button does both: the first tap makes the document, a tap while it is being made does
    // nothing, and a later one opens it.
    if (this.generatingPdf()) return;
    if (this.document()) this.openPdf();
    else void this.generatePdf();
  }

  protected openShareModal(): void {
    if (!this.isReady()) return;
    this.modals.setOne('shareCr', { visible: true, data: { selectedTabIndex: 0 } });
  }

  protected async navigateToConditionReport(type: ReportType): Promise<void> {
    const { id } = this.appraisalStore.getAppraisal();
    if (!this.isReady() || !id) return;
    // The event is sent only after the navigation has been awaited.
    await this.navService.goToConditionReport(id, type, false);
    this.switchReport.emit(type);
  }

  protected openMvda(): void {
    void this.router.navigate(['mvda'], {
      relativeTo: this.route,
      queryParams: { backUrl: this.navService.url },
    });
  }

  private findBackText(): string {
    // The listing is asked first and wins over the inventory context; a user who may not see
    // dealing falls through to the texts below.
    if (this.navService.isReportOfListing() && this.seesDealing()) return 'backToListing';
    const { isInventoryContext, vehicle } = inject(OpenVehicleService);
    if (!isInventoryContext()) return 'backToAppraisal';
    return vehicle()?.kind === 'inventory' ? 'backToInventory' : 'backToOffer';
  }

  private dropPdf(): void {
    // Has to read the flag before it is cleared below, so the warning comes only when a request is
    // under way. That request isn't cancelled; the new version makes generatePdf() ignore its
    // answer.
    if (this.generatingPdf()) this.notificationService.showWarning('cr.pdfOvertaken');
    this.version = {};
    this.generatingPdf.set(false);
    this.document.set(null);
  }

  /** A reader without a session isn't counted. */
  private logGeneration(id: Appraisal['id']): void {
    if (this.isExternalReport) return;
    this.api.logEvent('cr_pdf_generated', { apprid: id }).subscribe({ error: logError });
  }
}
