import { Component } from '@angular/core';
import { TradeListComponent } from '@app/vehicle/guidebooks/trade-list/trade-list.component';

@Component({
  selector: 'trade-list-demo',
  imports: [TradeListComponent],
  template: `<trade-list [gid]="103664" />`,
})
export default class TradeListDemoComponent {}
