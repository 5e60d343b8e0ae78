/*
 * Shows a lazily loaded photo and knows two ways of having none. A missing or invalid address
 * leaves the grey box standing without an image. An address that fails to load sets hasFailed,
 * which takes the box away as well.
 */
import { Component, OnInit, input, signal } from '@angular/core';
import { isInvalidImageUrl } from '@app/core/platform/image-url';
import { flagOr } from '@app/ui/input-transforms';

/** The photo of a tile. It goes when it doesn't load. */
@Component({
  selector: 'grid-tile-photo',
  template: `
    @if (!hasFailed()) {
      <div class="box" [class.square]="isSquare()">
        @if (address(); as src) {
          <img alt="" loading="lazy" [src]="src" (error)="hasFailed.set(true)" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
      min-height: 0;
    }

    .box {
      overflow: hidden;
      height: 100%;
      border: 1px solid var(--color-athens-gray);
      border-radius: 6px 6px 0 0;
      background: var(--color-athens-gray);
    }

    .square {
      height: auto;
      aspect-ratio: 1;
    }

    /* On a phone held sideways the name below it has to be in sight, too. */
    @media (max-height: 479px) {
      .square {
        aspect-ratio: 2;
      }
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class GridTilePhotoComponent implements OnInit {
  readonly photoUrl = input<string | null>();
  readonly isSquare = input(true, { transform: flagOr(true) });

  protected readonly address = signal<string | null>(null);
  /**
   * Goes only from false to true; nothing here sets it back.
   */
  protected readonly hasFailed = signal(false);

  /**
   * Runs once, after the inputs are first set, so the address is settled for the life of the
   * component.
   */
  ngOnInit(): void {
    const url = this.photoUrl();
    this.address.set(url && !isInvalidImageUrl(url) ? url : null);
  }
}
