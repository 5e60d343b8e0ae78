/*
 * Shows the acquired icon in a grid cell when `isAcquired` is set and leaves the cell empty
 * otherwise; its template never reads the inherited record.
 */
import { Component, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { IsAcquiredIconComponent } from '@app/ui/icons/is-acquired-icon.component';
import { flag } from '@app/ui/input-transforms';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';

@Component({
  selector: 'auction-vehicles-status-cell',
  imports: [IsAcquiredIconComponent],
  template: `
    @if (isAcquired()) {
      <is-acquired-icon />
    }
  `,
})
export class AuctionVehiclesStatusCellComponent extends BaseGridCellComponent<AuctionVehicle> {
  /**
   * False when the parent binds nothing; bound values pass through `flag` first.
   */
  readonly isAcquired = input(false, { transform: flag });
}
