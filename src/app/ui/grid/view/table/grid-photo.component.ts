/*
 * Shows the picture as a CSS background instead of an img element, which lets a placeholder lie
 * beneath it and appear without any error handler.
 */
import { Component, computed, input } from '@angular/core';
import { cssUrl } from '@app/core/platform/image-url';
import { flag } from '@app/ui/input-transforms';
import type { StyleRecord } from '@app/ui/ui-text';

/**
 * Already wrapped in url(), because it is joined to the other layer unchanged.
 */
const PLACEHOLDER = 'url("assets/images/car-placeholder.png")';

/** A small photo of a vehicle. */
@Component({
  selector: 'grid-photo',
  template: `<div class="image" [style]="imageStyleComputed()"></div>`,
  styles: `
    :host {
      display: block;
    }

    .image {
      width: 49px;
      height: 35px;
      border-radius: 4px;
      background: center / cover no-repeat;
    }

    @media (max-width: 767px) {
      :host {
        height: 44px;
      }

      .image {
        width: 65px;
        height: 44px;
      }
    }
  `,
  host: { '[style.width]': 'containerWidth()' },
})
export class GridPhotoComponent {
  readonly src = input<string | null>();
  /** Taken for the callers' sake: the picture says nothing that its row doesn't. */
  readonly alt = input<string | null>();
  readonly containerWidth = input<string | null>();
  readonly imageStyle = input<StyleRecord | null>();
  readonly showPlaceholderOnError = input(false, { transform: flag });

  protected readonly imageStyleComputed = computed(() => {
    const layers = [cssUrl(this.src()), this.showPlaceholderOnError() ? PLACEHOLDER : null];
    // The first layer lies on top, and one that fails to load isn't painted, so the placeholder
    // shows through. With no layers the joined text is empty and becomes null. Coming after the
    // spread, this key replaces any background-image in imageStyle.
    return { ...this.imageStyle(), 'background-image': layers.filter(Boolean).join(', ') || null };
  });
}
