/*
 * Grid cell that draws the vehicle's photo as a CSS background, with the number of photos in its
 * corner. As a background, a picture of any shape fills the box and is cropped instead of
 * stretched.
 */
import { Component, computed, input } from '@angular/core';
import { cssUrl } from '@app/core/platform/image-url';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { InventoryFeatureFlags } from '@app/vehicle/inventory-item/inventory-feature-flags';

const PLACEHOLDER = 'assets/images/car-placeholder2.svg';

/** The vehicle's cover photo. */
@Component({
  selector: 'inventory-list-photo',
  template: `
    <div class="photo" [style.background-image]="image()">
      @if (showCount && (count() ?? 0) > 0) {
        <span class="count">{{ count() }}</span>
      }
    </div>
  `,
  styles: `
    .photo {
      position: relative;
      width: 49px;
      height: 35px;
      border-radius: 4px;
      background: center / cover no-repeat;
    }

    .count {
      position: absolute;
      top: 0;
      right: 0;
      width: 14px;
      height: 14px;
      background: var(--color-dark-grey);
      color: var(--color-white);
      font-size: 9px;
      line-height: 14px;
      text-align: center;
    }

    @media (max-width: 767px) {
      .photo {
        width: 65px;
        height: 49px;
      }
    }
  `,
})
export class InventoryListPhotoComponent extends BaseGridCellComponent {
  readonly url = input<string | null>();
  /**
   * Null, undefined and 0 all show no number; 5 shows 5.
   */
  readonly count = input<number | null>();

  /**
   * Read once when the cell is created, as a plain value and not a signal.
   */
  protected readonly showCount = InventoryFeatureFlags.photoCountVisible;
  /**
   * The placeholder steps in when `cssUrl` gives null or undefined for the address. Whether the
   * picture then loads plays no part.
   */
  protected readonly image = computed(() => cssUrl(this.url()) ?? cssUrl(PLACEHOLDER));
}
