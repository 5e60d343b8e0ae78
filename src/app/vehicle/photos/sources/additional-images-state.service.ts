/*
 * Merges photos from inventory, auction and market into one list and keeps track of which are
 * ticked or shown large. `init` subscribes to the three sources; a fetch only starts the inventory
 * and market requests, and their answers come back through that subscription. The list is
 * published once both have loaded and emptied when either starts again. The service also registers
 * with the appraisal's participants, so that resets and VIN changes reach it.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isValidVin } from '@app/core/platform/vin';
import { UserScope } from '@app/core/state/user-scope';
import { ImageType } from '@app/vehicle/record/model/image-type';
import { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalParticipants } from '@app/vehicle/record/store/appraisal-participants';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { combineLatest } from 'rxjs';
import { AppraisalInventoryImagesStateService } from './appraisal-inventory-images-state.service';
import { MarketcheckImagesService } from './marketcheck-images.service';
import { AUCTION_VEHICLE_PHOTOS } from './outside-photos';

export interface AdditionalImagesState {
  /** Of the inventory first, then of the auction, then of the market. */
  allAdditionalPhotos: Photo[];
  /**
   * True once inventory and market have both answered, even if one of them failed.
   */
  hasLoaded: boolean;
  /** Some of them couldn't be asked for. */
  hasFailed: boolean;
  /** Ticked for import. */
  selectedImagesUrls: ReadonlySet<string>;
  /** Shown large in the gallery. */
  selectedAdditionalImageUrl: string | null;
}

/**
 * A function, so each reset gets a Set of its own.
 */
const createState = (): AdditionalImagesState => ({
  allAdditionalPhotos: [],
  hasLoaded: false,
  hasFailed: false,
  selectedImagesUrls: new Set(),
  selectedAdditionalImageUrl: null,
});

/** Photos of the open appraisal's vehicle that others have taken. */
@Injectable({ providedIn: 'root' })
export class AdditionalImagesStateService extends BaseStore<AdditionalImagesState> {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly participants = inject(AppraisalParticipants);
  private readonly inventoryImages = inject(AppraisalInventoryImagesStateService);
  private readonly marketImages = inject(MarketcheckImagesService);
  private readonly auctionVehicle$ = inject(AUCTION_VEHICLE_PHOTOS);

  constructor() {
    super(createState());
    // Ticks and photos must not outlast the user's session.
    inject(UserScope).onEnd(() => this.reset());
  }

  override init(): void {
    // A second call would subscribe and register again.
    if (this.didInit) return;
    // Emits only after each source has emitted once, and then on every change of any of them.
    const sources$ = combineLatest([
      this.inventoryImages.state$,
      this.auctionVehicle$,
      this.marketImages.state$,
    ]);
    this.takeUntilDestroyed(sources$).subscribe(([inventory, auction, market]) => {
      if (!inventory.hasLoaded || !market.hasLoaded) {
        // Another vehicle's images are on their way.
        if (this.state.hasLoaded) this.setState({ hasLoaded: false, allAdditionalPhotos: [] });
        return;
      }
      // The auction source follows its own vehicle, so its photos count only if the VINs match.
      // Two inventory photos, one auction and one market photo make four on a match, otherwise
      // three.
      const isSameVehicle = auction.record?.vin === this.appraisalStore.getAppraisal().vin;
      this.setState({
        hasLoaded: true,
        hasFailed: inventory.hasFailed || market.hasFailed,
        allAdditionalPhotos: [
          ...photosOf(inventory.imagesUrls, ImageType.INVENTORY),
          ...photosOf(isSameVehicle ? auction.imageUrls : [], ImageType.AUCTION),
          ...photosOf(market.images, ImageType.RETAIL),
        ],
      });
    });
    super.init();
    this.participants.register('additionalImages', {
      // The sources go first, as their changes run through the subscription above. That only
      // empties the photos, so the last reset is needed to drop the ticks and the large image.
      reset: () => {
        this.inventoryImages.reset();
        this.marketImages.reset();
        this.reset();
      },
      resetForAppraisalChange: ({ vin }) => this.fetchImagesIfValidVin(vin),
      vinSet: (vin) => this.fetchImagesIfValidVin(vin),
    });
  }

  /**
   * A missing or half-typed VIN, such as '1HG', starts no request and leaves the state as it is.
   */
  fetchImagesIfValidVin(vin: string | null | undefined): void {
    if (!vin || !isValidVin(vin)) return;
    this.marketImages.fetchImages(vin);
    this.inventoryImages.fetchImages(vin);
  }

  /**
   * Asks both sources again, including one that had succeeded.
   */
  tryAgain(): void {
    this.fetchImagesIfValidVin(this.appraisalStore.getAppraisal().vin);
  }

  /**
   * Ticking also closes the large view. The Set is copied because the state's own is read-only and
   * may be in use elsewhere; ticking a URL twice keeps one entry.
   */
  selectImage(url: string): void {
    this.setState({
      selectedImagesUrls: new Set(this.state.selectedImagesUrls).add(url),
      selectedAdditionalImageUrl: null,
    });
  }

  /**
   * Leaves the large view open, unlike `selectImage`. A URL that isn't ticked changes nothing in
   * the selection.
   */
  unselectImage(url: string): void {
    const others = [...this.state.selectedImagesUrls].filter((one) => one !== url);
    this.setState({ selectedImagesUrls: new Set(others) });
  }

  toggleImage(url: string): void {
    if (this.state.selectedImagesUrls.has(url)) this.unselectImage(url);
    else this.selectImage(url);
  }

  clearSelectedImages(): void {
    this.setState({ selectedImagesUrls: new Set() });
  }

  setSelectedAdditionalImageUrl(selectedAdditionalImageUrl: string | null): void {
    // Setting the same URL again causes no update.
    if (selectedAdditionalImageUrl !== this.state.selectedAdditionalImageUrl) {
      this.setState({ selectedAdditionalImageUrl });
    }
  }

  unselectAdditionalImage(): void {
    this.setSelectedAdditionalImageUrl(null);
  }

  /**
   * Replaces both sizes, since `photosOf` gives them the same URL. Every photo with that URL is
   * changed, and the others keep their objects.
   */
  urlFailedToLoad(url: string, replacement: string): void {
    this.setState({
      allAdditionalPhotos: this.state.allAdditionalPhotos.map((photo) =>
        photo.org_img === url ? { ...photo, org_img: replacement, thum_img: replacement } : photo,
      ),
    });
  }

  reset(): void {
    this.setState(createState());
  }
}

/**
 * The sources supply one URL per photo, which serves as full picture and thumbnail alike. As a
 * constant below the class it can be used only once the module has loaded, which holds because it
 * is called from the subscription.
 */
const photosOf = (urls: readonly string[], imageType: ImageType): Photo[] =>
  urls.map((url) => Photo.create({ imageType, org_img: url, thum_img: url }));
