/*
 * Shows one offer record as a row on phones, within the shared row shell and with the offer's
 * progress bar at hand for the template. The list's id and the enum to compare it with come from
 * BaseMaMobileRowDirective.
 */
import { Component } from '@angular/core';
import { MobileRowShellComponent } from '@app/grid/view/tiles/mobile-row-shell.component';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { TranslationComponent } from '@app/shell/translation/translation.component';
import { OfferStatusProgressBarComponent } from '../frame/offer-status-progress-bar.component';
import type { MaOfferRecord } from '../model/ma-offer-record';
import { BaseMaMobileRowDirective } from './base-ma-mobile-row.directive';

/** Sales that wait this long should go soon. */
const MANY_DAYS = 60;

/** A sale or a purchase on phones. */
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
  /**
   * Templates see members of the class but not constants of the module, so the limit is repeated
   * here.
   */
  protected readonly MANY_DAYS = MANY_DAYS;
}
