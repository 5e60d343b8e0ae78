import { Component } from '@angular/core';
import { OfferStatusProgressBarComponent } from '@app/automation/frame/offer-status-progress-bar.component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import type { MaManualBidRecord } from '@app/trade/automated-offers/model/ma-manual-bid-record';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { BaseMaMobileRowDirective } from './base-ma-mobile-row.directive';

/** A bid on phones. */
@Component({
  selector: 'ma-wholesale-manual-bid-mobile-row',
  imports: [
    MobileRowShellComponent,
    OfferStatusProgressBarComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  template: `
    @if (record(); as bid) {
      <mobile-row-shell
        hasFooter
        padding="8px"
        [imageUrl]="bid.thumbnail"
        [actions]="actions()"
        [isShiftedLeft]="isShiftedLeft()"
        [isShiftedRight]="isShiftedRight()"
      >
        <div columnTwoContent>
          <div class="line strong">{{ bid._ext.yearMakeModel }}</div>
          <div class="line">{{ bid.style }}</div>
          <div class="quiet">{{ bid.vin }} | {{ bid._ext.odometerDisplayWithUnits }}</div>
        </div>
        <translation columnThreeContent class="strong" [t]="bid._ext.offerPriceDisplay" />
        <div footerRowContent class="footer">
          <div class="strong">{{ bid._ext.offerStatusDisplay | translate }}</div>
          <offer-status-progress-bar [status]="bid.state" [listId]="listId()" />
          <div class="pair">
            @if (bid.rule; as rule) {
              <span>{{ 'trigger:' | translate }} {{ rule.title }}</span>
            }
            <span>{{
              'marketplaceAutomationList.bidPlaced'
                | translate: { time: bid._ext.offerDateTimeDisplay }
            }}</span>
          </div>
        </div>
      </mobile-row-shell>
    }
  `,
  styleUrl: './ma-mobile-row.scss',
})
export class MaWholesaleManualBidMobileRowComponent extends BaseMaMobileRowDirective<MaManualBidRecord> {}
