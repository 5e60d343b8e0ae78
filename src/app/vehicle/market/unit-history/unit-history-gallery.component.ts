/*
 * Shows the photos of the listing named in the route, opened at the photo the route gives by
 * index. Both parameters are read once from the route snapshot; the listing is then requested in
 * the constructor, and the gallery is not rendered until it has answered.
 */
import { Component, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { PhotoGalleryOptions } from '@app/vehicle/photos/gallery/photo-gallery-options';
import { PhotoGalleryComponent } from '@app/vehicle/photos/gallery/photo-gallery.component';
import { from } from 'rxjs';
import { MarketCheckService } from '../store/market-check.service';
import { toPhotos } from './listing-photos';

/** The photos of one listing, large. */
@Component({
  selector: 'unit-history-gallery',
  imports: [PhotoGalleryComponent],
  template: `
    @if (photos(); as photos) {
      <photo-gallery
        [photos]="photos"
        [selectedIndex]="index"
        [options]="options"
        [useCacheBuster]="false"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--color-white);
    }
  `,
})
export class UnitHistoryGalleryComponent extends BasePageComponent {
  /**
   * Has to stand above index, which reads it while the fields are being initialised in order.
   */
  private readonly params = this.route.snapshot.params;

  /**
   * A missing or non-numeric index gives NaN and so falls back to 0, the first photo; '3' gives 3.
   */
  protected readonly index = Number.parseInt(this.params['index'], 10) || 0;
  protected readonly photos = signal<ReturnType<typeof toPhotos> | null>(null);
  protected readonly options = PhotoGalleryOptions.create({
    extraImagesAvailable: false,
    hasBackButton: true,
    readOnly: true,
    tagsHidden: true,
  });

  constructor() {
    super(ComponentName.UnitHistoryComponent);
    const listing$ = from(
      inject(MarketCheckService).getListingOfAnySeller(this.params['listingId']),
    );
    // A listing without media gives an empty list, not null, so the gallery is rendered even then.
    this.takeUntilDestroyed(listing$).subscribe((listing) =>
      this.photos.set(toPhotos(listing?.media?.photo_links)),
    );
  }
}
