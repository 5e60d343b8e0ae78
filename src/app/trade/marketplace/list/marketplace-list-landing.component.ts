/*
 * Reads the list type from the route and passes it to the list, which stays in place and gets a
 * new input when the type changes.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AppraisalEvents } from '@app/vehicle/record/store/appraisal-events';
import { MarketplaceRouteParam } from '../model/codes';
import { MarketplaceService } from '../store/marketplace.service';
import { MarketplaceListComponent } from './marketplace-list.component';

/** The page of all lists of listings: going from one to another keeps it. */
@Component({
  selector: 'marketplace-list-landing',
  imports: [MarketplaceListComponent],
  template: `
    @if (listType(); as type) {
      <marketplace-list [listType]="type" />
    }
  `,
  styles: `
    :host {
      display: flex;
      width: 100%;
      height: 100vh;
    }
  `,
})
export class MarketplaceListLandingComponent extends BasePageComponent {
  /**
   * Undefined until the route has given a value; the template's condition holds the list back
   * until then, as its input is required.
   */
  protected readonly listType = toSignal(this.routeParamByKey$(MarketplaceRouteParam.listType));

  /**
   * Runs once per page, not per list, so switching tabs neither announces a list again nor clears
   * the listing.
   */
  constructor() {
    super(ComponentName.MarketplaceListLandingComponent);
    inject(AppraisalEvents).listOpened$.next();
    inject(MarketplaceService).clearListing();
  }
}
