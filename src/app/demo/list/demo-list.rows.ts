/*
 * Draws one record of the demo list in two shapes: a row for narrow screens and a tile. Both
 * classes are empty because the record, and for the row also the swipe, action and open handlers,
 * come from their base classes. Their templates render nothing until record() holds a value, and
 * then expect a vehicle object inside it.
 */
import { Component } from '@angular/core';
import { DollarDisplayPipe } from '@app/ui/display/dollar-display.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { BaseMobileRowDirective } from '@app/ui/grid/view/tiles/base-mobile-row.directive';
import { GridTileFloatingBoxesComponent } from '@app/ui/grid/view/tiles/grid-tile-floating-boxes.component';
import { GridTileFooterComponent } from '@app/ui/grid/view/tiles/grid-tile-footer.component';
import { GridTilePhotoComponent } from '@app/ui/grid/view/tiles/grid-tile-photo.component';
import { GridTileYmmtComponent } from '@app/ui/grid/view/tiles/grid-tile-ymmt.component';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';

/**
 * The columns name this class by its string in the mobile_row entry, so a rename has to be made in
 * both places. The shell's events are passed on to the inherited handlers. Opening the record from
 * the main section belongs with the mobileRowClickHandledByChildComponent option in the store,
 * which leaves that click to this component.
 */
@Component({
  imports: [DollarDisplayPipe, MobileRowShellComponent, NumberDisplayPipe],
  template: `
    @if (record(); as row) {
      <mobile-row-shell
        padding="5px"
        hasFooter
        [imageUrl]="row['image']"
        [actions]="actions()"
        [isShiftedLeft]="isShiftedLeft()"
        [isShiftedRight]="isShiftedRight()"
        (onSwipeEvent)="handleSwipe($event)"
        (onAction)="handleAction($event)"
        (onMainSectionClick)="openRecord()"
      >
        <div columnTwoContent>
          <strong>{{ row['vehicle'].year }} {{ row['vehicle'].make }}</strong>
          <div>{{ row['vehicle'].model }}</div>
          <div>{{ row['vehicle'].style }}</div>
        </div>
        <div columnThreeContent>
          <strong>{{ row['trade'] | dollarDisplay }}</strong>
          <div>{{ row['mileage'] | numberDisplay }}</div>
          <div>{{ row['age'] }}</div>
        </div>
        <div footerRowContent>{{ row['vin'] }}</div>
      </mobile-row-shell>
    }
  `,
})
export class DemoMobileRowComponent extends BaseMobileRowDirective {}

/**
 * The store names this class by its string in the tileView option. The negative top margin pulls
 * the mileage box 22 pixels up, over the lower edge of the photo. Year and make are joined into
 * one text, so 2019 and Ford become "2019 Ford".
 */
@Component({
  imports: [
    GridTileFloatingBoxesComponent,
    GridTileFooterComponent,
    GridTilePhotoComponent,
    GridTileYmmtComponent,
    NumberDisplayPipe,
  ],
  template: `
    @if (record(); as row) {
      <grid-tile-photo [photoUrl]="row['image']" />
      <grid-tile-floating-boxes
        class="boxes"
        [boxes]="[{ bgColor: '#000000', value: (row['mileage'] | numberDisplay) }]"
      />
      <div class="details">
        <grid-tile-ymmt
          [yearMake]="row['vehicle'].year + ' ' + row['vehicle'].make"
          [model]="row['vehicle'].model"
          [trim]="row['vehicle'].style"
        />
        <grid-tile-footer [leftTopText]="row['vin']" [leftBottomText]="row['age']" />
      </div>
    }
  `,
  styles: `
    .boxes {
      margin: -22px 4px 4px;
      z-index: 1;
    }

    .details {
      padding: 0 var(--space-2);
    }
  `,
})
export class DemoTileComponent extends BaseGridCellComponent {}
