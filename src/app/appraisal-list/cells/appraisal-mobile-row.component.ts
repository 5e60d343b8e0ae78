/*
 * Shows one appraisal as a row for phones. The inputs carry the values to display, and the
 * template in its own file lays them out. The record comes from the base class, and the one action
 * that the row offers is computed from it.
 */
import { Component, computed, input } from '@angular/core';
import type { LooseFlag } from '@app/appraisal/record/appraisal';
import { BaseMobileRowDirective } from '@app/grid/view/tiles/base-mobile-row.directive';
import { MobileRowShellComponent } from '@app/grid/view/tiles/mobile-row-shell.component';
import { BrontideColor } from '@app/shell/common/colors';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { MobileListRowCornerIconComponent } from '@app/ui/icons/mobile-list-row-corner-icon.component';
import { CustomCurrencyPipe } from '@app/ui/inputs/currency';
import { AppraisalListRowAction } from '../model/actions';
import type { AppraisalRow } from '../model/row';
import { AppraisalContactsComponent } from './appraisal-contacts.component';
import { AppraisalMobileCellComponent } from './appraisal-mobile-cell.component';
import { AppraisalMobileRowFooterComponent } from './appraisal-mobile-row-footer.component';

/**
 * Numbers and strings are both fine, so a year may come as 2020 or as '2020'.
 */
type Text = string | number | null;

/** An appraisal on phones. A swipe to the left uncovers what can be done with it. */
@Component({
  selector: 'appraisal-mobile-row',
  imports: [
    AppraisalContactsComponent,
    AppraisalMobileCellComponent,
    AppraisalMobileRowFooterComponent,
    CustomCurrencyPipe,
    MobileListRowCornerIconComponent,
    MobileRowShellComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-mobile-row.component.html',
  styleUrl: './appraisal-mobile-row.component.scss',
})
export class AppraisalMobileRowComponent extends BaseMobileRowDirective<AppraisalRow> {
  /**
   * No input is required, so each reads undefined until it is bound. Text admits null as well, so
   * a missing value can arrive in either form.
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
   * A template reaches only the members of its class, so the imported colors need a field here.
   */
  protected readonly BrontideColor = BrontideColor;

  /** The lists mix archived and open appraisals, so the row decides, not the list. */
  protected override readonly actions = computed(() => {
    // A truthy archived gives [UNARCHIVE]. A false or absent one gives [ARCHIVE], and so does a
    // row that has no record. It is an array of one in both cases, never empty.
    const { ARCHIVE, UNARCHIVE } = AppraisalListRowAction;
    return [this.record()?.archived ? UNARCHIVE : ARCHIVE];
  });
}
