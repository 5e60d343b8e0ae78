/*
 * Fetches the open vehicle's own record on the market and prepares its photo box, texts and age
 * for the template. An effect asks the market service for the record whenever the vin changes; the
 * record, the loading flag and the failure flag come back through that service's state. The
 * signals here are derived from that state, so nothing is copied into the component. A retry and a
 * click on the listing go back out to the services.
 */
import { Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BaseComponent } from '@app/core/base/base-component';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { milesDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { LocalMarketRecordPhotoComponent } from '../cells/local-market-record-photo.component';
import { LocalMarketDataService } from '../store/local-market-data.service';
import { MarketCheckService } from '../store/market-check.service';
import { MarketListingDisplay } from '../store/market-listing-display';
import { VinHistoryUtils } from '../store/vin-history-utils';
import { LocalMarketAgeDisplayComponent } from './local-market-age-display.component';

const SEPARATOR = '  |  ';

/** When, where and for how much the open vehicle itself was on the market last. */
@Component({
  selector: 'local-market-most-recent-listing',
  imports: [
    BrontIconComponent,
    ExternalLinkDirective,
    ListStateComponent,
    LocalMarketAgeDisplayComponent,
    LocalMarketRecordPhotoComponent,
    TranslatePipe,
  ],
  templateUrl: './local-market-most-recent-listing.component.html',
  styleUrl: './local-market-most-recent-listing.component.scss',
  host: { '[class.mobile]': 'isMobile()', '[class.empty]': '!listing()' },
})
export class LocalMarketMostRecentListingComponent extends BaseComponent {
  /**
   * Forces the narrow layout even in a wide window. It can't switch it off: a narrow window is
   * mobile with or without it.
   */
  readonly forceMobileView = input(false, { transform: flag });

  protected readonly market = inject(MarketCheckService);
  private readonly dataService = inject(LocalMarketDataService);
  private readonly translation = inject(TranslationService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly isNarrow = inject(WindowService).isMobile;

  private readonly openVehicle = inject(OpenVehicleService).vehicle;
  /**
   * Undefined while no vehicle is open. As a computed signal it changes only when the vin itself
   * does, so other changes to the vehicle don't fetch the record again.
   */
  private readonly vin = computed(() => this.openVehicle()?.vin);
  protected readonly hasFailed = this.market.selectSignal(
    (state) => state.hasLocalMarketRecordFailed,
  );
  private readonly controls = toSignal(this.market.vehicleSearchControls$);
  /**
   * The selector ignores the state it is given and reads ymmt from the store itself.
   */
  private readonly vehicle = this.appraisalStore.selectSignal(() => this.appraisalStore.ymmt);

  protected readonly isMobile = computed(() => this.forceMobileView() || this.isNarrow());
  /**
   * The host gets the class 'empty' as long as this holds no listing, which includes the time
   * before the first answer.
   */
  protected readonly listing = this.market.selectSignal((state) => state.localMarketRecord);
  protected readonly isLoading = this.market.selectSignal(
    (state) => state.isLoadingLocalMarketRecord,
  );
  protected readonly age = computed(() => VinHistoryUtils._ageInDays(this.listing()));
  /**
   * The seller's name goes through the translation before it is shown.
   */
  protected readonly dealership = computed(() =>
    this.translation.translate(VinHistoryUtils._sellerName(this.listing())),
  );
  protected readonly website = computed(() => VinHistoryUtils._sourceWebsite(this.listing()));

  /** The open vehicle, then what its last seller said of it. */
  protected readonly rows = computed(() => {
    // Kept in a variable because it decides on its own label too: without days the text 'dom' is
    // left out as well, instead of standing there with nothing behind it.
    const days = MarketListingDisplay._domDisplay(this.listing());
    return [
      this.vehicle(),
      joinNonEmpty([this.vin(), this.odometer()], SEPARATOR),
      joinNonEmpty(
        [
          MarketListingDisplay._priceDisplay(this.listing()),
          days && `${this.translation.label('dom')} ${days}`,
        ],
        SEPARATOR,
      ),
    ];
  });

  constructor() {
    super();
    // Reading the vin inside the effect is what makes it run again for another vehicle. It also
    // runs once at the start, possibly with an undefined vin.
    effect(() => this.market.fetchLocalMarketRecord(this.vin()));
  }

  /**
   * Only the country 'CA' gives 'km'; any other, or controls that haven't arrived yet, gives 'mi'.
   * Called from rows, it makes these depend on the listing and the controls.
   */
  private odometer(): string | null {
    return milesDisplay(this.listing()?.miles, this.controls()?.country === 'CA' ? 'km' : 'mi');
  }

  /**
   * The effect won't run again for an unchanged vin, so a retry has to call the service directly.
   */
  protected tryAgain(): void {
    this.market.fetchLocalMarketRecord(this.vin());
  }

  /**
   * Takes the same way as a record selected through the data service, so opening it is decided in
   * one place.
   */
  protected viewListing(): void {
    this.dataService.handleRecordSelect(this.listing());
  }
}
