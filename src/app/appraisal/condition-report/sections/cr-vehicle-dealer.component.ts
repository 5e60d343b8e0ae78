/*
 * Gathers for its template what is known of the vehicle and its value. Vehicle, appraisal and
 * odometer come from shared state as signals, while the listing, the offer and the history reports
 * are handed in by the parent. The computed members join both sources and follow their changes
 * without a subscription here.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { AutocheckReport, CarfaxReport } from '@app/core/session/tolvan/vehicle.service';
import { numberDisplay } from '@app/core/utils/numbers';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AutocheckBadgeComponent } from '@app/vehicle/history/badges/autocheck-badge.component';
import { CarfaxBadgeComponent } from '@app/vehicle/history/badges/carfax-badge.component';
import { CorvaskBadgeComponent } from '@app/vehicle/history/badges/corvask-badge.component';
import type { ReportOffer } from '@app/vehicle/printing/report-offer';
import type { ReportListing } from '@app/vehicle/printing/report-record';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import type { CorvaskReportState } from '@app/vehicle/scanner/types';
import { CrMarketplaceListingDetailsComponent } from './cr-marketplace-listing-details.component';

/** The vehicle, and what the report says it is worth. */
@Component({
  selector: 'cr-vehicle-dealer',
  imports: [
    AutocheckBadgeComponent,
    BrontIconComponent,
    CarfaxBadgeComponent,
    CorvaskBadgeComponent,
    CrMarketplaceListingDetailsComponent,
  ],
  templateUrl: './cr-vehicle-dealer.component.html',
  styleUrl: './cr-vehicle-dealer.component.scss',
})
export class CrVehicleDealerComponent {
  /**
   * This and the inputs below may be left unbound or null, so a parent can show the section before
   * their data has come.
   */
  readonly marketplaceListing = input<ReportListing | null>();
  readonly offer = input<ReportOffer | null>();
  readonly autocheckData = input<AutocheckReport | null>();
  readonly carfaxData = input<CarfaxReport | null>();
  readonly corvaskState = input<CorvaskReportState | null>();

  private readonly store = inject(AppraisalStore);
  private readonly odometerState = inject(OdometerStateService).selectSignal((state) => state);

  protected readonly vehicle = this.store.selectSignal(({ vehicle }) => vehicle);
  protected readonly appraisal = this.store.selectSignal(({ appraisal }) => appraisal);
  /**
   * The number is formatted by numberDisplay; the units follow after a space as they are stored.
   */
  protected readonly odometer = computed(() => {
    const { value, units } = this.odometerState();
    return `${numberDisplay(value)} ${units}`;
  });
  /**
   * One history report is enough, and so is an exportable of exactly the number 1. With no report
   * and an exportable of 0, or no vehicle at all, this is false.
   */
  protected readonly pipeVisible = computed(
    () =>
      !!this.corvaskState() ||
      !!this.carfaxData() ||
      !!this.autocheckData() ||
      this.vehicle()?.exportable === 1,
  );
}
