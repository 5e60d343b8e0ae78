/*
 * Shows the appraisal that belongs to an inventory vehicle within that vehicle's page. The `id`
 * input is turned into a stream for `followAppraisal`, so a change of the input is enough to move
 * on to another appraisal. The template reads errors and saving from a slice of the appraisal
 * store, and who verified the offer, and when, from the offer. `reload` asks the data service for
 * the current `id` once more.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { AppraisalStatusBarComponent } from '@app/appraisal/page/bars/appraisal-status-bar.component';
import { VhrStatusBarComponent } from '@app/appraisal/page/bars/vhr-status-bar.component';
import { AppraisalDetailsComponent } from '@app/appraisal/page/body/appraisal-details.component';
import { AppraisalLoadErrorComponent } from '@app/appraisal/page/body/appraisal-load-error.component';
import { followAppraisal } from '@app/appraisal/page/body/follow-appraisal';
import { ConditionReviewedBodyComponent } from '@app/appraisal/page/body/condition-reviewed-body.component';
import { ConditionReviewedHeaderComponent } from '@app/appraisal/page/body/condition-reviewed-header.component';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dateDisplay } from '@app/core/utils/dates';
import { joinNonEmpty } from '@app/core/utils/texts';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { PriceBarComponent } from '@app/vehicle/guidebooks/price-bar/price-bar.component';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ObdStatusBarComponent } from '@app/vehicle/scanner/display/obd-status-bar.component';
import { injectMaOffer } from '../ma/inject-ma-offer';
import { InventoryWayBackService } from '../workflow/inventory-way-back.service';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';

/**
 * The appraisal of an inventory vehicle, without the header that the vehicle's page has already.
 * Toasts look for an appraisal by the name of its element, here as on its own page.
 */
@Component({
  selector: 'appraisal',
  imports: [
    AppraisalDetailsComponent,
    AppraisalLoadErrorComponent,
    AppraisalStatusBarComponent,
    ConditionReviewedBodyComponent,
    ConditionReviewedHeaderComponent,
    LoaderComponent,
    NotificationOutletComponent,
    ObdStatusBarComponent,
    PriceBarComponent,
    SimpleSpinnerComponent,
    TranslatePipe,
    VhrStatusBarComponent,
  ],
  templateUrl: './linked-appraisal.component.html',
  styleUrl: './linked-appraisal.component.scss',
})
export class LinkedAppraisalComponent extends BaseComponent {
  /**
   * Required means that the parent must bind it, not that there is an appraisal: null and
   * undefined are allowed, and `reload` then does nothing.
   */
  readonly id = input.required<number | null | undefined>();
  /**
   * Off unless the parent sets it; a bound value passes through `flag` first.
   */
  readonly forceViewMode = input(false, { transform: flag });

  private readonly offer = injectMaOffer();
  private readonly dataService = inject(AppraisalDataService);
  protected readonly page = inject(AppraisalPageState);
  protected readonly wayBack = inject(InventoryWayBackService);
  /**
   * Narrowed to three fields, so the template cannot come to depend on the rest of the store.
   */
  protected readonly state = inject(AppraisalStore).selectSignal((state) => ({
    hasError: state.hasError,
    errorCause: state.errorCause,
    isSaving: state.isSaving,
  }));

  protected readonly isSelling = inject(InventoryWorkflowStateService).isSelling;
  protected readonly isBuying = inject(InventoryWorkflowStateService).isBuying;
  protected readonly verifier = computed(() => {
    // The empty object stands in while there is no offer, as taking fields from undefined would
    // throw. Without a verifier's name the result is empty, even if the seller is known: the
    // dealer is not shown alone. A name `N` with the seller `S` gives `N, S`.
    const { offer_verified_by: name, seller_dealer: seller } = this.offer() ?? {};
    return name && joinNonEmpty([name, seller?.name], ', ');
  });
  /**
   * Without an offer, `dateDisplay` is called with undefined.
   */
  protected readonly verified = computed(() => dateDisplay(this.offer()?.offer_verified_time));

  constructor() {
    super();
    // A required input cannot be read in the constructor yet; Angular would throw. `toObservable`
    // reads it later, in an effect, once the parent has set it, but must itself be called here, in
    // the injection context.
    followAppraisal(toObservable(this.id));
  }

  protected reload(): void {
    const id = this.id();
    // The check leaves out null, undefined and 0, so the data service gets only a real id.
    if (id) void this.dataService.loadAppraisalAndVehicle(id);
  }
}
