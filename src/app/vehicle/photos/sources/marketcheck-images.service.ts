/*
 * Loads the market photos of one VIN and keeps them with the flags of that loading. Each VIN is
 * answered once: a repeated fetch is skipped while loading and after an answer, and goes out again
 * only after an outage or a reset. The VIN enters the state before the request, because whileSame
 * reads it from there.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isOutage, logError } from '@app/core/session/http/errors';
import { UserScope } from '@app/core/state/user-scope';
import { TranslationService } from '@app/core/translation/translation.service';
import { whileSame } from '@app/core/utils/still';
import { MARKET_PHOTOS } from './outside-photos';

export interface MarketcheckImagesState {
  images: string[];
  imageCount: number;
  /**
   * Set along with the images; null while loading and after an error.
   */
  loaderText: string | null;
  hasLoaded: boolean;
  vin: string | null;
  isLoading: boolean;
  hasFailed: boolean;
}

const createState = (): MarketcheckImagesState => ({
  images: [],
  imageCount: 0,
  loaderText: null,
  hasLoaded: false,
  vin: null,
  isLoading: false,
  hasFailed: false,
});

/** The photos with which the vehicle of the open appraisal was on the market. */
@Injectable({ providedIn: 'root' })
export class MarketcheckImagesService extends BaseStore<MarketcheckImagesState> {
  private readonly getPhotos = inject(MARKET_PHOTOS);
  private readonly translation = inject(TranslationService);

  constructor() {
    super(createState());
    inject(UserScope).onEnd(() => this.reset());
  }

  get images(): string[] {
    return this.state.images;
  }

  fetchImages(vin: string): void {
    const isSameVin = vin === this.state.vin;
    if (isSameVin && this.state.isLoading) return;
    // An error that is no outage leaves hasFailed false, so it counts as an answer and isn't tried
    // again for this VIN.
    if (isSameVin && this.state.hasLoaded && !this.state.hasFailed) {
      this.setState({});
      return;
    }
    // Starts from nothing even for the same VIN, which clears the flags of an earlier outage.
    this.setState({ ...createState(), vin, isLoading: true });
    this.getPhotos(vin)
      .pipe(whileSame(() => this.state.vin))
      .subscribe({
        next: ({ media: { photo_links: images } }) =>
          this.setState({
            images,
            imageCount: images.length,
            loaderText: this.translation.translate('checkingForValidImages'),
            hasLoaded: true,
            isLoading: false,
          }),
        error: (error: unknown) => {
          logError(error);
          // The images needn't be cleared, as the fetch began with an empty list.
          this.setState({ hasLoaded: true, isLoading: false, hasFailed: isOutage(error) });
        },
      });
  }

  reset(): void {
    this.setState(createState());
  }
}
