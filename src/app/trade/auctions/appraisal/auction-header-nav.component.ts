/*
 * Draws the bar above an auction vehicle, with a back button, the sale, and the lane and run. Its
 * texts come from two stores: the sale from the auction search, the vehicle and the address to
 * return to from the appraisal state. All are signals, so the bar follows when a store changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { joinNonEmpty } from '@app/core/utils/texts';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionsSearchService } from '../store/auctions-search.service';

/** Where the vehicle is sold, and the way back to the list. */
@Component({
  selector: 'auction-header-nav',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <span class="side">
      @if (showBackButton() && url()) {
        <bront-icon
          name="chevron_left"
          label="auctions.navigation.back"
          color="#ffffff"
          isClickable
          [fontSizePx]="28"
          (onClick)="goBack()"
        />
      }
    </span>
    <span class="sale">{{ sale() || ('auctions' | translate) }}</span>
    <span class="side run">{{ run() }}</span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(64px, auto) minmax(0, 1fr) minmax(64px, auto);
      align-items: center;
      width: 100%;
      height: 40px;
      padding: 0 var(--space-2);
      background: var(--color-blue-stone);
      color: var(--color-white);
      font-size: 13px;
    }

    .side {
      display: flex;
      white-space: nowrap;
    }

    .sale {
      overflow: hidden;
      text-align: center;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    @media (pointer: coarse) {
      :host {
        height: 42px;
      }
    }

    @media (max-width: 767px) {
      .sale {
        max-height: 32px;
        font-size: 12px;
        line-height: 16px;
        text-wrap: balance;
        white-space: normal;
      }
    }

    .run {
      justify-content: end;
    }
  `,
})
export class AuctionHeaderNavComponent {
  readonly showBackButton = input(false, { transform: flag });

  private readonly navService = inject(NavService);
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  /**
   * The address stored on the row click. Without it the back button stays hidden, even if
   * showBackButton is set.
   */
  protected readonly url = this.appraisalState.selectSignal(({ url }) => url);

  private readonly record = this.appraisalState.selectSignal(({ record }) => record);
  private readonly selectedSale = inject(AuctionsSearchService).selectSignal(
    ({ selectedSale }) => selectedSale,
  );
  /**
   * Both parts are missing until a sale is selected; the template then shows the translated word
   * for auctions instead of the empty text.
   */
  protected readonly sale = computed(() => {
    const display = this.selectedSale()?._ext;
    return joinNonEmpty([display?.nameDisplay, display?.prettyDate], ', ');
  });
  /**
   * Lane 3 and run 45 read '3 - 45'.
   */
  protected readonly run = computed(() =>
    joinNonEmpty([this.record()?.lane_number, this.record()?.run_number], ' - '),
  );

  /**
   * Goes to the stored address, not one step back in the browser's history, because a loading page
   * or other pages may lie in between.
   */
  protected goBack(): void {
    const url = this.url();
    // The address can be empty by its type, so it is checked here again although the button is
    // hidden then.
    if (url) void this.navService.navigateByUrl(url);
  }
}
