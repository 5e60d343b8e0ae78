import { Component, computed } from '@angular/core';
import { OfferStatusProgressBarComponent } from '@app/automation/frame/offer-status-progress-bar.component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { MaOfferRecord } from '@app/trade/automated-offers/model/ma-offer-record';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { BaseMaMobileRowDirective } from './base-ma-mobile-row.directive';

/** Sales that wait this long should go soon. */
const MANY_DAYS = 60;

/** A sale, a purchase or a bid on phones. */
@Component({
  selector: 'ma-offer-mobile-row',
  imports: [
    MobileRowShellComponent,
    OfferStatusProgressBarComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './ma-offer-mobile-row.component.html',
  styleUrl: './ma-mobile-row.scss',
})
export class MaOfferMobileRowComponent extends BaseMaMobileRowDirective<MaOfferRecord> {
  protected readonly MANY_DAYS = MANY_DAYS;
  /** A bid names its price in another field. */
  protected readonly price = computed(() => {
    const { labelledOfferValue, offerPriceDisplay } = this.record()?._ext ?? {};
    return labelledOfferValue ?? offerPriceDisplay;
  });
}
