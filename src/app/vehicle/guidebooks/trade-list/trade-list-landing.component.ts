/*
 * Puts the trade list on a page of its own, under the subpage navigation and a short vehicle
 * header. The gid comes from the appraisal store, and the list is created only once there is one,
 * because its gid input is required. The page takes the height of the screen and the list may
 * shrink within it, so many rows don't stretch the page.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { NotificationOutletComponent } from '@app/ui/notifications/notification-outlet.component';
import { AppraisalSubpageNavComponent } from '@app/vehicle/frame/subpage-nav.component';
import { VehicleHeaderSimpleComponent } from '@app/vehicle/frame/vehicle-header-simple.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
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
      display: flex;
      flex-direction: column;
      height: 100dvh;
      background: var(--color-white);
    }

    vehicle-header-simple {
      padding-inline: var(--space-4);
    }

    trade-list {
      flex: 0 1 auto;
      min-height: 0;
    }
  `,
})
export class TradeListLandingComponent extends BasePageComponent {
  /**
   * Undefined while the store has no appraisal. The template tests for a truthy value, so a gid of
   * 0 would hide the list too.
   */
  protected readonly gid = inject(AppraisalStore).selectSignal(({ appraisal }) => appraisal?.gid);

  constructor() {
    super(ComponentName.TradeListLandingComponent);
  }
}
