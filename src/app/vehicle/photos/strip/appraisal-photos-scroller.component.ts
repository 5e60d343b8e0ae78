/*
 * Feeds the open appraisal's photos to the general strip, without its collapser. Until the
 * appraisal has loaded the list is null and nothing is drawn; an empty list draws the strip only
 * on request.
 */
import { Component, computed, inject, input } from '@angular/core';
import { flag } from '@app/ui/input-transforms';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { PhotoGalleryScrollerComponent } from './photo-gallery-scroller.component';

/** The photos of the open appraisal in a row. */
@Component({
  selector: 'appraisal-photos-scroller',
  imports: [PhotoGalleryScrollerComponent],
  template: `
    @if (photos(); as photos) {
      @if (photos.length || showIfNoPhotos()) {
        <photo-gallery-scroller
          backgroundColor="#ffffff"
          [all_photo_urls]="urls()"
          [cover_photo_url]="coverUrl()"
          [showCollapser]="false"
        />
      }
    }
  `,
})
export class AppraisalPhotosScrollerComponent {
  readonly showIfNoPhotos = input(false, { transform: flag });

  protected readonly photos = inject(AppraisalStore).selectSignal(({ hasLoaded, appraisal }) =>
    hasLoaded ? (appraisal?.vehicle_images ?? []) : null,
  );
  /**
   * Photos without an image URL drop out, as flatMap flattens the empty array away.
   */
  protected readonly urls = computed(() => this.photos()?.flatMap(({ org_img }) => org_img ?? []));
  protected readonly coverUrl = computed(() => {
    const photos = this.photos() ?? [];
    // Without a photo marked 1 the first one serves as cover.
    return (photos.find(({ coverImage }) => coverImage === 1) ?? photos[0])?.org_img;
  });
}
