/*
 * Shows the form for a first or a changed bid and writes each entry straight into the shared bid
 * state, which decides whether the bid may be placed. On opening it fetches the bid afresh and
 * then puts back what the user had entered, as far as it still fits. Placing is left to the
 * service, which also reports refusals. Cancelling resets the entry before it leaves the view.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TimeRemaining } from '@app/core/utils/time-remaining';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { AgreeToTermsComponent } from '@app/ui/choices/agree-to-terms.component';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { TimerDisplayComponent } from '@app/ui/display/timer-display.component';
import { UnsentFields } from '@app/ui/forms/base/unsent-fields';
import { BrontTooltipComponent } from '@app/ui/icons/bront-tooltip.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { pick } from 'lodash-es';
import { WholeNumberRowComponent } from '../raise/whole-number-row.component';
import { hasRunOut, mayChange } from './ma-manual-bid-state';
import { MaManualBidStateService } from './ma-manual-bid-state.service';

/**
 * In seconds: 86,400, so 3 days make 259,200.
 */
const DAY = 24 * 60 * 60;

/** Where the user bids on the open vehicle, or bids anew. */
@Component({
  selector: 'marketplace-automation-add-edit-manual-bid',
  imports: [
    AgreeToTermsComponent,
    BrontTooltipComponent,
    CircularSpinnerComponent,
    CustomCurrencyPipe,
    MultiPageSidebarFlowComponent,
    TextButtonComponent,
    TimerDisplayComponent,
    TranslatePipe,
    TranslationComponent,
    WholeNumberRowComponent,
  ],
  templateUrl: './marketplace-automation-add-edit-manual-bid.component.html',
  styleUrls: ['../raise/raise.scss', './marketplace-automation-add-edit-manual-bid.component.scss'],
})
export class MarketplaceAutomationAddEditManualBidComponent extends CtaContentDirective {
  private readonly bidService = inject(MaManualBidStateService);
  protected readonly ctaNav = inject(CtaNavService);

  protected readonly tooltipIconStyle = { color: BrontideColor.Blue };
  /**
   * Must stand before terms, which reads it while the fields are being set up.
   */
  protected readonly dealerName = inject(VexaService).userDealerName ?? '';
  protected readonly terms = new Translatable('ma.manualBid.terms', { dealer: this.dealerName });

  protected readonly state = this.bidService.selectSignal((state) => state);
  /**
   * How long the bid being entered would run, not the time left on the one that stands. Null until
   * a number of days above 0 is entered.
   */
  protected readonly formattedTimeRemaining = computed(() => {
    const { bidExpirationDays: days } = this.state();
    return days ? TimeRemaining.getTwoFieldDisplayFromTotalSeconds(days * DAY) : null;
  });
  /** The bid that stood when the form was opened has ended meanwhile. */
  protected readonly isOver = computed(() => {
    const { bidObject: bid } = this.state();
    // Two ways to end: the time of a bid that could still change has run out, or its state no
    // longer allows a change. Without a bid there is nothing to be over, so a first bid gives
    // false.
    return !!bid && (hasRunOut(bid) || !mayChange(bid));
  });

  constructor() {
    super();
    // Leaves out didAgreeToTerms, so consent given before the reload isn't carried over.
    const entered = () => pick(this.state(), 'manualBidAmount', 'bidExpirationDays');
    let opened = entered();
    // Both values are read through a function, so the later assignment to opened counts here too.
    const unsent = new UnsentFields(() => ({ before: opened, now: entered() }));
    // Others may have bid since.
    void this.bidService.initialize().then(() => {
      // By now startEntry has written the fresh amount, and this becomes the new point of
      // comparison.
      opened = entered();
      // After a failed fetch startEntry hasn't run, so the entry is still in place and needs no
      // putting back.
      if (!this.state().hasError) this.bidService.setState(unsent.fitting(opened));
    });
  }

  protected bidAmountChanged(manualBidAmount: number | null): void {
    this.bidService.setState({ manualBidAmount });
  }

  protected bidExpirationDaysChanged(bidExpirationDays: number | null): void {
    this.bidService.setState({ bidExpirationDays });
  }

  protected onAgreeToTermsChanged(didAgreeToTerms: boolean): void {
    this.bidService.setState({ didAgreeToTerms });
  }

  protected placeBid(): void {
    void this.bidService.placeBid();
  }

  protected cancelManualBid(): void {
    // The service outlives this component, so an abandoned entry would otherwise still be there
    // when the form is next opened.
    this.bidService.startEntry();
    this.ctaNav.goToDefaultView();
  }
}
