/*
 * Hosts the appraisal page: it reads the appraisal number from the route, has that appraisal
 * loaded and derives from the shared page state what the template shows. The number passes through
 * `prepareFor` on its way into `followAppraisal`, which starts the load; the loaded event then
 * leads to `chooseMode`, which sets the dealer or consumer view. Loading and error flags come back
 * through the store's signals. Two further routes run beside this one: a foreign appraisal that is
 * held back gets its listing opened, and a marketplace listing number from the route is passed on
 * as a signal.
 */
import { Component, ElementRef, computed, effect, inject, signal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { NavRouteParam } from '@app/core/navigation/nav.service';
import { QueryParamModeFlags } from '@app/core/state/query-param-mode-flags';
import { toNumberOrNull } from '@app/core/utils/numbers';
import { IntersectionService } from '@app/shell/frame/intersection.service';
import { AppraisalConversionService } from '@app/trade/actions/engine/appraisal-conversion.service';
import { CtaActionValue } from '@app/trade/actions/engine/cta-action-value';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { injectReviewProps, reviewNotice } from '@app/trade/offers/get-offer/offer-review';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { NotificationComponent } from '@app/ui/notifications/notification.component';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { PriceBarComponent } from '@app/vehicle/guidebooks/price-bar/price-bar.component';
import { PricebarApiService } from '@app/vehicle/guidebooks/price-bar/pricebar-api.service';
import { AppraisalPhotosScrollerComponent } from '@app/vehicle/photos/strip/appraisal-photos-scroller.component';
import { AppraisalErrorCause, DealerConsumerMode } from '@app/vehicle/record/model/codes';
import { isPurchased } from '@app/vehicle/record/model/rules/kind';
import { getCoverImage } from '@app/vehicle/record/model/rules/readers';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { SightService } from '@app/vehicle/record/store/sight.service';
import {
  type BrontideModeState,
  BrontideModeStateService,
} from '@app/vehicle/record/store/mode-state.service';
import { RecordTagsDisplaysComponent } from '@app/vehicle/tags/record-tags-displays.component';
import { map, of, switchMap, tap } from 'rxjs';
import { AppraisalStatusBarComponent } from '../bars/appraisal-status-bar.component';
import { ConditionDisclosuresModeToggleComponent } from '../bars/condition-disclosures-mode-toggle.component';
import { ConsumerPriceBarComponent } from '../bars/consumer-price-bar.component';
import { DealerInfoComponent } from '../dealer-info/dealer-info.component';
import { ForeignAppraisalService } from '../foreign-appraisal.service';
import { AppraisalHeaderComponent } from '../header/appraisal-header.component';
import { AppraisalNavComponent } from '../header/appraisal-nav.component';
import { LeaveAppraisalService } from '../leave-appraisal.service';
import { AppraisalDetailsComponent } from './appraisal-details.component';
import { AppraisalLoadErrorComponent } from './appraisal-load-error.component';
import { followAppraisal } from './follow-appraisal';

/** From the window's upper edge: the bar's height without that of the name. */
const NAME_GONE = '-16px 0px 0px';

/** The page that opens an appraisal. Everything around it follows the appraisal that it loads. */
@Component({
  selector: 'appraisal',
  imports: [
    AfterPictureDirective,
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
    NotificationComponent,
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
  private readonly flags = inject(QueryParamModeFlags).params;
  protected readonly foreign = inject(ForeignAppraisalService);
  private readonly pricebar = inject(PricebarApiService);
  protected readonly conversion = inject(AppraisalConversionService);
  protected readonly leave = inject(LeaveAppraisalService);
  protected readonly page = inject(AppraisalPageState);

  /**
   * Gathers the load and save flags in one signal, so the template and the effect below read the
   * same snapshot of the store.
   */
  protected readonly state = this.appraisalStore.selectSignal((state) => ({
    isLoading: state.isLoading,
    isSaving: state.isSaving,
    hasLoaded: state.hasLoaded,
    hasError: state.hasError,
    errorCause: state.errorCause,
  }));
  /** Undefined until the address is read, null when no appraisal has such a number. */
  private readonly wantedId = signal<number | null | undefined>(undefined);
  /**
   * Compares with null strictly: undefined only means that the route hasn't been read yet and must
   * not show an error.
   */
  protected readonly isUnknown = computed(() => this.wantedId() === null);
  /**
   * An unusable number never starts a load, so the store would have no error to report; the cause
   * is supplied here instead.
   */
  protected readonly errorCause = computed(() =>
    this.isUnknown() ? AppraisalErrorCause.NOT_FOUND : this.state().errorCause,
  );
  /**
   * The raw input for the notice below, which also needs the dealer's branding from the profile.
   */
  private readonly review = injectReviewProps();
  /** It comes with the actions, long after the page: its room is kept. */
  protected readonly awaitedNotice = computed(() =>
    reviewNotice(this.review(), this.page.profile()?.dealer.branding),
  );
  /**
   * A translation key, or null for no link. It needs both a page that can be edited and chat
   * switched on in the profile.
   */
  protected readonly chatLink = computed(() =>
    !this.page.readOnly() && this.page.profile()?.settings.enable_chat ? 'startChatNow' : null,
  );
  /**
   * Follows the loading entry of the refresh action alone; other actions in progress don't affect
   * it.
   */
  protected readonly isRefreshing = inject(CtaLoadingService).selectSignal(
    ({ items }) => items[CtaActionValue.RefreshOffer],
  );
  /**
   * Null when the route names no marketplace listing.
   */
  protected readonly listingId = signal<string | null>(null);

  protected readonly isConsumerMode = computed(() => !!this.page.mode().isConsumerMode);
  /**
   * Neither the customer's view nor a buyer's: both have to be ruled out.
   */
  protected readonly isDealersView = computed(
    () => !this.isConsumerMode() && !this.page.isBuyerContext(),
  );
  protected readonly cover = computed(() => getCoverImage(this.page.appraisal()));
  private readonly seesDealing = inject(SightService).ofDealing;
  /**
   * Tags are for those who may see dealing; everyone else gets an empty list, as does an appraisal
   * without tags.
   */
  protected readonly tagNames = computed(() =>
    this.seesDealing() ? (this.page.appraisal()?.tags ?? []).map(({ name }) => name) : [],
  );
  /** By this dealership: buyers would take it for sold. */
  protected readonly isPurchased = computed(
    () => isPurchased(this.page.appraisal()) && !this.page.isBuyerContext(),
  );
  /** The styles of the customer's view follow the dealer's brand. */
  protected readonly brandClasses = computed(() =>
    this.isConsumerMode() ? `consumer ${brandOf(this.page.mode())}` : '',
  );

  /**
   * Undefined while the marked element isn't rendered. The stream below then switches to null, and
   * since only an explicit `isIntersecting === false` counts, the header is taken as still in
   * view. When the element is drawn anew, `switchMap` drops the old observation and starts one on
   * the new element.
   */
  private readonly vehicleTop = viewChild<ElementRef<HTMLElement>>('vehicleTop');
  private readonly intersections = inject(IntersectionService);
  /** The vehicle's name has gone under the bar. */
  protected readonly isHeaderAway = toSignal(
    toObservable(this.vehicleTop).pipe(
      switchMap((top) =>
        top ? this.intersections.init(top.nativeElement, 0, null, NAME_GONE, 0) : of(null),
      ),
      map((report) => report?.isIntersecting === false),
    ),
    { initialValue: false },
  );

  /**
   * The appraisal for which `chooseMode` last applied the address flags; it keeps a reload from
   * applying them again.
   */
  private openedId: number | null = null;

  constructor() {
    super(ComponentName.AppraisalComponent);
    // What can't be read as a number becomes null, which `isUnknown` turns into the "not found"
    // error.
    const id$ = this.routeParamByKey$(NavRouteParam.id).pipe(map(toNumberOrNull));
    // The `tap` sits inside the stream that `followAppraisal` subscribes to, so `prepareFor` runs
    // right before each load is requested. That subscription waits for the services to finish
    // initializing, and until then `wantedId` stays undefined. The call belongs in the constructor
    // because `followAppraisal` injects its services.
    followAppraisal(id$.pipe(tap((id) => this.prepareFor(id))));
    // Fires after each load, reloads included; `chooseMode` itself tells a reload from a newly
    // opened appraisal.
    this.takeUntilDestroyed(this.dataService.appraisalAndVehicleLoaded$).subscribe(() =>
      this.chooseMode(),
    );
    // Waits for `hasLoaded`, so that the listing isn't opened on the strength of an appraisal that
    // is still loading. All three conditions must hold.
    effect(() => {
      if (this.state().hasLoaded && this.foreign.isForeign() && this.foreign.isHeldBack()) {
        void this.foreign.openListing();
      }
    });
    this.routeParamByKey$(NavRouteParam.marketplaceListingId).subscribe((id) =>
      this.listingId.set(id ?? null),
    );
  }

  protected reload(): void {
    // Does nothing while the number is unknown or unusable. It calls the data service directly and
    // so skips `prepareFor`: the number hasn't changed, and neither dialogs nor price bar need
    // attention.
    const id = this.wantedId();
    if (id) void this.dataService.loadAppraisalAndVehicle(id);
  }

  /**
   * Runs for null as well, which is how an unusable number reaches `isUnknown`. The price bar is
   * requested here, ahead of the load. Dialogs are closed only when the number isn't that of the
   * appraisal already open, so coming back to the same one leaves them alone.
   */
  private prepareFor(id: number | null): void {
    this.wantedId.set(id);
    this.pricebar.askAhead();
    if (!this.appraisalStore.isOpen(id)) this.leave.closeDialogs();
  }

  /** Once for each appraisal: the user may still change it. */
  private chooseMode(): void {
    // The mode service is initialized on every load, the address flags only when the number
    // changes. Open 7 and the flags apply; reload 7 and they are skipped, which keeps a mode the
    // user has picked since; open 8 and they apply again.
    const appraisal = this.appraisalStore.getAppraisal();
    this.modeService.initializeForAppraisal(appraisal);
    const { id = null } = appraisal;
    // `openedId` starts as null, so a first appraisal without a number ends here too.
    if (id === this.openedId) return;
    this.openedId = id;
    // Both calls come after the initialization, so a flag has the last word over it. If both flags
    // are set, the consumer mode wins because it is set second.
    if (this.flags.forceDealerMode) this.modeService.setMode(DealerConsumerMode.DEALER);
    if (this.flags.forceConsumerMode) this.modeService.setMode(DealerConsumerMode.CONSUMER);
  }
}

/**
 * The first matching flag wins, so the order matters if a mode ever carries more than one. Without
 * a match the result is empty, and `brandClasses` then holds just the consumer class.
 */
function brandOf(mode: BrontideModeState): string {
  if (mode.isQuorvane) return 'quorvane';
  if (mode.isOmbrin) return 'ombrin';
  if (mode.isPalvero) return 'palvero';
  if (mode.isSkelda) return 'skelda';
  if (mode.isFreyla) return 'freyla';
  return mode.isTavren ? 'tavren' : '';
}
