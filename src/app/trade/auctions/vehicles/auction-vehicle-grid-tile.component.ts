import { Component, computed } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { figureDisplay } from '@app/core/utils/numbers';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { GridTileFloatingBoxesComponent } from '@app/ui/grid/view/tiles/grid-tile-floating-boxes.component';
import { GridTileFooterComponent } from '@app/ui/grid/view/tiles/grid-tile-footer.component';
import { GridTilePhotoComponent } from '@app/ui/grid/view/tiles/grid-tile-photo.component';
import { GridTileYmmtComponent } from '@app/ui/grid/view/tiles/grid-tile-ymmt.component';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';

@Component({
  selector: 'auction-vehicle-grid-tile',
  imports: [
    GridTileFloatingBoxesComponent,
    GridTileFooterComponent,
    GridTilePhotoComponent,
    GridTileYmmtComponent,
  ],
  template: `
    @if (record(); as vehicle) {
      <grid-tile-photo [photoUrl]="vehicle._ext.firstPhotoUrlLarge || PLACEHOLDER" />
      <grid-tile-floating-boxes class="boxes" [boxes]="boxes()" />
      <div class="details">
        <grid-tile-ymmt
          [yearMake]="vehicle._ext.yearMake"
          [model]="vehicle.model"
          [trim]="vehicle.trim"
        />
        <grid-tile-footer
          [leftTopText]="vehicle.auction_location"
          [leftBottomText]="vehicle.auction_city_state"
        >
          <span rightContent>{{ vehicle._ext.laneRunDisplay }}</span>
        </grid-tile-footer>
      </div>
    }
  `,
  styles: `
    .boxes {
      margin: -22px 4px 4px;
      z-index: 1;
    }

    .details {
      padding: 0 var(--space-2) var(--space-2);
    }
  `,
})
export class AuctionVehicleGridTileComponent extends BaseGridCellComponent<AuctionVehicle> {
  protected readonly PLACEHOLDER = 'assets/images/car-placeholder2.svg';
  protected readonly boxes = computed(() => {
    const vehicle = this.record();
    const boxes = [
      { bgColor: BrontideColor.Black, value: vehicle?._ext.odometerDisplayWithUnits ?? null },
      {
        bgColor: BrontideColor.Astronaut,
        value: figureDisplay(vehicle?.condition_grade_num_decimal) || null,
      },
    ];
    return boxes.filter(({ value }) => value !== null);
  });
}
