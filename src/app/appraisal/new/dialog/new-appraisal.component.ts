/*
 * Prepares a visit to the dialog and passes what the user does there on to services. The
 * constructor fills the shared state from the link, then sets the list route, restores a start
 * that a reload cut short and picks the tab. From then on the state service holds the attribution,
 * the create service remembers the tab, and the start service begins an appraisal from a scan.
 * Later navigations can bring the VIN tab back to the front.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { BrontideColor } from '@app/core/common/colors';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { DialogFrameDirective } from '@app/ui/dialogs/dialog-frame.directive';
import { TabsFlavor } from '@app/ui/display/tabs-flavor';
import { type AppraisalAttribution, NewAppraisalQueryParam } from '@app/vehicle/record/model/codes';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';
import { distinctUntilChanged, map } from 'rxjs';
import { ObdListComponent, type ObdSelection } from '../obd-list/obd-list.component';
import { NewAppraisalByVinTabComponent } from '../vin/new-appraisal-by-vin-tab.component';
import { isAttributionMissing } from './attribution-gate';
import { keepStartOverReload } from './keep-start';
import { laterNavigations } from './later-navigations';
import { NewAppraisalAttributionComponent } from './new-appraisal-attribution.component';
import { NewAppraisalHeaderComponent } from './new-appraisal-header.component';
import { type NewAppraisalQuery, newAppraisalQuery } from './new-appraisal-query';
import { NewAppraisalTabComponent } from './new-appraisal-tab.component';
import { NewAppraisalTabsComponent } from './new-appraisal-tabs.component';
import { StartAppraisalService } from './start-appraisal.service';

/**
 * The constant holds the ids and the type of the same name is their union. The ids are also saved,
 * so after renaming one, an earlier saved tab is no longer recognised.
 */
const NewAppraisalTabId = { VIN: 'vin', YMMT: 'ymmt', OBD: 'obd' } as const;
type NewAppraisalTabId = (typeof NewAppraisalTabId)[keyof typeof NewAppraisalTabId];

/** A card over the application on which an appraisal is started, in one of three ways. */
@Component({
  selector: 'new-appraisal',
  imports: [
    DialogFrameDirective,
    NewAppraisalAttributionComponent,
    NewAppraisalByVinTabComponent,
    NewAppraisalHeaderComponent,
    NewAppraisalTabComponent,
    NewAppraisalTabsComponent,
    ObdListComponent,
    RouterOutlet,
    TranslatePipe,
  ],
  templateUrl: './new-appraisal.component.html',
  styleUrl: './new-appraisal.component.scss',
})
export class NewAppraisalComponent extends BasePageComponent {
  private readonly createService = inject(AppraisalCreateService);
  private readonly newAppraisals = inject(NewAppraisalStateService);
  private readonly startService = inject(StartAppraisalService);
  private readonly vexaService = inject(VexaService);

  protected readonly BrontideColor = BrontideColor;
  protected readonly NewAppraisalTabId = NewAppraisalTabId;
  protected readonly TabsFlavor = TabsFlavor;

  protected readonly state = this.newAppraisals.selectSignal((state) => state);
  protected readonly isMobile = inject(WindowService).isMobile;
  /**
   * Without a user the chain gives undefined, which `!!` turns into false.
   */
  protected readonly obdScannerEnabled = computed(
    () => !!this.vexaService.currentUser()?.profile.dealer.obd_enabled,
  );
  protected readonly isStarting = this.startService.isStarting;
  protected readonly isAttributionMissing = isAttributionMissing();
  protected readonly selectedTabIndex = signal<number | null>(0);

  constructor() {
    super(ComponentName.NewAppraisalComponent);
    this.startService.beginVisit();
    inject(AuctionAppraisalStateService).setDisplay(false);
    const query = newAppraisalQuery(this.navService.queryParams);
    this.setUpState(query);
    // Only the exact text 'false' keeps the list route; without the parameter it is set anew.
    if (query.resetListRoute !== 'false') {
      // Read after `setUpState`, which has just stored the flag from the link.
      const { isServiceDrive } = this.newAppraisals.getState();
      this.navService.setListUrl(
        isServiceDrive ? '/report/serviceDrive' : this.navService.DEFAULT_LIST_URL,
      );
    }
    // Has to follow `setUpState`, or the link's values would replace the restored ones. Like
    // `laterNavigations` it calls `inject`, so both belong in the constructor.
    keepStartOverReload();
    // A VIN in the link goes before the saved tab.
    this.selectedTabIndex.set(query.vin ? 0 : this.savedTabIndex());
    laterNavigations().subscribe(() => this.showVinOfEmbeddingPage());
  }

  protected setAttribution(attribution: AppraisalAttribution | null): void {
    this.newAppraisals.setAttribution(attribution);
  }

  protected saveTab(id: NewAppraisalTabId): void {
    this.createService.setTabInLocalStorage(id);
  }

  protected handleObdScanSelection({ trim, vin }: ObdSelection): void {
    void this.startService.fromVin(trim, vin);
  }

  private setUpState({ attribution }: NewAppraisalQuery): void {
    // The state service can hold values from an earlier start, so the mark is taken back at each
    // visit.
    this.newAppraisals.setState({ isScanned: false });
    const isServiceDrive = this.navService.getBooleanQueryParam(
      NewAppraisalQueryParam.IS_SERVICE_DRIVE,
    );
    this.newAppraisals.setIsServiceDrive(isServiceDrive);
    // The user can change while the dialog is open, so the requirement follows the stream.
    // `distinctUntilChanged` keeps an equal result from being written to the state again.
    this.takeUntilDestroyed(this.vexaService.user$)
      .pipe(
        map((user) => this.createService.attributionRequired(user?.profile)),
        distinctUntilChanged(),
      )
      .subscribe((attributionRequired) => this.newAppraisals.setState({ attributionRequired }));
    // A link without an attribution leaves the one in the state alone. The text isn't checked
    // against the known codes.
    if (attribution) {
      this.newAppraisals.setState({ attribution: attribution as AppraisalAttribution });
    }
  }

  /** Scans are looked up on purpose: nobody starts with them. */
  private savedTabIndex(): number {
    // A saved 'obd' gives 0, just like 'vin' or nothing saved.
    return this.createService.getSavedTab() === NewAppraisalTabId.YMMT ? 1 : 0;
  }

  private showVinOfEmbeddingPage(): void {
    const isEmbedded = this.navService.getBooleanQueryParam('fromPostmessage');
    // While an appraisal is starting, the user stays on the tab that it was started from.
    if (isEmbedded && !this.isStarting()) this.selectedTabIndex.set(0);
  }
}
