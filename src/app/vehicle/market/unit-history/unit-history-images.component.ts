/*
 * Gathers what one listing offers from two independent requests: the photos by the VIN of the open
 * appraisal, and the listing itself by the id passed in. The photos feed the gallery, the copying
 * into the appraisal and the check whether they are there already; seller comments and contact
 * details are computed from the listing. Either part can arrive first, as each has its own signal
 * that starts at null.
 */
import { Component, OnInit, computed, inject, input, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { NavService } from '@app/core/navigation/nav.service';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { parseJson } from '@app/core/utils/records';
import { IconObservableButtonComponent } from '@app/ui/buttons/icon-observable-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { PhotoGalleryOptions } from '@app/vehicle/photos/gallery/photo-gallery-options';
import { PhotoGalleryComponent } from '@app/vehicle/photos/gallery/photo-gallery.component';
import { AppraisalImageUploadService } from '@app/vehicle/photos/sources/appraisal-image-upload.service';
import { ImageType } from '@app/vehicle/record/model/image-type';
import { photosOfType } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { from } from 'rxjs';
import { MarketCheckService } from '../store/market-check.service';
import type { MarketCheckListing } from '../store/market-listing';
import { toPhotos } from './listing-photos';

/**
 * One key for every listing, so the choice made for one vehicle also holds for the next.
 */
const EXPANDED_KEY = 'local-market-toggle-expanded';

/** Whom to ask about a vehicle on the market, what they say of it, and its photos. */
@Component({
  selector: 'unit-history-images',
  imports: [
    BrontIconComponent,
    IconObservableButtonComponent,
    PhotoGalleryComponent,
    TranslatePipe,
  ],
  templateUrl: './unit-history-images.component.html',
  styleUrl: './unit-history-images.component.scss',
  host: { '[class.no-images]': 'photos()?.length === 0' },
})
export class UnitHistoryImagesComponent extends BaseComponent implements OnInit {
  readonly listingId = input.required<string>();

  private readonly market = inject(MarketCheckService);
  private readonly navService = inject(NavService);
  private readonly upload = inject(AppraisalImageUploadService);
  private readonly appraisalStore = inject(AppraisalStore);

  /** Null until they are known. */
  protected readonly photos = signal<ReturnType<typeof toPhotos> | null>(null);
  private readonly listing = signal<MarketCheckListing | null>(null);
  protected readonly comments = computed(() => this.listing()?.extra?.seller_comments);
  /**
   * Leaves out what is empty: a dealer with a name and a phone but no website gives two entries,
   * and no dealer or no listing yet gives none.
   */
  protected readonly contact = computed(() => {
    const { name, website, phone } = this.listing()?.dealer ?? {};
    return [name, website, phone].filter(Boolean);
  });
  /**
   * Compared strictly, so the comments start expanded only if the stored value parses to exactly
   * true.
   */
  protected readonly isExpanded = signal(parseJson(localStorage.getItem(EXPANDED_KEY)) === true);
  protected readonly isReadOnly = inject(AppraisalReadOnlyService).isReadOnly;
  /** Those that are there already would come once more. */
  protected readonly areCopied = this.appraisalStore.selectSignal(
    ({ appraisal }) =>
      photosOfType(appraisal?.vehicle_images, ImageType.LOCAL_MARKET).length >=
      (this.photos()?.length ?? 0),
  );
  protected readonly options = PhotoGalleryOptions.create({
    extraImagesAvailable: false,
    fullScreenSelectEnabled: false,
    hasBackButton: true,
    mainImageHidden: true,
    navHidden: true,
    readOnly: true,
    tagsHidden: true,
  });

  /**
   * Not in the constructor, because the required input listingId has no value there and reading it
   * would throw. VIN and id are read once here, so a later change of the input does not load
   * another listing.
   */
  ngOnInit(): void {
    const { vin } = this.appraisalStore.getAppraisal();
    this.takeUntilDestroyed(this.market.getPhotos(vin)).subscribe({
      // An empty list puts the class no-images on the host; null does not. A failed request leaves
      // null, which areCopied counts as zero photos, as it does before the answer.
      next: ({ media }) => this.photos.set(toPhotos(media.photo_links)),
      error: logError,
    });
    this.takeUntilDestroyed(from(this.market.getListingOfAnySeller(this.listingId()))).subscribe(
      (listing) => this.listing.set(listing),
    );
  }

  protected toggleComments(): void {
    // Update first, then store: the next line reads the signal again and must find the new state.
    this.isExpanded.update((isExpanded) => !isExpanded);
    localStorage.setItem(EXPANDED_KEY, JSON.stringify(this.isExpanded()));
  }

  /**
   * An arrow function held in a field, so it keeps its this when it is handed on as a value.
   * Photos without an org_img drop out: 'a', null, 'b' gives two addresses. The copies get the
   * type LOCAL_MARKET, the one that areCopied counts.
   */
  protected readonly copyPhotos = () => {
    const urls = (this.photos() ?? []).flatMap(({ org_img }) => org_img ?? []);
    return from(this.upload.copyImagesToAppraisal(urls, true, ImageType.LOCAL_MARKET));
  };

  protected openPhoto(index: number): void {
    void this.navService.goToUnitHistoryImages(this.listingId(), index);
  }
}
