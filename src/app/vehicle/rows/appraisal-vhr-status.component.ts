/*
 * Hands the history values of a row on to the shared icons, and draws nothing as long as the cell
 * has no record. The column's `historyPaths` supply the four report values under the names of
 * these inputs.
 */
import { Component, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { VhrIconsComponent } from '@app/vehicle/history/vhr-icons.component';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';

/** What the history reports say of the vehicle. */
@Component({
  selector: 'appraisal-vhr-status',
  imports: [VhrIconsComponent],
  template: `
    @if (record()) {
      <vhr-icons
        [marginRight]="marginRight()"
        [carfaxIcon]="carfaxIcon()"
        [autocheckStatus]="autocheckStatus()"
        [badVhr]="hasBadVhr()"
        [kestrinStatus]="kestrinStatus()"
      />
    }
  `,
})
export class AppraisalVhrStatusComponent extends BaseGridCellComponent {
  readonly marginRight = input<string | null>();
  readonly carfaxIcon = input<string | null>();
  readonly autocheckStatus = input<number | string | null>();
  /**
   * Goes to the icons as `badVhr`, the one value whose name changes on the way.
   */
  readonly hasBadVhr = input<LooseFlag>();
  readonly kestrinStatus = input<number | null>();
}
