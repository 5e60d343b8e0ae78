/*
 * Lays out a listing as a row with its photo, the vehicle's data in the middle and price and time
 * at the right. The row shell reports swipes, actions and clicks, and the template passes them to
 * handlers inherited from BaseMobileRowDirective. The class adds just the inputs for what the row
 * shows; the template takes these values from them and not from a record.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BaseMobileRowDirective } from '@app/ui/grid/view/tiles/base-mobile-row.directive';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { AppraisalMobileCellComponent } from '@app/vehicle/rows/appraisal-mobile-cell.component';
import type { MarketplaceListRecord } from '../../model/marketplace-list-record';

/**
 * Allows numbers as well, for values such as a year. Within this module it hides the DOM's global
 * Text type.
 */
type Text = string | number | null;

/** A listing on phones. */
@Component({
  selector: 'marketplace-mobile-row',
  imports: [AppraisalMobileCellComponent, MobileRowShellComponent, TranslationComponent],
  template: `
    <mobile-row-shell
      padding="5px"
      [imageUrl]="image()"
      [actions]="actions()"
      [isShiftedLeft]="isShiftedLeft()"
      [isShiftedRight]="isShiftedRight()"
      (onSwipeEvent)="handleSwipe($event)"
      (onAction)="handleAction($event)"
      (onMainSectionClick)="openRecord()"
    >
      <appraisal-mobile-cell
        columnTwoContent
        [year]="year()"
        [make]="make()"
        [model]="model()"
        [style]="style()"
        [vin]="vin()"
        [odometerDisplay]="odometerDisplay()"
      />
      <div columnThreeContent class="price">
        <strong>{{ buyNowPriceDisplay() }}</strong>
        <translation class="time" [t]="timeRemainingDisplay()" />
      </div>
    </mobile-row-shell>
  `,
  styles: `
    .price {
      text-align: right;
      white-space: nowrap;
    }

    .time {
      display: block;
      color: var(--color-dark-grey);
      font-size: 11px;
      line-height: 16px;
    }
  `,
})
export class MarketplaceMobileRowComponent extends BaseMobileRowDirective<MarketplaceListRecord> {
  /**
   * This and the next five are undefined until a host sets them, and go on to the appraisal cell
   * unchanged.
   */
  readonly year = input<Text>();
  readonly make = input<Text>();
  readonly model = input<Text>();
  readonly style = input<Text>();
  readonly vin = input<Text>();
  readonly odometerDisplay = input<Text>();
  readonly image = input<string | null>();
  /**
   * Expected as finished text: nothing here formats an amount.
   */
  readonly buyNowPriceDisplay = input<string | null>();
  /**
   * Goes through the translation component, unlike the price, and changes just when the host sets
   * a new value.
   */
  readonly timeRemainingDisplay = input<string | null>();
}
