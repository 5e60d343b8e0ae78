import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { LinkedAppraisalComponent } from '../details/linked-appraisal.component';

/** A vehicle that one of the dealership's own rules has bought. */
@Component({
  selector: 'inventory-details-ma-offer-buying',
  imports: [LinkedAppraisalComponent, TranslatePipe],
  template: `
    @if (appraisalId) {
      <appraisal forceViewMode [id]="appraisalId" />
    } @else {
      <p>{{ 'inventoryItem.noAppraisal' | translate }}</p>
    }
  `,
  styles: `
    p {
      padding: var(--space-8) var(--space-4);
      color: var(--color-dark-grey);
      text-align: center;
    }
  `,
})
export class InventoryDetailsMaOfferBuyingComponent {
  protected readonly appraisalId = inject(MaOfferService).offer?.appraisal;
}
