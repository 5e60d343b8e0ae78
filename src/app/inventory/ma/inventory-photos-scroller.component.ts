import { Component, computed, inject, input } from '@angular/core';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { PhotoGalleryScrollerComponent } from '@app/vehicle/photos/strip/photo-gallery-scroller.component';

/** The photos that the dealership took of its vehicle, in a row. */
@Component({
  selector: 'inventory-photos-scroller',
  imports: [PhotoGalleryScrollerComponent],
  template: `
    @if (urls().length) {
      <photo-gallery-scroller
        backgroundColor="#ffffff"
        [all_photo_urls]="urls()"
        [cover_photo_url]="coverUrl()"
        [showCollapser]="false"
      />
    }
  `,
})
export class InventoryPhotosScrollerComponent {
  /** Accepted for callers that name the vehicle; the photos are those of the open one. */
  readonly vin = input<string | null>();

  private readonly photos = inject(InventoryItemService).selectSignal(
    ({ invItem }) => invItem?.inventory_images ?? [],
  );
  protected readonly urls = computed(() => this.photos().flatMap(({ org_img }) => org_img ?? []));
  protected readonly coverUrl = computed(
    () =>
      (this.photos().find(({ coverImage }) => coverImage === 1) ?? this.photos()[0])?.org_img ??
      null,
  );
}
