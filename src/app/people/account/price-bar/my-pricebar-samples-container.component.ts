/*
 * Turns two lists of positions into one grid of preview tiles, with the logo and the metadata
 * entry looked up by item name. The tiles are recomputed when one of the lists changes.
 */
import { Component, computed, input } from '@angular/core';
import { BOOKS, isBookName } from '@app/vehicle/guidebooks/model/books';
import type {
  PricebarItem,
  PricebarMetadata,
} from '@app/vehicle/guidebooks/price-bar/pricebar-item';
import { MyPricebarSampleComponent } from './my-pricebar-sample.component';

/** The whole price bar, as it will look. */
@Component({
  selector: 'my-pricebar-samples-container',
  imports: [MyPricebarSampleComponent],
  template: `
    @for (tile of tiles(); track $index) {
      <my-pricebar-sample
        [record]="tile.record"
        [metadata]="metadata()[tile.record.name]"
        [logo]="tile.logo"
        [desktop]="tile.desktop"
        [position]="$index + 1"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(6, minmax(0, 1fr));
      gap: var(--space-2);
    }

    @media (max-width: 1023px) {
      :host {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }
  `,
})
export class MyPricebarSamplesContainerComponent {
  readonly metadata = input.required<PricebarMetadata>();
  readonly allPlatformSlots = input<readonly PricebarItem[]>([]);
  readonly desktopSlots = input<readonly PricebarItem[]>([]);

  /**
   * The order gives the numbering, since the template counts across both lists: after four slots
   * for all platforms, the first desktop slot is position 5.
   */
  protected readonly tiles = computed(() => [
    ...this.allPlatformSlots().map((record) => toTile(record, false)),
    ...this.desktopSlots().map((record) => toTile(record, true)),
  ]);
}

function toTile(record: PricebarItem, desktop: boolean) {
  const { name } = record;
  // Only book names have an entry to read a logo from; for another name, null makes the tile write
  // the name instead.
  return { record, desktop, logo: isBookName(name) ? BOOKS[name].logo : null };
}
