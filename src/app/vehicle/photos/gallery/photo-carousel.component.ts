/*
 * Shows a gallery's thumbnails as buttons, with optional checkboxes, and reports clicks and ticks
 * to the parent without keeping either itself. The pictures drawn come from shown, a copy of
 * photos whose thumbnail addresses may be altered to get past the browser's cache. Both lists must
 * keep the same order and length, because the template and the emitted index go from one to the
 * other by position.
 */
import { Component, OnInit, inject, input, linkedSignal, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { cssUrl } from '@app/core/platform/image-url';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Photo } from '@app/vehicle/record/model/photo';
import { merge } from 'rxjs';
import { InventoryPhotoGalleryService } from './inventory-photo-gallery.service';
import { PhotoUtils } from './photo-utils';

/** The small pictures of a gallery. */
@Component({
  selector: 'photo-carousel',
  imports: [BrontIconComponent, GridCheckboxComponent, TranslatePipe],
  template: `
    @for (photo of shown(); track photo.imageid ?? $index; let index = $index) {
      <div class="tile" [class.selected]="photos()[index] === selectedPhoto()">
        <button
          type="button"
          [style.background-image]="cssUrl(photo.thum_img)"
          [attr.aria-label]="('photo' | translate) + ' ' + (index + 1)"
          [attr.aria-current]="photos()[index] === selectedPhoto() || null"
          (click)="photoIndexSelected.emit(index)"
        >
          @if (photo.coverImage) {
            <bront-icon class="cover" name="bookmark" [fontSizePx]="20" />
          }
        </button>
        @if (hasCheckablePhotos()) {
          <grid-checkbox
            aria-label="photoCarousel.check"
            [isChecked]="checkedPhotos()['' + photo.imageid] ?? false"
            (onChange)="check(photo, $event)"
          />
        }
      </div>
    }
  `,
  styleUrl: './photo-carousel.component.scss',
})
export class PhotoCarouselComponent extends BaseComponent implements OnInit {
  readonly photos = input([], { transform: or<readonly Photo[]>([]) });
  /**
   * Compared by identity with the entries of photos, not of shown, whose entries may be copies. An
   * equal but separate object would leave no tile marked.
   */
  readonly selectedPhoto = input<Photo | null>(null);
  readonly useCacheBuster = input(true, { transform: flagOr(true) });
  readonly hasCheckablePhotos = input(false, { transform: flag });
  /** By the photo's id. */
  readonly checkedPhotos = input({}, { transform: or<Record<string, boolean>>({}) });

  readonly photoIndexSelected = output<number>();
  readonly checkedItemsChanged = output<Record<string, boolean>>();

  /**
   * Listens to both photo services, so the carousel need not know which one keeps its photos.
   */
  private readonly cacheClearTrigger$ = merge(
    inject(PhotoService).cacheClearTrigger$,
    inject(InventoryPhotoGalleryService).cacheClearTrigger$,
  );
  /** What has been loaded anew once keeps its address. */
  protected readonly shown = linkedSignal<readonly Photo[], Photo[]>({
    source: this.photos,
    // Compares the incoming address with the earlier input, since the shown one may have been
    // altered. If photo 7 arrives again with the same thum_img, even at another position, it keeps
    // its shown address and need not load again; a new thum_img gets a fresh one.
    computation: (photos, previous) => {
      if (!this.useCacheBuster()) return [...photos];
      return photos.map((photo) => {
        // Gives -1 for a photo that was not there before. Both lookups by that index are then
        // undefined, which leads to the cache-busting branch.
        const before =
          previous?.source.findIndex((one) => sameId(one.imageid, photo.imageid)) ?? -1;
        const isSamePicture = previous?.source[before]?.thum_img === photo.thum_img;
        const thum_img = isSamePicture ? previous?.value[before]?.thum_img : null;
        return thum_img ? { ...photo, thum_img } : PhotoUtils.cacheBustThumbnail(photo);
      });
    },
  });
  protected readonly cssUrl = cssUrl;

  ngOnInit(): void {
    // Read once here, so switching the input on later does not start the subscription.
    if (!this.useCacheBuster()) return;
    this.takeUntilDestroyed(this.cacheClearTrigger$).subscribe((imageid) =>
      this.shown.update((photos) => PhotoUtils.cacheBustThumbnailById(imageid, photos)),
    );
  }

  /**
   * Emits a whole new record and leaves the input untouched. The parent has to pass it back in, or
   * the next tick would build on the old record and lose this one.
   */
  protected check(photo: Photo, isChecked: boolean): void {
    this.checkedItemsChanged.emit({
      ...this.checkedPhotos(),
      [String(photo.imageid)]: isChecked,
    });
  }
}
