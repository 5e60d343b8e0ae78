/*
 * Lays out photos as a wrapping row of tiles, skipping those that have no thumbnail.
 */
import { Component, input } from '@angular/core';
import { or } from '@app/ui/input-transforms';
import type { Photo } from '@app/vehicle/record/model/photo';
import { PhotoTileComponent } from './photo-tile.component';

/**
 * A photo without a caption is named by its position, starting at 1. Skipped photos still count:
 * if the first has no thumbnail, the second is called "2". The addition is done before the
 * fallback, so a caption is used without a number.
 */
@Component({
  selector: 'appraisal-panel-photos',
  imports: [PhotoTileComponent],
  template: `
    @for (photo of photos(); track $index) {
      @if (photo.thum_img; as thumbnail) {
        <photo-tile
          [thumbnail]="thumbnail"
          [image]="photo.org_img"
          [subject]="photo.caption || '' + ($index + 1)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 3px;
      margin-top: var(--space-1);
    }
  `,
})
export class AppraisalPanelPhotosComponent {
  readonly photos = input([], { transform: or<readonly Photo[]>([]) });
}
