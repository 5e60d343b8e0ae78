/*
 * Shows a thumbnail that opens the full photo, either through a button for the image viewer or
 * through a link in a new tab. Which of the two is settled once, at construction, by whether an
 * ImageModalService can be injected.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { TranslationService } from '@app/core/translation/translation.service';
import { ImageModalDirective } from '@app/vehicle/photos/image-modal/image-modal.directive';
import { ImageModalService } from '@app/vehicle/photos/image-modal/image-modal.service';

/** A small photo that leads to the full one: in the page's own viewer, where it has one. */
@Component({
  selector: 'photo-tile',
  imports: [ExternalLinkDirective, ImageModalDirective],
  template: `
    @if (hasViewer) {
      <button type="button" [imageModal]="address()" [attr.aria-label]="name()">
        <img alt="" loading="lazy" [src]="thumbnail()" />
      </button>
    } @else {
      <a target="_blank" [href]="address()" [attr.aria-label]="name()">
        <img alt="" loading="lazy" [src]="thumbnail()" />
      </a>
    }
  `,
  styles: `
    :host,
    a,
    button,
    img {
      display: block;
      width: 45px;
      height: 27px;
    }

    button {
      cursor: pointer;
    }

    img {
      object-fit: cover;
    }

    @media print {
      :host,
      a,
      button,
      img {
        width: 23px;
        height: 13px;
      }
    }
  `,
})
export class PhotoTileComponent {
  readonly thumbnail = input.required<string>();
  readonly image = input<string | null>();

  /** What it shows, where that is known. */
  readonly subject = input<string | null>();

  private readonly texts = inject(TranslationService);
  /**
   * Labels the button or link, since the image inside has an empty alt text. An empty subject
   * counts as unknown and gives the plain word for a photo.
   */
  protected readonly name = computed(() => {
    const subject = this.subject();
    return subject ? this.texts.label('photo', subject) : this.texts.translate('photo');
  });
  /**
   * With the optional flag, a missing provider gives null instead of an error, and the tile falls
   * back to the link.
   */
  protected readonly hasViewer = !!inject(ImageModalService, { optional: true });
  /**
   * An empty string falls back to the thumbnail too, not just null or undefined.
   */
  protected readonly address = computed(() => this.image() || this.thumbnail());
}
