/*
 * Chooses between a picture and a tile, both of which lead to the gallery. The appraisal's own
 * cover goes first, then the auction's photo; with neither, or when the picture fails to load, the
 * tile takes over. What the tile says, and whether it can be clicked, depends on the right to edit
 * and on there being additional photos.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { AdditionalImagesStateService } from '@app/vehicle/photos/sources/additional-images-state.service';
import { AuctionAppraisalStateService } from '@app/vehicle/record/store/auction-appraisal-state.service';
import { getCoverImage } from '@app/vehicle/record/model/rules/readers';

/** The cover photo, or the invitation to take one. Leads to the gallery. */
@Component({
  selector: 'appraisal-thumbnail',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (cover(); as address) {
      <button type="button" (click)="goToGallery()">
        <img
          [src]="address"
          [alt]="'appraisalHeader.openGallery' | translate"
          (error)="coverImageLoadFailed()"
        />
      </button>
    } @else {
      <button
        type="button"
        class="tile"
        [class.disabled]="isEmpty()"
        [disabled]="isEmpty()"
        (click)="goToGallery()"
      >
        <bront-icon [name]="readOnly() ? 'photo_camera' : 'add_a_photo'" [fontSizePx]="24" />
        <span>{{ invitation() | translate }}</span>
      </button>
    }
    @if (hasAdditionalPhotos()) {
      <span class="history-mark" aria-hidden="true">H</span>
    }
  `,
  styleUrl: './appraisal-thumbnail.component.scss',
})
export class AppraisalThumbnailComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly navService = inject(NavService);
  private readonly page = inject(AppraisalPageState);

  /**
   * Undefined until the auction's stream has emitted, which the fallback below treats like having
   * no photo.
   */
  private readonly auctionPhoto = toSignal(inject(AuctionAppraisalStateService).coverImage$);
  private readonly coverImage = computed(
    () => getCoverImage(this.page.appraisal()) || this.auctionPhoto() || null,
  );
  /** A picture that doesn't load gives way to the tile. */
  protected readonly cover = linkedSignal(() => this.coverImage());

  /** Others have taken photos of the vehicle, too. */
  protected readonly hasAdditionalPhotos = inject(AdditionalImagesStateService).selectSignal(
    ({ allAdditionalPhotos }) => allAdditionalPhotos.length > 0,
  );
  /**
   * Someone who may edit can still add photos, so the tile is dead just for a reader with nothing
   * to browse.
   */
  protected readonly isEmpty = computed(() => this.readOnly() && !this.hasAdditionalPhotos());
  protected readonly invitation = computed(() => {
    // Has to come first: an empty gallery is also read-only and would otherwise be announced as
    // one to browse.
    if (this.isEmpty()) return 'noPhotosFound';
    if (this.readOnly()) return 'browsePhotos';
    return this.hasAdditionalPhotos() ? 'addBrowsePhotos' : 'addPhotos';
  });

  protected coverImageLoadFailed(): void {
    this.cover.set(null);
  }

  protected goToGallery(): void {
    void this.navService.goToGallery();
  }
}
