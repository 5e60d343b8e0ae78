/*
 * Presents the purchase price form as a flow of a single step. The price lives in
 * MarkAsPurchasedService, and this component only passes it to the field and back. Confirming
 * starts the saving there, while previous and cancel both go to the default view.
 */
import { Component, inject } from '@angular/core';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { MultiPageSidebarFlowComponent } from '@app/ui/dialogs/multi-page-sidebar-flow.component';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AuctionsPurchasedPriceFieldComponent } from './auctions-purchased-price-field.component';
import { MarkAsPurchasedService } from './mark-as-purchased.service';

@Component({
  selector: 'mark-as-purchased-content',
  imports: [AuctionsPurchasedPriceFieldComponent, MultiPageSidebarFlowComponent],
  template: `
    <multi-page-sidebar-flow
      confirmLabel="cta.types.MarkAsPurchased.buttons.confirm"
      cancelLabel="common.cancel"
      [navTotalSteps]="1"
      [navCurrentStepIndex]="0"
      [submitDisabled]="!price() || isLoading()"
      (onNavPrevious)="ctaNav.goToDefaultView()"
      (onCancel)="ctaNav.goToDefaultView()"
      (onConfirm)="confirm()"
    >
      <auctions-purchased-price-field [value]="price()" (valueChanged)="price.set($event)" />
    </multi-page-sidebar-flow>
  `,
})
export class MarkAsPurchasedContentComponent extends CtaContentDirective {
  private readonly purchase = inject(MarkAsPurchasedService);
  protected readonly ctaNav = inject(CtaNavService);

  /**
   * The service's own signal, not a copy, so a price that it puts back after a failed save appears
   * in the field.
   */
  protected readonly price = this.purchase.price;
  protected readonly isLoading = inject(AppraisalStore).selectSignal(({ isLoading }) => isLoading);

  constructor() {
    super();
    outlastsSession({ price: this.price });
  }

  protected confirm(): void {
    const price = this.price();
    // Neither an empty price nor 0 is submitted, which matches the disabled button.
    if (price) void this.purchase.markAsPurchased(price);
  }
}
