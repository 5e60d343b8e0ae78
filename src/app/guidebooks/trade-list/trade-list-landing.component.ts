/*
 * Lays out the page around the trade list: notifications, the navigation of the appraisal's
 * subpages, the vehicle header, then the list itself. The list depends on the gid of the appraisal
 * in the store, and so is created only when there is one.
 */
import { Component, inject } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { AppraisalSubpageNavComponent } from '@app/appraisal-page/subpage-nav.component';
import { VehicleHeaderSimpleComponent } from '@app/appraisal-page/vehicle-header-simple.component';
import { ComponentName } from '@app/shell/common/component-name';
import { BasePageComponent } from '@app/shell/navigation/base-page';
import { NotificationOutletComponent } from '@app/shell/notifications/notification-outlet.component';
import { TradeListComponent } from './trade-list.component';

/** The market report of the partner edition. */
@Component({
  selector: 'trade-list-landing',
  imports: [
    AppraisalSubpageNavComponent,
    NotificationOutletComponent,
    TradeListComponent,
    VehicleHeaderSimpleComponent,
  ],
  template: `
    <notification-outlet />
    <appraisal-subpage-nav title="tavrenMarketReport" />
    <vehicle-header-simple />
    @if (gid(); as gid) {
      <trade-list [gid]="gid" />
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--color-white);
    }

    vehicle-header-simple {
      padding-inline: var(--space-4);
    }
  `,
})
export class TradeListLandingComponent extends BasePageComponent {
  /**
   * Undefined while the store has no appraisal. The template's condition then leaves the list out,
   * so that it never starts with an empty gid.
   */
  protected readonly gid = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal?.gid);

  constructor() {
    super(ComponentName.TradeListLandingComponent);
  }
}
