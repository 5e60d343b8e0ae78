/*
 * Gathers the state behind the row of tools and reports: signals over the open appraisal, the
 * user's country and the buyer's view, which settle what may be shown. Reports come back through
 * the two `...ReportReceived` handlers, which compare the report's VIN with the open appraisal and
 * then hand the report to `HistoryFindingsService`. Copying the VIN and opening the logistics
 * modal are passed on to the shared stores.
 */
import { Component, computed, inject } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { Country } from '@app/core/common/country';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import type { AutocheckReport, CarfaxReport } from '@app/core/session/tolvan/vehicle.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { ActionsBarStateService } from '@app/vehicle/record/sections/actions-bar-state.service';
import { LogisticsStateService } from '@app/vehicle/record/sections/logistics-state.service';
import { VehicleHistoryStateService } from '@app/vehicle/record/sections/vehicle-history-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { AutocheckStateService } from '../reports/autocheck-state.service';
import { CarfaxStateService } from '../reports/carfax-state.service';
import { AutocheckBadgeComponent } from '../badges/autocheck-badge.component';
import { CarfaxBadgeComponent } from '../badges/carfax-badge.component';
import { CarfaxCanadaBadgeComponent } from '../badges/carfax-canada-badge.component';
import { CorvaskBadgeComponent } from '../badges/corvask-badge.component';
import { MonroneyComponent } from '../sticker/monroney.component';
import { ActionsBarMobileComponent } from './actions-bar-mobile.component';
import { HistoryFindingsService } from './history-findings.service';
import { VhrStatusComponent } from './vhr-status.component';

/** Small tools and reports under the vehicle's name. */
@Component({
  selector: 'actions-bar',
  imports: [
    ActionsBarMobileComponent,
    AutocheckBadgeComponent,
    BrontIconComponent,
    CarfaxBadgeComponent,
    CarfaxCanadaBadgeComponent,
    CorvaskBadgeComponent,
    ExternalLinkDirective,
    MatTooltip,
    MonroneyComponent,
    TranslatePipe,
    VhrStatusComponent,
  ],
  templateUrl: './actions-bar.component.html',
  styleUrl: './actions-bar.component.scss',
})
export class ActionsBarComponent {
  private readonly store = inject(AppraisalStore);
  private readonly barState = inject(ActionsBarStateService);
  private readonly modals = inject(BrontideModalsService);
  private readonly findings = inject(HistoryFindingsService);
  private readonly vexaService = inject(VexaService);
  protected readonly carfax = inject(CarfaxStateService);
  protected readonly autocheck = inject(AutocheckStateService);

  /**
   * Undefined without a current user; both country checks below are then false, and `hasKestrin`
   * with them.
   */
  protected readonly profile = computed(() => this.vexaService.currentUser()?.profile);
  protected readonly vehicle = this.store.selectSignal(({ vehicle }) => vehicle);
  protected readonly appraisal = this.store.selectSignal(({ appraisal }) => appraisal);
  protected readonly state = this.barState.selectSignal((state) => state);
  protected readonly logistics = inject(LogisticsStateService).selectSignal((state) => state);
  /**
   * The stored answer may be missing as well as 0 or 1; `!!` makes a missing one count as not bad.
   */
  protected readonly hasBadVhr = inject(VehicleHistoryStateService).selectSignal(
    ({ values }) => !!values.badVhr,
  );
  /**
   * Holds the signal itself, so `hasKestrin` is worked out again when the buyer context changes.
   */
  protected readonly isBuyer = inject(MarketplaceContext).isBuyerContext;
  /** The customer looks on: only the reports stay. */
  protected readonly hasTools = inject(SightService).ofDealing;

  protected readonly isUnitedStates = computed(
    () => this.profile()?.dealer.country === Country.USA,
  );
  protected readonly isCanada = computed(() => this.profile()?.dealer.country === Country.CANADA);
  /**
   * The country is a condition for everybody; the second part holds back Tavren users unless they
   * look as buyers. A Canadian dealer who is a Tavren user gets false on an own appraisal outside
   * the buyer context, and true within it.
   */
  protected readonly hasKestrin = computed(
    () =>
      (this.isUnitedStates() || this.isCanada()) &&
      (!this.vexaService.isTavrenUser || this.isBuyer()),
  );

  /** None or one. Badges ask once, so another vehicle gets badges of its own. */
  protected readonly vehicles = computed(() => {
    const { id, vin } = this.appraisal() ?? {};
    return vin ? [{ key: `${id}/${vin}`, vin }] : [];
  });

  protected copyVinToClipboard(): void {
    void this.barState.copyVin();
  }

  /**
   * The VIN is the one the report was asked for. An answer can arrive after the user has moved on
   * to another vehicle, and without the check its findings would be written onto the wrong
   * appraisal.
   */
  protected carfaxReportReceived(report: CarfaxReport, vin: string): void {
    if (this.isOpen(vin)) this.findings.takeCarfaxReport(report);
  }

  /**
   * Same guard as for Carfax. It matters more here, since an AutoCheck report can also change the
   * history, buy-back and owner answers.
   */
  protected autocheckReportReceived(report: AutocheckReport, vin: string): void {
    if (this.isOpen(vin)) this.findings.takeAutocheckReport(report);
  }

  protected openLogisticsModal(): void {
    this.modals.setOne('logistics', { visible: true });
  }

  /**
   * Reads the store at the moment of the call, so it compares with the appraisal open on arrival
   * and not with the one open when the request began.
   */
  private isOpen(vin: string): boolean {
    return this.store.getAppraisal().vin === vin;
  }
}
