/*
 * Holds one vehicle's inventory images together with how far their loading has come. A fetch first
 * writes its VIN into the state, and whileSame watches that VIN while the answer is under way.
 * Success and failure both end in the same method, which sets the list and the flags in one step.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isOutage, logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { whileSame } from '@app/core/utils/still';
import { InventoryPhotoGalleryService } from '../gallery/inventory-photo-gallery.service';

export interface AppraisalInventoryImagesState {
  /** Whose images these are: those of another vehicle never show. */
  vin: string | null;
  imagesUrls: string[];
  hasLoaded: boolean;
  isLoading: boolean;
  /**
   * True after an outage alone; any other error looks like a vehicle without images.
   */
  hasFailed: boolean;
}

const createState = (): AppraisalInventoryImagesState => ({
  vin: null,
  imagesUrls: [],
  hasLoaded: false,
  isLoading: false,
  hasFailed: false,
});

/** The images of the dealership's own vehicle with the VIN of the open appraisal. */
@Injectable({ providedIn: 'root' })
export class AppraisalInventoryImagesStateService extends BaseStore<AppraisalInventoryImagesState> {
  private readonly inventoryPhotos = inject(InventoryPhotoGalleryService);

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => this.reset());
  }

  fetchImages(vin: string): void {
    const isSameVin = vin === this.state.vin;
    if (isSameVin && this.state.isLoading) return;
    // Spreading false adds nothing, so a second fetch for the same VIN keeps the old images until
    // the answer comes, while another VIN starts from an empty state.
    this.setState({ ...(!isSameVin && createState()), vin, isLoading: true });
    this.inventoryPhotos
      .getPhotosForAppraisalByVin(vin)
      .pipe(whileSame(() => this.state.vin))
      .subscribe({
        next: (imagesUrls) => this.finish(imagesUrls),
        error: (error: unknown) => {
          logError(error);
          // The list is emptied here, even if an earlier fetch for this VIN had filled it.
          this.finish([], isOutage(error));
        },
      });
  }

  setImagesUrls(imagesUrls: string[]): void {
    this.setState({ imagesUrls });
  }

  reset(): void {
    // This sets the VIN to null too, so a request still under way no longer finds its own.
    this.setState(createState());
  }

  private finish(imagesUrls: string[], hasFailed = false): void {
    this.setState({ imagesUrls, hasFailed, hasLoaded: true, isLoading: false });
  }
}
