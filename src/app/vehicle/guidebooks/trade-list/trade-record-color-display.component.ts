/*
 * Draws a colour cell of the trade list: a dot in the colour itself, then its name. The value is
 * looked up by the column's value path, so the column decides which field is shown. Without a
 * colour there is no dot.
 */
import { Component, computed } from '@angular/core';
import { getByPath } from '@app/core/utils/records';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

@Component({
  selector: 'trade-record-color-display',
  imports: [BrontIconComponent],
  template: `
    @if (color(); as color) {
      <bront-icon
        [name]="isWhite() ? 'panorama_fish_eye' : 'lens'"
        [fontSizePx]="12"
        [style.color]="isWhite() ? 'unset' : color.toLowerCase()"
      />
    }
    {{ color() }}
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }
  `,
})
export class TradeRecordColorDisplayComponent extends BaseGridCellComponent {
  protected readonly color = computed(
    () => getByPath(this.record(), this.colDef()?.valuePath ?? '') as string | null | undefined,
  );
  /**
   * White gets an outlined circle, as a filled white one wouldn't show on white; 'WHITE' counts
   * too.
   */
  protected readonly isWhite = computed(() => this.color()?.toLowerCase() === 'white');
}
