import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { AuctionGlobalVehicleSearchGridStore } from '../grids/auction-global-vehicle-search-grid.store';

@Component({
  selector: 'auction-vehicles-global-search-header-row',
  imports: [GridHeaderRowComponent],
  template: `
    <grid-header-row
      title="auctions"
      buttonHiddenDesktop
      [grid]="grid"
      [buttonType]="HeaderButtonType.MENU"
      [backgroundColor]="BrontideColor.White"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    /* The page's margin is the title's own, as on the other tabs. */
    @media (min-width: 855px) {
      :host {
        margin: 0 -20px;
      }
    }
  `,
})
export class AuctionVehiclesGlobalSearchHeaderRowComponent {
  protected readonly grid = inject(AuctionGlobalVehicleSearchGridStore);
  protected readonly HeaderButtonType = HeaderButtonType;
  protected readonly BrontideColor = BrontideColor;
}
