/*
 * Chooses between the staff's heading, the customer's heading and none, from the current view, the
 * consumer mode and whether the staff's view is put away.
 */
import { Component, computed, inject } from '@angular/core';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';
import { CtaNavService } from '../engine/cta-nav.service';
import { CtaViewId } from '../engine/cta-view-id';
import { CtaTitleRowConsumerComponent } from './cta-title-row-consumer.component';
import { CtaTitleRowComponent } from './cta-title-row.component';

/** Customers see one heading for all views; a purchase and the progress of an action are the staff's. */
@Component({
  selector: 'cta-title-row-handler',
  imports: [CtaTitleRowComponent, CtaTitleRowConsumerComponent],
  template: `
    @if (row() === 'dealer') {
      <cta-title-row />
    } @else if (row() === 'consumer') {
      <cta-title-row-consumer />
    }
  `,
})
export class CtaTitleRowHandlerComponent {
  private readonly isConsumerMode = inject(BrontideModeStateService).isConsumerMode;
  private readonly navService = inject(CtaNavService);
  private readonly viewId = this.navService.selectSignal(({ currentView }) => currentView?.id);

  protected readonly row = computed(() => {
    // This has to come first: the current view is then still the staff's, and a running action
    // would otherwise leave the customer without a heading.
    if (this.navService.isPutAway()) return 'consumer';
    const id = this.viewId();
    if (id === CtaViewId.ActionSyncing) return null;
    // In consumer mode MarkAsPurchased still gives 'dealer', while a view not yet known gives
    // 'consumer'.
    return this.isConsumerMode() && id !== CtaViewId.MarkAsPurchased ? 'consumer' : 'dealer';
  });
}
