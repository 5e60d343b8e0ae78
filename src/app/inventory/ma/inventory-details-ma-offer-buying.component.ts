import { Component, inject } from '@angular/core';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { LinkedAppraisalComponent } from '../details/linked-appraisal.component';

/** A vehicle that one of the dealership's own rules has bought. */
@Component({
  selector: 'inventory-details-ma-offer-buying',
  imports: [LinkedAppraisalComponent],
  template: `<appraisal forceViewMode [id]="appraisalId" />`,
})
export class InventoryDetailsMaOfferBuyingComponent {
  protected readonly appraisalId = inject(MaOfferService).offer?.appraisal;
}
