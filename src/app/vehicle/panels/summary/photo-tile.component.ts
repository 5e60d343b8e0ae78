import { Component, input } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** A small photo that leads to the full one. */
@Component({
  selector: 'photo-tile',
  imports: [ExternalLinkDirective, TranslatePipe],
  template: `
    <a target="_blank" [href]="image() || thumbnail()" [attr.aria-label]="'photo' | translate">
      <img alt="" loading="lazy" [src]="thumbnail()" />
    </a>
  `,
  styles: `
    :host,
    a,
    img {
      display: block;
      width: 45px;
      height: 27px;
    }

    img {
      object-fit: cover;
    }

    @media print {
      :host,
      a,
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
}
