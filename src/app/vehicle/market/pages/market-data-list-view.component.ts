/*
 * Passes the vin from the route on to the local market list and gives that list a height taken
 * from the window, but never less than 510px.
 */
import { Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { LocalMarketListComponent } from '../parts/local-market-list.component';

/** The vehicles on the market as a list. */
@Component({
  selector: 'market-data-list-view',
  imports: [LocalMarketListComponent],
  template: `<local-market-list [vin]="vin() ?? null" />`,
  styles: `
    // The bar and the vehicle above take the rest of the window.
    :host {
      display: block;
      height: max(510px, 100vh - 128px);
    }

    @media (min-width: 1024px) {
      :host {
        height: max(510px, 100vh - 174px);
      }
    }
  `,
})
export class MarketDataListViewComponent extends BasePageComponent {
  /**
   * Undefined until the route has given a vin. The template turns that into null, because the
   * list's input accepts a vin or null but not undefined.
   */
  protected readonly vin = toSignal(this.routeParamByKey$('vin'));

  constructor() {
    super(ComponentName.MarketDataListViewComponent);
  }
}
