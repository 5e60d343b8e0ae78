/*
 * Supplies the phone layout of one appraisal with its data. The record comes from the base
 * directive, while texts and states that are already prepared arrive as separate inputs. Price and
 * customer are computed here from the record and follow it when it changes.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { joinNonEmpty } from '@app/core/utils/texts';
import { BaseMobileRowDirective } from '@app/ui/grid/view/tiles/base-mobile-row.directive';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { MobileListRowCornerIconComponent } from '@app/ui/icons/mobile-list-row-corner-icon.component';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';
import { isPurchased } from '@app/vehicle/record/model/rules/kind';
import { AppraisalMobileCellComponent } from '@app/vehicle/rows/appraisal-mobile-cell.component';
import { AppraisalListRecordDisplay, priceDisplay } from '@app/vehicle/rows/record-display';
import type { AppraisalRow } from '@app/vehicle/rows/row';
import { AppraisalContactsComponent } from './appraisal-contacts.component';
import { AppraisalMobileRowFooterComponent } from './appraisal-mobile-row-footer.component';

/**
 * Wide enough for values that reach the row as numbers, such as a year, as well as for prepared
 * texts.
 */
type Text = string | number | null;

/** An appraisal on phones. A swipe to the left uncovers what can be done with it. */
@Component({
  selector: 'appraisal-mobile-row',
  imports: [
    AppraisalContactsComponent,
    AppraisalMobileCellComponent,
    AppraisalMobileRowFooterComponent,
    MobileListRowCornerIconComponent,
    MobileRowShellComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-mobile-row.component.html',
  styleUrl: './appraisal-mobile-row.component.scss',
})
export class AppraisalMobileRowComponent extends BaseMobileRowDirective<AppraisalRow> {
  /**
   * The vehicle's texts have their own inputs and are not read from the record here, so a host
   * must bind them in addition to the record.
   */
  readonly year = input<Text>();
  readonly make = input<Text>();
  readonly model = input<Text>();
  readonly style = input<Text>();
  readonly vin = input<Text>();
  readonly odometerDisplay = input<Text>();
  readonly carfaxIcon = input<string | null>();
  readonly autocheckStatus = input<Text>();
  readonly hasBadVhr = input<LooseFlag>();
  readonly kestrinStatus = input<number | null>();
  readonly fourthRowMutedText = input<string | null>();
  readonly salesRepFirstLastName = input<string | null>();
  readonly dealershipName = input<string | null>();
  readonly image = input<string | null>();

  /**
   * A template sees the members of its class and not the imports of the module, so the colors and
   * the function below are exposed as fields.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly isPurchased = isPurchased;

  /**
   * Follows the trade value of the record; without a record the helper is called with undefined.
   */
  protected readonly price = computed(() => priceDisplay(this.record()?.trade));
  protected readonly customer = computed(() => {
    // The helpers are taken off their object and called without it, so they must not rely on
    // "this".
    const { _customerFirstLastName, _customerPhoneDisplay } = AppraisalListRecordDisplay;
    // Name first, then phone, as in "Ann · 555" for those two values.
    return joinNonEmpty(
      [_customerFirstLastName(this.record()), _customerPhoneDisplay(this.record())],
      ' · ',
    );
  });
}
