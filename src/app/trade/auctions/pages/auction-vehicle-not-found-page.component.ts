/*
 * Tells the user that a vehicle's appraisal couldn't be opened and offers ways on. mayWorkNow
 * splits the failures in two: one kind gets its own heading and a retry button, the other is
 * reported as not found and leaves just the navigation. A retry hands the current record to
 * AuctionRecordAppraisalService. As heading, data and button depend on the same shared record,
 * they change together when another vehicle takes its place.
 */
import { Component, computed, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { SidebarTogglerComponent } from '@app/shell/sidebar/sidebar-toggler.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { AuctionHeaderNavComponent } from '../appraisal/auction-header-nav.component';
import { AuctionRecordAppraisalService } from '../appraisal/auction-record-appraisal.service';
import { AuctionVehicleNavigationComponent } from '../appraisal/auction-vehicle-navigation.component';
import { AuctionVehicleDataComponent } from '../vehicles/auction-vehicle-data.component';

/** Stands in for an appraisal that can't be made. The neighbours of the vehicle are at hand. */
@Component({
  selector: 'auction-vehicle-not-found-page',
  imports: [
    AuctionHeaderNavComponent,
    AuctionVehicleDataComponent,
    AuctionVehicleNavigationComponent,
    BrontIconComponent,
    SidebarTogglerComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  template: `
    <auction-header-nav showBackButton />
    <sidebar-toggler />
    <div class="middle" role="alert">
      <bront-icon name="error_outline" color="var(--color-red)" [fontSizePx]="48" />
      <h1>{{ (mayWorkNow() ? 'auctions.vehicleFailed' : 'vehicleNotFound2') | translate }}</h1>
      @if (vehicle(); as vehicle) {
        <auction-vehicle-data
          [year]="vehicle.year"
          [make]="vehicle.make"
          [model]="vehicle.model"
          [trim]="vehicle.trim"
          [vin]="vehicle.vin"
          [mileage]="vehicle.mileage"
        />
      }
      @if (mayWorkNow()) {
        <text-button label="ui.tryAgain" fontSize="14px" (onClick)="tryAgain()" />
      }
    </div>
    <p>{{ 'proceedToNext' | translate }}</p>
    <auction-vehicle-navigation />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      width: 100%;
      height: 100dvh;
    }

    sidebar-toggler {
      padding: var(--space-2);
    }

    .middle {
      display: flex;
      flex: 1;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--space-3);
    }

    h1 {
      font-size: 20px;
      font-weight: normal;
    }

    text-button {
      height: auto;
    }

    p {
      padding: var(--space-6);
      text-align: center;
    }
  `,
})
export class AuctionVehicleNotFoundPageComponent extends BaseComponent {
  private readonly appraisalState = inject(AuctionAppraisalStateService);
  private readonly recordAppraisals = inject(AuctionRecordAppraisalService);
  /**
   * Read from shared state and not from an input, so the page can also be shown while no record is
   * there. The vehicle's data is then left out.
   */
  protected readonly vehicle = this.appraisalState.selectSignal(({ record }) => record);

  /** What is known by its number and trim failed for another reason, which may have passed. */
  protected readonly mayWorkNow = computed(() => {
    const vehicle = this.vehicle();
    // Both values must be filled: a vehicle with a vin but a null ph_guid gives false, and so does
    // an empty text in either. Without a vehicle the first operand is already false, so the second
    // is never read and needs no optional chaining.
    return !!vehicle?.ph_guid && !!vehicle.vin;
  });

  constructor() {
    super();
    // Matches the loading page, so the display stays on when one page follows the other.
    this.appraisalState.setDisplay(true);
  }

  protected tryAgain(): void {
    // Read at the click, so the retry concerns the vehicle shown at that moment and not the one
    // the page opened with.
    const vehicle = this.vehicle();
    // The button appears only when there is a vehicle, but the type still allows null. The result
    // isn't awaited: this page keeps no progress or error state of its own for the retry.
    if (vehicle) void this.recordAppraisals.open(vehicle);
  }
}
