/*
 * Draws a coloured label for each entry in the given order, and nothing for a null list.
 */
import { Component, input } from '@angular/core';

/**
 * A null value still draws its coloured box, only without text.
 */
export interface FloatingBox {
  bgColor: string;
  value: string | number | null;
}

/** Facts that lie over the lower edge of a tile's photo. */
@Component({
  selector: 'grid-tile-floating-boxes',
  template: `
    @for (box of boxes(); track $index) {
      <span class="box" [style.background-color]="box.bgColor">{{ box.value }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 5px;
    }

    .box {
      height: 18px;
      padding: 0 5px;
      border-radius: 2px;
      color: var(--color-white);
      font-size: 12px;
      line-height: 18px;
    }
  `,
})
export class GridTileFloatingBoxesComponent {
  /**
   * Tracked by index, so equal boxes may occur more than once.
   */
  readonly boxes = input<readonly FloatingBox[] | null>();
}
