/*
 * Draws one auction vehicle as a tile: the photo, boxes for odometer and grade laid over its lower
 * edge, the model line, and a footer with place and run. The record comes from the base cell
 * class, and nothing is drawn while there is none. The boxes are computed from the record's
 * prepared display values.
 */
import { Component, computed } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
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
          <span rightContent class="run">{{ vehicle._ext.laneRunDisplay }}</span>
        </grid-tile-footer>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
    }

    grid-tile-photo {
      flex: none;
    }

    .boxes {
      margin: -22px 4px 4px;
      z-index: 1;
    }

    .details {
      display: flex;
      flex: 1;
      flex-direction: column;
      padding: 0 var(--space-2) var(--space-2);
    }

    grid-tile-footer {
      margin-top: auto;
    }

    .run {
      white-space: nowrap;
    }
  `,
})
export class AuctionVehicleGridTileComponent extends BaseGridCellComponent<AuctionVehicle> {
  /**
   * A field because the template can reach class members only. It is used for an empty photo URL
   * as well as for a missing one.
   */
  protected readonly PLACEHOLDER = 'assets/images/car-placeholder2.svg';
  /**
   * A missing record or value becomes null here, so that one test below covers both.
   */
  protected readonly boxes = computed(() => {
    const display = this.record()?._ext;
    const boxes = [
      { bgColor: BrontideColor.Black, value: display?.odometerDisplayWithUnits ?? null },
      { bgColor: BrontideColor.Astronaut, value: display?.gradeDisplay ?? null },
    ];
    // A box without a value would be an empty coloured patch. With an odometer text and no grade,
    // only the black box remains.
    return boxes.filter(({ value }) => value !== null);
  });
}
