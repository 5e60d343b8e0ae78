/*
 * Sorts the shared state's additional photos into groups of addresses by image type and copies
 * them into the appraisal, either a whole group or the ticked ones. Both ways go through `copy`,
 * which locks by key, so a second import under the same key is refused while one under another key
 * may run beside it. The ticks live in the shared state service and not here, so this class has to
 * clear them itself, after an import and when it is destroyed.
 */
import { Component, OnDestroy, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { ProgressService } from '@app/core/state/progress';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { BelowChatIconDirective } from '@app/ui/choices/below-chat-icon.directive';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { ProgressLineComponent } from '@app/ui/display/progress-line.component';
import { flag } from '@app/ui/input-transforms';
import { AdditionalImagesStateService } from '@app/vehicle/photos/sources/additional-images-state.service';
import { AppraisalImageUploadService } from '@app/vehicle/photos/sources/appraisal-image-upload.service';
import { ImageType } from '@app/vehicle/record/model/image-type';
import { photosOfType } from '@app/vehicle/record/model/photo';
import { difference } from 'lodash-es';
import { AdditionalImagesSectionComponent } from './additional-images-section.component';
import { isPlaceholder } from './placeholder';

/** Lets the copied photos appear before the next import can begin. */
const PAUSE_AFTER_IMPORT = 500;

/**
 * `type` picks the photos to show, while `source` is carried along in the section. The two differ
 * for retail: photos of type RETAIL go with the source LOCAL_MARKET.
 */
const HISTORICAL_SECTIONS = [
  { title: 'auctionImages', type: ImageType.AUCTION, source: ImageType.AUCTION },
  { title: 'retailImages', type: ImageType.RETAIL, source: ImageType.LOCAL_MARKET },
] as const;

/** Photos of the vehicle from elsewhere, to look at and to take over. */
@Component({
  selector: 'additional-images',
  imports: [
    AdditionalImagesSectionComponent,
    BelowChatIconDirective,
    ListStateComponent,
    PillButtonComponent,
    ProgressLineComponent,
    TranslatePipe,
  ],
  templateUrl: './additional-images.component.html',
  styleUrl: './additional-images.component.scss',
})
export class AdditionalImagesComponent implements OnDestroy {
  readonly readOnly = input(false, { transform: flag });

  protected readonly images = inject(AdditionalImagesStateService);
  private readonly uploads = inject(AppraisalImageUploadService);
  private readonly progress = inject(ProgressService);
  private readonly user = toSignal(inject(VexaService).user$);

  /**
   * The ticked addresses are spread into an array of their own, so an import works on the list as
   * it was when it began.
   */
  protected readonly state = this.images.selectSignal((state) => ({
    photos: state.allAdditionalPhotos,
    hasLoaded: state.hasLoaded,
    hasFailed: state.hasFailed,
    checkedUrls: [...state.selectedImagesUrls],
  }));
  /**
   * False until the user has arrived, since `toSignal` gives undefined before the first emission.
   */
  protected readonly importEnabled = computed(
    () => !!this.user()?.profile.dealer.enable_import_retail_images_to_appraisal,
  );
  /** By image type; `selection` stands for the ticked images. */
  protected readonly running = signal<Readonly<Record<string, boolean>>>({});

  protected readonly inventoryUrls = computed(() => this.urlsOf(ImageType.INVENTORY));
  /**
   * A section without addresses is dropped, so its title doesn't stand above nothing.
   */
  protected readonly historicalSections = computed(() =>
    HISTORICAL_SECTIONS.map((section) => ({ ...section, urls: this.urlsOf(section.type) })).filter(
      ({ urls }) => urls.length > 0,
    ),
  );
  protected readonly ImageType = ImageType;

  /**
   * No provider is declared here, so the state service outlives the component and would otherwise
   * bring old ticks back with the next visit.
   */
  ngOnDestroy(): void {
    this.images.clearSelectedImages();
    this.images.unselectAdditionalImage();
  }

  /**
   * The ticks go at once, without waiting for the copy. That doesn't disturb it, because the
   * addresses came in as an argument.
   */
  protected importSet(key: string, urls: string[], source: ImageType): void {
    void this.copy(key, urls, source);
    this.images.clearSelectedImages();
  }

  protected async importChecked(): Promise<void> {
    if (this.running()['selection']) return;
    const urls = this.state().checkedUrls;
    // With a, b and c ticked and c answered as left over, a and b lose their ticks and c keeps its
    // own.
    const left = await this.copy('selection', urls);
    // What wasn't copied stays ticked, and so does what has been ticked since.
    for (const url of difference(urls, left)) this.images.unselectImage(url);
  }

  protected clearChecked(): void {
    this.images.clearSelectedImages();
  }

  /** Answers which ones weren't copied. */
  private async copy(key: string, urls: string[], source?: ImageType): Promise<string[]> {
    if (this.running()[key]) return urls;
    this.setRunning(key, true);
    this.progress.start();
    // A placeholder stands for a missing picture, so there is nothing to copy.
    const pictures = urls.filter((url) => !isPlaceholder(url));
    const left = await this.uploads.copyImagesToAppraisal(pictures, false, source);
    this.progress.complete();
    await new Promise((resolve) => setTimeout(resolve, PAUSE_AFTER_IMPORT));
    // The key is released after the pause, not when the progress ends, so the lock holds for
    // another half second.
    this.setRunning(key, false);
    return left;
  }

  private setRunning(key: string, isRunning: boolean): void {
    // Makes a new object each time: a signal compares by identity and wouldn't report a change
    // made inside the old one.
    this.running.update((running) => ({ ...running, [key]: isRunning }));
  }

  private urlsOf(type: ImageType): string[] {
    // A photo without `org_img` adds nothing to the list.
    return photosOfType(this.state().photos, type).flatMap(({ org_img }) => org_img ?? []);
  }
}
