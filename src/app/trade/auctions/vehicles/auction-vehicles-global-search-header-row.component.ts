/*
 * Puts a gavel and the auctions title above the global vehicle search and connects the header
 * controls to that search's grid store. The gavel shows from a width of 855 px; at 854 px and
 * below it is hidden, and the header row has the full width to itself.
 */
import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { HeaderButtonType } from '@app/ui/display/header-button-type';
import { GridHeaderRowComponent } from '@app/ui/grid/view/controls/grid-header-row.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AuctionGlobalVehicleSearchGridStore } from '../grids/auction-global-vehicle-search-grid.store';

@Component({
  selector: 'auction-vehicles-global-search-header-row',
  imports: [BrontIconComponent, GridHeaderRowComponent],
  template: `
    <bront-icon name="gavel" [fontSizePx]="22" [lineHeightPx]="28" [color]="BrontideColor.Blue" />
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
      display: flex;
      align-items: center;
      background: var(--color-white);
    }

    grid-header-row {
      flex: 1;
    }

    /* Sign and title stand where they do on the other tabs. */
    @media (min-width: 855px) {
      :host {
        margin: 0 -20px;
        padding-left: 20px;
      }

      grid-header-row {
        margin-left: -12px;
      }
    }

    @media (max-width: 854px) {
      bront-icon {
        display: none;
      }
    }
  `,
})
export class AuctionVehiclesGlobalSearchHeaderRowComponent {
  /**
   * The same store class that the global search list provides to its grid, so header and list
   * refer to one kind of grid.
   */
  protected readonly grid = inject(AuctionGlobalVehicleSearchGridStore);
  /**
   * Enums are repeated as fields because a template sees only the members of its class.
   */
  protected readonly HeaderButtonType = HeaderButtonType;
  protected readonly BrontideColor = BrontideColor;
}
