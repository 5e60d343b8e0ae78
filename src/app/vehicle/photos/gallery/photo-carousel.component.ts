import { Component, OnInit, inject, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { cssUrl } from '@app/core/utils/urls';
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
    @for (photo of photos(); track photo; let index = $index) {
      <div class="tile" [class.selected]="photo === selectedPhoto()">
        <button
          type="button"
          [style.background-image]="cssUrl(photo.thum_img)"
          [attr.aria-label]="('photo' | translate) + ' ' + (index + 1)"
          [attr.aria-current]="photo === selectedPhoto() || null"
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
  readonly selectedPhoto = input<Photo | null>(null);
  readonly useCacheBuster = input(true, { transform: flagOr(true) });
  readonly hasCheckablePhotos = input(false, { transform: flag });
  /** By the photo's id. Changed in place. */
  readonly checkedPhotos = input({}, { transform: or<Record<string, boolean>>({}) });

  readonly photoIndexSelected = output<number>();
  readonly checkedItemsChanged = output<Record<string, boolean>>();

  private readonly cacheClearTrigger$ = merge(
    inject(PhotoService).cacheClearTrigger$,
    inject(InventoryPhotoGalleryService).cacheClearTrigger$,
  );
  protected readonly cssUrl = cssUrl;

  ngOnInit(): void {
    if (!this.useCacheBuster()) return;
    PhotoUtils.cacheBustThumbnails(this.photos());
    this.takeUntilDestroyed(this.cacheClearTrigger$).subscribe((imageid) =>
      this.reloadPicture(imageid),
    );
  }

  protected check(photo: Photo, isChecked: boolean): void {
    const checked = this.checkedPhotos();
    checked[String(photo.imageid)] = isChecked;
    this.checkedItemsChanged.emit(checked);
  }

  private reloadPicture(imageid: Photo['imageid']): void {
    const selected = this.selectedPhoto();
    PhotoUtils.cacheBustThumbnailById(imageid, this.photos());
    // It may be the same photo as read before.
    if (selected && !this.photos().includes(selected) && sameId(selected.imageid, imageid)) {
      PhotoUtils.cacheBustThumbnail(selected);
    }
    this.redraw();
  }
}
