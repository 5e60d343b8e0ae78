/*
 * Puts the general radius filter to work on auction vehicles, by handing it the grid that the base
 * class finds for the given mode.
 */
import { Component } from '@angular/core';
import { RadiusLocationFilterComponent } from '@app/ui/grid/filters/radius-location-filter.component';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';

@Component({
  selector: 'auctions-vehicles-location-filter',
  imports: [RadiusLocationFilterComponent],
  template: `
    <radius-location-filter
      [filterId]="filterId()"
      [filterType]="filterType()"
      [isDebugMode]="isDebugMode()"
      [gridStore]="grid"
    />
  `,
})
export class AuctionsVehiclesLocationFilterComponent extends BaseAuctionGridFilterDirective {}
