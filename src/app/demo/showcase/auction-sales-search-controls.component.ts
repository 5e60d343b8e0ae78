import { Component } from '@angular/core';

@Component({
  selector: 'auction-sales-search-controls',
  template: `<h2>auction-sales-search-controls works!</h2>`,
})
export class AuctionSalesSearchControlsComponent {}
