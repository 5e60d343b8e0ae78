/*
 * Shows what raiseOf computes for the open appraisal as a single section with a total and no
 * lines. The host carries the class dock-list only while there is an appraisal, so an empty
 * element does not take on that class's styling.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { raiseOf } from '@app/vehicle/record/model/rules/kind';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DockListComponent } from './dock-list.component';

/** By how much the dealer raised the offer. */
@Component({
  selector: 'offer-dock-list',
  imports: [DockListComponent, TranslatePipe],
  template: `
    @if (hasAppraisal()) {
      <dock-list
        [title]="'dealerAdjustment' | translate"
        [adjustment]="increase()"
        [expandable]="false"
      />
    }
  `,
  host: { '[class.dock-list]': 'hasAppraisal()' },
})
export class OfferDockListComponent {
  private readonly store = inject(AppraisalStore);
  protected readonly hasAppraisal = this.store.selectSignal(({ appraisal }) => !!appraisal);
  /**
   * With expandable set to false the list cannot open, so this amount stays visible unless it is
   * null.
   */
  protected readonly increase = this.store.selectSignal(({ appraisal }) => raiseOf(appraisal));
}
