import { Component, computed, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { NavRouteParam } from '@app/core/navigation/nav.service';
import { QueryParamModeFlags } from '@app/core/state/query-param-mode-flags';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { AppraisalConversionService } from '@app/trade/actions/engine/appraisal-conversion.service';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { PriceBarComponent } from '@app/vehicle/guidebooks/price-bar/price-bar.component';
import { AppraisalPhotosScrollerComponent } from '@app/vehicle/photos/strip/appraisal-photos-scroller.component';
import { AppraisalErrorCause, DealerConsumerMode } from '@app/vehicle/record/model/codes';
import { AppraisalDataService } from '@app/vehicle/record/store/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type BrontideModeState,
  BrontideModeStateService,
} from '@app/vehicle/record/store/mode-state.service';
import { ObdMessageStateService } from '@app/vehicle/scanner/obd-message-state.service';
import { RecordTagsDisplaysComponent } from '@app/vehicle/tags/record-tags-displays.component';
import { switchMap } from 'rxjs';
import { AppraisalStatusBarComponent } from '../bars/appraisal-status-bar.component';
import { ConditionDisclosuresModeToggleComponent } from '../bars/condition-disclosures-mode-toggle.component';
import { ConsumerPriceBarComponent } from '../bars/consumer-price-bar.component';
import { DealerInfoComponent } from '../dealer-info/dealer-info.component';
import { AppraisalHeaderComponent } from '../header/appraisal-header.component';
import { AppraisalNavComponent } from '../header/appraisal-nav.component';
import { LeaveAppraisalService } from '../leave-appraisal.service';
import { AppraisalDetailsComponent } from './appraisal-details.component';
import { AppraisalLoadErrorComponent } from './appraisal-load-error.component';

/** The page that opens an appraisal. Everything around it follows the appraisal that it loads. */
@Component({
  selector: 'appraisal',
  imports: [
    AppraisalDetailsComponent,
    AppraisalHeaderComponent,
    AppraisalLoadErrorComponent,
    AppraisalNavComponent,
    AppraisalPhotosScrollerComponent,
    AppraisalStatusBarComponent,
    ConditionDisclosuresModeToggleComponent,
    ConsumerPriceBarComponent,
    DealerInfoComponent,
    LoaderComponent,
    NotificationOutletComponent,
    PageSectionsComponent,
    PriceBarComponent,
    RecordTagsDisplaysComponent,
    SimpleSpinnerComponent,
  ],
  templateUrl: './appraisal.component.html',
  styleUrl: './appraisal.component.scss',
  host: { '[class]': 'brandClasses()' },
})
export class AppraisalComponent extends BasePageComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly modeService = inject(BrontideModeStateService);
  private readonly obdMessages = inject(ObdMessageStateService);
  private readonly flags = inject(QueryParamModeFlags).params;
  protected readonly conversion = inject(AppraisalConversionService);
  protected readonly leave = inject(LeaveAppraisalService);
  protected readonly page = inject(AppraisalPageState);

  protected readonly state = this.appraisalStore.selectSignal((state) => ({
    isLoading: state.isLoading,
    isSaving: state.isSaving,
    hasLoaded: state.hasLoaded,
    hasError: state.hasError,
    errorCause: state.errorCause,
  }));
  /** No appraisal has such a number. */
  protected readonly isUnknown = signal(false);
  protected readonly errorCause = computed(() =>
    this.isUnknown() ? AppraisalErrorCause.NOT_FOUND : this.state().errorCause,
  );
  protected readonly listingId = signal<string | null>(null);

  protected readonly isConsumerMode = computed(() => !!this.page.mode().isConsumerMode);
  protected readonly isDealersView = computed(
    () => !this.isConsumerMode() && !this.page.isBuyerContext(),
  );
  protected readonly tagNames = computed(() =>
    (this.page.appraisal()?.tags ?? []).map(({ name }) => name),
  );
  protected readonly isPurchased = computed(() => !!this.page.appraisal()?.is_acquired);
  /** The styles of the customer's view follow the dealer's brand. */
  protected readonly brandClasses = computed(() =>
    this.isConsumerMode() ? `consumer ${brandOf(this.page.mode())}` : '',
  );

  private openedId: number | null = null;

  constructor() {
    super(ComponentName.AppraisalComponent);
    this.takeUntilDestroyed(this.dataService.appraisalAndVehicleLoaded$).subscribe(() =>
      this.land(),
    );
    // After a reload the page is there before the services that start with the login.
    this.dataService.initializationCompleted$
      .pipe(switchMap(() => this.routeParamByKey$(NavRouteParam.id)))
      .subscribe((id) => this.open(toNumberOrNull(id)));
    this.routeParamByKey$(NavRouteParam.marketplaceListingId).subscribe((id) =>
      this.listingId.set(id ?? null),
    );
  }

  private open(id: number | null): void {
    this.isUnknown.set(!id);
    if (!this.appraisalStore.isOpen(id)) this.leave.closeDialogs();
    if (id) void this.dataService.loadAppraisalAndVehicle(id);
  }

  private land(): void {
    const appraisal = this.page.appraisal();
    this.modeService.initializeForAppraisal(appraisal);
    if (appraisal?.id !== this.openedId) this.forceMode();
    this.openedId = appraisal?.id ?? null;
    this.obdMessages.initialize();
  }

  /** Once for each appraisal: the user may still change it. */
  private forceMode(): void {
    if (this.flags.forceDealerMode) this.modeService.setMode(DealerConsumerMode.DEALER);
    if (this.flags.forceConsumerMode) this.modeService.setMode(DealerConsumerMode.CONSUMER);
  }
}

function brandOf(mode: BrontideModeState): string {
  if (mode.isQuorvane) return 'quorvane';
  if (mode.isOmbrin) return 'ombrin';
  if (mode.isPalvero) return 'palvero';
  if (mode.isSkelda) return 'skelda';
  if (mode.isFreyla) return 'freyla';
  return mode.isTavren ? 'tavren' : '';
}
