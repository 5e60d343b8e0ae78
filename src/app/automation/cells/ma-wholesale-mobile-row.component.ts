/*
 * Shows one wholesale inventory record as a compact row inside the shared mobile row shell. The
 * record, the actions and the two shift flags come from the inherited directive and are passed on
 * to the shell. Nothing is rendered while the record is empty, and the shell's third column is
 * switched off because the text and price all sit in column two.
 */
import { Component, OnInit } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { assertRequired } from '@app/core/utils/values';
import type { MaWholesaleInventoryRecord } from '@app/trade/automated-offers/model/ma-wholesale-inventory-record';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import { BaseMaMobileRowDirective } from './base-ma-mobile-row.directive';

/** Another dealership's vehicle on phones. */
@Component({
  selector: 'ma-wholesale-mobile-row',
  imports: [MobileRowShellComponent, TranslationComponent],
  template: `
    @if (record(); as vehicle) {
      <mobile-row-shell
        padding="8px"
        [hasColumnThree]="false"
        [imageUrl]="vehicle.thumbnail"
        [actions]="actions()"
        [isShiftedLeft]="isShiftedLeft()"
        [isShiftedRight]="isShiftedRight()"
      >
        <div columnTwoContent>
          <div class="line strong">{{ vehicle._ext.yearMakeModel }}</div>
          <div class="line">{{ vehicle.style }}</div>
          <div class="quiet">{{ vehicle.vin }} | {{ vehicle._ext.odometerDisplayWithUnits }}</div>
          <translation class="strong" [t]="vehicle._ext.retailPriceDisplay" />
        </div>
      </mobile-row-shell>
    }
  `,
  styleUrl: './ma-mobile-row.scss',
})
export class MaWholesaleMobileRowComponent
  extends BaseMaMobileRowDirective<MaWholesaleInventoryRecord>
  implements OnInit
{
  /**
   * Angular has set bound inputs by the time this hook runs, but not yet in the constructor, so a
   * check made there could come too early.
   */
  ngOnInit(): void {
    assertRequired(this.listId(), 'listId is required to resolve grid.');
  }
}
