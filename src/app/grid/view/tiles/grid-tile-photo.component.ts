/*
 * Draws a tile's photo for as long as it has a usable address. The input is checked once at the
 * start and copied to a signal, from which the template draws; a load error empties that signal,
 * and the box goes together with the image.
 */
import { Component, OnInit, input, signal } from '@angular/core';
import { flagOr } from '@app/ui/input-transforms';
import { isInvalidImageUrl } from '@app/shell/platform/image-url';

/** The photo of a tile. It goes when it doesn't load. */
@Component({
  selector: 'grid-tile-photo',
  template: `
    @if (address(); as src) {
      <div class="box" [class.square]="isSquare()">
        <img alt="" loading="lazy" [src]="src" (error)="address.set(null)" />
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      min-height: 0;
    }

    .box {
      flex: 1;
      overflow: hidden;
      border: 1px solid var(--color-athens-gray);
      border-radius: 6px 6px 0 0;
    }

    .square {
      aspect-ratio: 1;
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
   * Inputs have no bound values yet in the constructor, so the address is taken here.
   */
  ngOnInit(): void {
    const url = this.photoUrl();
    // A missing url and a rejected one both end as null, which draws nothing.
    this.address.set(url && !isInvalidImageUrl(url) ? url : null);
  }
}
