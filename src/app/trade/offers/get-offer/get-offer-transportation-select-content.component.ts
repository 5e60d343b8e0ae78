/*
 * Lets the user choose between pickup and drop-off, and for a drop-off its location, before the
 * offer is taken. The choices are written to InstantOfferStore, which still holds the title status
 * and the consent from the first step. Without that consent the constructor navigates straight
 * back, since the store would refuse to take the offer.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CtaView } from '@app/trade/actions/engine/cta-view';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { BlockRadioSelectComponent } from '@app/ui/forms/inputs/block-radio-select.component';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TransportationOption } from './get-offer-state';
import { InstantOfferStore } from './instant-offer.store';

/** Second step of taking the instant offer: how the vehicle gets to its buyer. */
@Component({
  selector: 'get-offer-transportation-select-content',
  imports: [
    BlockRadioSelectComponent,
    MultiPageSidebarFlowComponent,
    SelectInputComponent,
    TranslationComponent,
  ],
  templateUrl: './get-offer-transportation-select-content.component.html',
  styleUrl: './offer-step.scss',
})
export class GetOfferTransportationSelectContentComponent extends CtaContentDirective {
  private readonly ctaNav = inject(CtaNavService);
  private readonly vexaService = inject(VexaService);
  protected readonly store = inject(InstantOfferStore);

  /**
   * Built once per opening; the texts carry the dealer's name and the label of the offer at that
   * moment.
   */
  protected readonly choices = this.store.getTransportationChoices();
  protected readonly defaultLocationChoice: Choice = {
    id: null,
    label: 'getOffer.transportation.dropoff.location.placeholder',
  };
  protected readonly state = this.store.selectSignal((state) => state);
  protected readonly isDropoff = computed(
    () => this.state().transportationOptionId === TransportationOption.DROPOFF,
  );
  /**
   * A drop-off needs a location as well, a pickup only itself: DROPOFF without a selected choice
   * is invalid, PICKUP is valid at once, and null is invalid.
   */
  protected readonly isValid = computed(() =>
    this.isDropoff() ? !!this.state().selectedDropoffChoice : !!this.state().transportationOptionId,
  );

  /**
   * outlastSession() keeps the title status and the transportation choices but not the consent, so
   * after a fresh start didAgreeToTerms is false and the first step opens instead.
   */
  constructor() {
    super();
    this.store.outlastSession();
    // A link may lead here past the first step.
    if (!this.store.getState().didAgreeToTerms) this.goBack();
  }

  protected goBack(): void {
    this.ctaNav.setViewByValue(CtaView.GetOffer(this.vexaService.user?.profile.dealer.branding));
  }

  /**
   * The radio input deals in general choice ids. The cast holds because the ids on offer come from
   * getTransportationChoices().
   */
  protected chooseOption(id: Choice['id']): void {
    this.store.setTransportationOption(id as TransportationOption | null);
  }
}
