/*
 * Shows what the instant offer rests on (vehicle, odometer, price, disclosure totals) and collects
 * the title status and the consent to the terms. The inputs live in InstantOfferStore, so the
 * transportation step and the submit read the same state, while vehicle and pricing come from
 * AppraisalStore. confirm() either takes the offer at once or opens the transportation step,
 * depending on transportationEnabled. The constructor has to initialise the store before anything
 * else is written to it.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { odometerDisplay } from '@app/core/utils/numbers';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { VehicleTermsAndConditionsSimpleComponent } from '@app/trade/marketplace/terms/vehicle-terms-and-conditions-simple.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { TitleStatusSelectInputComponent } from '@app/ui/forms/inputs/selects/title-status-select-input.component';
import { ErrorsListComponent } from '@app/ui/inputs/errors-list.component';
import { ConditionDisclosuresChildTotalsDisplayComponent } from '@app/vehicle/condition/parts/condition-disclosures-child-totals-display.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { APPRAISAL_STATUSES } from '@app/vehicle/record/model/codes';
import { isRaised } from '@app/vehicle/record/model/rules/kind';
import { yearMakeModel } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { InstantOfferStore } from './instant-offer.store';

/**
 * Statuses at which the step opens as already submitted. The element type unknown lets includes()
 * accept a status of any type without a cast.
 */
const SUBMITTED: readonly unknown[] = [
  APPRAISAL_STATUSES.TRADE_DESK_REVIEW,
  APPRAISAL_STATUSES.ACCEPTED,
];

/** First step of taking the instant offer: what it is based on, the title and the terms. */
@Component({
  selector: 'get-offer-content',
  imports: [
    ConditionDisclosuresChildTotalsDisplayComponent,
    ErrorsListComponent,
    MultiPageSidebarFlowComponent,
    TitleStatusSelectInputComponent,
    TranslationComponent,
    VehicleTermsAndConditionsSimpleComponent,
  ],
  templateUrl: './get-offer-content.component.html',
  styleUrl: './offer-step.scss',
})
export class GetOfferContentComponent extends CtaContentDirective {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly vexaService = inject(VexaService);
  protected readonly ctaNav = inject(CtaNavService);
  protected readonly store = inject(InstantOfferStore);

  protected readonly offerLabel = this.store.getOfferLabel();
  protected readonly noTitleStatus: Choice = {
    id: null,
    label: 'marketplace.shareForm.titleStatus.placeholder',
  };

  protected readonly state = this.store.selectSignal((state) => state);
  /**
   * Undefined as long as the disclosures have no _calc.
   */
  protected readonly disclosuresTotals = inject(DisclosuresStore).selectSignal(
    ({ _calc }) => _calc?.childTotals,
  );
  protected readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => ({
    yearMakeModel: yearMakeModel(vehicle),
    trim: vehicle?.style,
  }));
  protected readonly offer = this.appraisalStore.selectSignal(({ appraisal, pricing }) => ({
    price: pricing.instantOfferDisplay,
    odometer: odometerDisplay(appraisal?.odometer, this.vexaService.isCanadaUser),
    hasAdvanceBid: isRaised(appraisal),
  }));
  /**
   * With transportation enabled another step follows, so the button reads 'next'; otherwise it
   * submits and bears the store's label. A transportationEnabled of null counts as not enabled.
   */
  protected readonly confirmLabel = computed(() =>
    this.state().transportationEnabled ? 'next' : this.state().submitDisplay,
  );
  /**
   * Agreeing alone is not enough: while titleStatus is null this stays true.
   */
  protected readonly isIncomplete = computed(
    () => !this.state().didAgreeToTerms || !this.state().titleStatus,
  );

  constructor() {
    super();
    // Comes first because its first run resets the state: after goToSubmitted() it would put
    // didSubmit back to false.
    this.store.init();
    this.store.outlastSession();
    // Checked once, on opening. A status that changes while the view is open does not set
    // didSubmit.
    if (SUBMITTED.includes(this.appraisalStore.getAppraisal().status)) this.store.goToSubmitted();
  }

  protected confirm(): void {
    // Without the transportation step this is the submit. The promise is not awaited, as the store
    // itself shows progress and failure.
    if (!this.store.getState().transportationEnabled) {
      void this.store.groundAndGetOffer();
      return;
    }
    const branding = this.vexaService.user?.profile.dealer.branding;
    this.ctaNav.setViewByValue(CtaView.GetOfferTransportationSelect(branding));
  }
}
