/*
 * Draws one tile of the price bar preview: a caption with the position, the logo or name of the
 * item, and a fixed amount in place of a price. It only displays what its inputs hold. For an item
 * named 'none' the caption stands alone. Where the metadata does not call the item editable, the
 * host lacks its editable class and turns grey.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { withDollarSign } from '@app/core/utils/numbers';
import { flag } from '@app/ui/input-transforms';
import type {
  PricebarItem,
  PricebarMetadataEntry,
} from '@app/vehicle/guidebooks/price-bar/pricebar-item';

/** A position of the price bar, as it will look. */
@Component({
  selector: 'my-pricebar-sample',
  imports: [TranslatePipe],
  template: `
    <header>
      {{ 'pricebar.position' | translate }} {{ position() }}
      @if (desktop()) {
        <small>({{ 'pricebar.desktopOnly' | translate }})</small>
      }
    </header>
    @if (record().name !== 'none') {
      <div class="item">
        @if (logo(); as logo) {
          <img [alt]="'pricebar.' + record().name | translate" [src]="logo" />
          @if (logo.includes('manheim')) {
            <span class="mixed">{{ 'pricebar.' + record().name | translate }}</span>
          }
        } @else {
          {{ 'pricebar.' + record().name | translate }}
        }
      </div>
      <strong>{{ nothing }}</strong>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 40px 24px 28px;
      min-width: 0;
      padding: var(--space-2);
      border: 1px solid var(--color-athens-gray);
      border-radius: 4px;
      background: var(--color-white);
      text-align: center;
    }

    :host(:not(.editable)) {
      filter: grayscale(1);
      background: var(--color-aquahaze);
    }

    header {
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }

    small {
      display: block;
      font-size: var(--text-tiny);
    }

    .item {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      justify-content: center;
      font-size: var(--text-small);
    }

    img {
      max-width: 100%;
      height: 16px;
      object-fit: contain;
    }

    .mixed {
      text-transform: uppercase;
    }

    strong {
      font: 20px / 28px var(--font-medium);
    }
  `,
  host: { '[class.editable]': 'metadata()?.editable' },
})
export class MyPricebarSampleComponent {
  readonly record = input.required<PricebarItem>();
  /**
   * May be missing, as for a name the metadata does not know; such a tile is grey like one that is
   * not editable.
   */
  readonly metadata = input<PricebarMetadataEntry | null>();
  readonly desktop = input(false, { transform: flag });
  readonly position = input<number>();
  /**
   * Without a logo the translated name is shown as text. A logo whose address contains 'manheim'
   * gets the name beside it as well.
   */
  readonly logo = input<string | null>();

  /**
   * The same on every tile, as no input brings a real value.
   */
  protected readonly nothing = withDollarSign('0');
}
