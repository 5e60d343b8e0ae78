/*
 * Wraps the visibility display as a grid cell: both inputs are handed on, and the template reads
 * nothing from the base class.
 */
import { Component, input } from '@angular/core';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { or } from '@app/ui/input-transforms';
import { ListingVisibilityDisplayComponent } from '../../display/listing-visibility-display.component';
import type { ListingVisibility } from '../../model/codes';

@Component({
  selector: 'marketplace-visibility-cell',
  imports: [ListingVisibilityDisplayComponent],
  template: `
    <listing-visibility-display [visibility]="visibility()" [iconSizePx]="iconSizePx()" />
  `,
})
export class MarketplaceVisibilityCellComponent extends BaseGridCellComponent {
  readonly visibility = input<ListingVisibility | null>();
  /**
   * The transform covers bound values; the first 10 applies when the host binds none.
   */
  readonly iconSizePx = input(10, { transform: or(10) });
}
