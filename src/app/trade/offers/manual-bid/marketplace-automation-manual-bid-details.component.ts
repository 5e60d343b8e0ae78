/*
 * Shows the standing bid from the shared bid state, with its remaining time and a footer that
 * depends on the bid. Once the appraisal is loaded, it either has the service fetch the bid or,
 * where there is none, leaves for the default view. It changes nothing itself: what it displays
 * follows the service's state, including the countdown that runs there.
 */
import { Component, OnInit, computed, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { DateInFormPipe } from '@app/ui/display/date-in-form.pipe';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { PhoneDisplayPipe } from '@app/ui/display/phone-display.pipe';
import { TimerDisplayComponent } from '@app/ui/display/timer-display.component';
import { UserThumbnailComponent } from '@app/ui/icons/user-thumbnail.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { bidFooter, showsTimeRemaining } from './bid-footer';
import { MaManualBidStateService } from './ma-manual-bid-state.service';

/** The bid that stands on the open vehicle, and what has become of it. */
@Component({
  selector: 'marketplace-automation-manual-bid-details',
  imports: [
    CircularSpinnerComponent,
    CustomCurrencyPipe,
    DateInFormPipe,
    PhoneDisplayPipe,
    TimerDisplayComponent,
    TranslationComponent,
    UserThumbnailComponent,
  ],
  templateUrl: './marketplace-automation-manual-bid-details.component.html',
  styleUrl: './marketplace-automation-manual-bid-details.component.scss',
})
export class MarketplaceAutomationManualBidDetailsComponent
  extends CtaContentDirective
  implements OnInit
{
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly bidService = inject(MaManualBidStateService);
  private readonly ctaNav = inject(CtaNavService);

  /**
   * A twelve-hour pattern, so 15:04:05 reads as 03:04:05 and needs the marker at the end.
   */
  protected readonly timeFormat = 'MM/dd/yyyy hh:mm:ss a';
  protected readonly state = this.bidService.selectSignal((state) => state);
  protected readonly bid = computed(() => this.state().bidObject);
  /**
   * The text is blank until the countdown gives its first value and again after it has run out, so
   * the timer stays hidden then, even for a bid that would show one.
   */
  protected readonly showTimeRemaining = computed(() => {
    const bid = this.bid();
    return !!bid && showsTimeRemaining(bid) && !!this.state().formattedTimeRemaining;
  });
  protected readonly footerDisplay = computed(() => {
    const bid = this.bid();
    // Stays null without a bid, as bidFooter needs one.
    return bid && bidFooter(bid);
  });

  ngOnInit(): void {
    // A link leads here before the appraisal is loaded.
    this.takeUntilDestroyed(this.appraisalStore.hasLoaded$).subscribe(() => this.showBid());
  }

  private showBid(): void {
    // The appraisal decides, not the bid state, which may not have been loaded yet.
    if (!this.appraisalStore.getAppraisal().manual_bid_id) {
      this.ctaNav.goToDefaultView();
      return;
    }
    // Nothing to catch: initialize logs a failure itself and sets hasError.
    void this.bidService.initialize();
  }
}
