/*
 * Draws one dock list with the advanceBid of the open appraisal as its adjustment and nothing to
 * expand. Without an appraisal it renders nothing, and the host loses its dock-list class too, so
 * no empty styled box remains.
 */
import { Component, inject } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { DockListComponent } from './dock-list.component';

/** By how much the dealer raised the offer. */
@Component({
  selector: 'offer-dock-list',
  imports: [DockListComponent, TranslatePipe],
  template: `
    @if (appraisal(); as held) {
      <dock-list
        [title]="'dealerAdjustment' | translate"
        [adjustment]="held.advanceBid"
        [expandable]="false"
      />
    }
  `,
  host: { '[class.dock-list]': '!!appraisal()' },
})
export class OfferDockListComponent {
  protected readonly appraisal = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal);
}
