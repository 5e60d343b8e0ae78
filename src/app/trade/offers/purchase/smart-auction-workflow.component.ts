/*
 * Works out the price and texts for sending a vehicle to SmartAuction, takes the dealer's consent
 * and runs the export. submit() passes the work to the run service, which gets the appraisal's id
 * to it; the outcome then goes to goToSubmitted() or errorHandler(). The submitted signal decides
 * which step is shown, while the appraisal store carries the lasting mark. The appraisal may
 * change while a request is under way, so the store is touched only after checking that the same
 * id is still open.
 */
import { Component, computed, inject, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { BaseComponent } from '@app/core/base/base-component';
import { Translatable } from '@app/core/common/translatable';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TranslationService } from '@app/core/translation/translation.service';
import { dollarDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaRunService } from '@app/trade/actions/engine/cta-run.service';
import { CtaType } from '@app/trade/actions/engine/cta-type';
import { DeliveryService } from '@app/trade/actions/engine/delivery.service';
import { arbitrationPolicyUrl } from '@app/trade/marketplace/terms/arbitration-policy';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { ProgressBarBreadcrumbsComponent } from '@app/ui/display/progress-bar-breadcrumbs.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { MathStackMainAdjustmentsComponent } from '@app/vehicle/panels/dock/math-stack-main-adjustments.component';
import { OfferDockListComponent } from '@app/vehicle/panels/dock/offer-dock-list.component';
import { getConsumerOfferTranslationKey } from '@app/vehicle/record/model/branding';
import { raiseOf } from '@app/vehicle/record/model/rules/kind';
import { getVehicleBasePrice } from '@app/vehicle/record/pricing/base-prices';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { EMPTY, catchError } from 'rxjs';
import { AuctionService } from './auction.service';

/**
 * Both constants are zero-based positions in the steps list below: 1 is 'termsAndConditions' and 2
 * is 'confirmation'. Reordering that list means changing them too.
 */
const TERMS_STEP = 1;
const CONFIRMATION_STEP = 2;

/** Sends the vehicle of the open appraisal to SmartAuction, once the dealer has agreed. */
@Component({
  selector: 'smart-auction-workflow',
  imports: [
    BrontIconComponent,
    CheckboxComponent,
    ConfirmCancelButtonsComponent,
    DollarDisplayPipe,
    ExternalLinkDirective,
    FormsModule,
    LoaderComponent,
    MathStackMainAdjustmentsComponent,
    OfferDockListComponent,
    ProgressBarBreadcrumbsComponent,
    TranslationComponent,
  ],
  templateUrl: './smart-auction-workflow.component.html',
  styleUrl: './smart-auction-workflow.component.scss',
})
export class SmartAuctionWorkflowComponent extends BaseComponent {
  readonly goBack = output();

  /**
   * Class fields are set from top to bottom, and the initialisers further down read the store and
   * the user, so these injections have to stay above them.
   */
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly auctionService = inject(AuctionService);
  private readonly delivery = inject(DeliveryService);
  private readonly run = inject(CtaRunService);
  protected readonly user = inject(VexaService).user;

  protected readonly steps = ['reviewSummary', 'termsAndConditions', 'confirmation'];
  protected readonly termsUrl = `${environment.vexa.baseUrl}/website/terms`;
  protected readonly arbitrationPolicyUrl = arbitrationPolicyUrl;

  /** As they are when the view opens. */
  protected readonly appraisal = this.appraisalStore.getAppraisal();
  protected readonly vehicle = this.appraisalStore.getVehicle();
  /**
   * Unlike the appraisal and vehicle above, the target trade and the raise are signals, so the
   * price follows changes made while the view is open.
   */
  protected readonly targetTradePrice = this.appraisalStore.selectSignal(
    ({ pricing }) => pricing.targetTrade,
  );
  protected readonly advanceBid = this.appraisalStore.selectSignal(({ appraisal }) =>
    raiseOf(appraisal),
  );
  /**
   * The raise is taken off again, so the auction price leaves it out: a target trade of 10,500
   * with a raise of 500 gives 10,000.
   */
  protected readonly offerPrice = computed(() => this.targetTradePrice() - this.advanceBid());
  protected readonly basePrice = getVehicleBasePrice(this.vehicle);
  protected readonly vehicleText = joinNonEmpty(
    [
      this.appraisal.vin,
      this.vehicle?.year,
      this.vehicle?.make,
      this.vehicle?.model,
      this.vehicle?.style,
    ],
    ' ',
  );
  protected readonly consumerOfferTranslationString = getConsumerOfferTranslationKey(
    this.user?.profile.dealer.branding,
  );
  /**
   * Translated once, while the component is built, because inject() works only in an injection
   * context such as a field initialiser.
   */
  protected readonly sendingText = new Translatable('sendingconsumerOffer', {
    consumerOfferString: inject(TranslationService).translate(this.consumerOfferTranslationString),
  });

  protected readonly pendingText = computed(
    () => new Translatable('smartAuction.pending', { price: dollarDisplay(this.offerPrice()) }),
  );

  protected readonly agreeToTerms = signal(false);
  protected readonly submitting = inject(CtaLoadingService).selectSignal(
    ({ items }) => !!items.sendToSmartAuction,
  );
  /**
   * Starts from the snapshot, so a vehicle sent earlier opens at the confirmation. It is a
   * writable signal because the snapshot doesn't change after a send.
   */
  protected readonly submitted = signal(!!this.appraisal.pushedToSmartAuction);
  protected readonly stateNumber = computed(() =>
    this.submitted() ? CONFIRMATION_STEP : TERMS_STEP,
  );

  /** Sent also when the user leaves the view meanwhile. */
  async submit(): Promise<void> {
    // Without consent nothing is sent and nothing is told. errorHandler() clears the consent, so
    // each new try after a refusal needs a fresh tick.
    if (!this.agreeToTerms()) return;
    const type = CtaType.SendToSmartAuction;
    const dealer = this.user?.profile.dealer;
    const send = async (id: number): Promise<void> => {
      // A colleague may have sent it since this page was opened.
      if (this.appraisalStore.getAppraisal().pushedToSmartAuction) {
        this.submitted.set(true);
        this.run.tell('Error', 'smartAuction.sentBefore', id);
        return;
      }
      // The const assertion keeps this a tuple, which lets the same three values be spread into
      // both service calls in their fixed order.
      const ids = [dealer?.id, dealer?.smartauction_dealer_id, id] as const;
      // The report runs beside the export and isn't awaited. Its failure ends in EMPTY, so it
      // neither reaches the user nor stops the export.
      this.auctionService
        .smartAuctionReport(...ids)
        .pipe(catchError(() => EMPTY))
        .subscribe();
      // Null stands for sent and a string for a refusal. No reply is read as a refusal here, and
      // mark picks the same field that the check above tests.
      const refusal = await this.delivery.send(type.value, id, {
        call: () => this.auctionService.exportSmartAuction(...ids),
        refusalOf: () => null,
        mark: ({ pushedToSmartAuction }) => pushedToSmartAuction,
      });
      if (refusal === null) this.goToSubmitted(id);
      else this.errorHandler(refusal, id);
    };
    // The amount is passed as a function, so the price is read at the moment the run service asks
    // for it.
    await this.run.once(type, send, { amount: () => this.offerPrice() });
  }

  /**
   * Moves this view to the confirmation in any case, but marks the store only while the same
   * appraisal is open. Otherwise the mark would land on whichever appraisal the user opened
   * meanwhile.
   */
  goToSubmitted(id: number): void {
    this.submitted.set(true);
    if (this.appraisalStore.isOpen(id)) {
      this.appraisalStore.setPartialAppraisal({ pushedToSmartAuction: 1 });
    }
    this.run.tell('Success', 'successfullySentToSmartAuction', id);
  }

  /**
   * An empty refusal gets the general text. The message is shown in place while the appraisal is
   * still open; after that it is told together with the id it belongs to.
   */
  errorHandler(refusal: string, id: number): void {
    this.agreeToTerms.set(false);
    const text = refusal || 'smartAuction.notSent';
    if (this.appraisalStore.isOpen(id)) this.run.tellHere(text);
    else this.run.tell('Error', text, id);
  }
}
