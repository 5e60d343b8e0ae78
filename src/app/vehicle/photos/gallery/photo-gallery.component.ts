/*
 * Keeps a working copy of a vehicle's photos and the selection in it. Deletions and new covers
 * show at once and are undone if the back end refuses; uploads join the list when they are stored.
 * The parent hears of these through outputs, and a new `photos` array from it replaces the copy.
 * Requests may outlast the vehicle shown and even the gallery, so their handlers compare the owner
 * id they began with. Photos that come too late go to the appraisal store, and uploads that failed
 * wait in `PhotosInHandService` to be sent again.
 */
import {
  Component,
  ElementRef,
  OnDestroy,
  OnInit,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { countSensitiveTranslatable } from '@app/core/common/count-text';
import { environment } from '@app/core/platform/environment';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { logError } from '@app/core/session/http/errors';
import { UNANSWERED, textOfError } from '@app/core/session/http/outcome';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { DialogFrameDirective } from '@app/ui/dialogs/dialog-frame.directive';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag, flagOr, or } from '@app/ui/input-transforms';
import { FileUploaderComponent, type UploadReady } from '@app/ui/inputs/file-uploader.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { AppraisalSubpageNavComponent } from '@app/vehicle/frame/subpage-nav.component';
import { ImageType } from '@app/vehicle/record/model/image-type';
import { sameId } from '@app/vehicle/record/model/loose';
import { RECORD_CLOSED } from '@app/vehicle/record/api/appraisal.api';
import { PhotosInHandService } from '@app/vehicle/record/api/photos-in-hand.service';
import type { OwnerId } from '@app/vehicle/record/api/photos-on-their-way';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { getCoverImage } from '@app/vehicle/record/model/rules/readers';
import { noop, uniqBy, without } from 'lodash-es';
import { AdditionalImagesStateService } from '../sources/additional-images-state.service';
import { injectPhotoService } from './inject-photo-service';
import { PhotoCarouselComponent } from './photo-carousel.component';
import { PhotoEditorComponent } from './photo-editor.component';
import type { PhotoEvent } from './photo-event';
import { PhotoGalleryOptions } from './photo-gallery-options';
import { PhotoOwnerType } from './photo-owner-type';
import { PhotoUtils } from './photo-utils';

const REQUIRED_PHOTOS = 11;

/**
 * The photos of an appraisal or an inventory vehicle. The gallery tells the back end of each change;
 * the parent keeps the record that lists them.
 */
@Component({
  selector: 'photo-gallery',
  imports: [
    DialogFrameDirective,
    AppraisalSubpageNavComponent,
    BrontIconComponent,
    ExternalLinkDirective,
    FileUploaderComponent,
    ListStateComponent,
    LoaderComponent,
    PhotoCarouselComponent,
    PhotoEditorComponent,
    TextButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-gallery.component.html',
  styleUrl: './photo-gallery.component.scss',
  host: {
    '[class.full-screen]': 'fullscreenMode()',
    '(window:online)': 'uploadAgain()',
  },
})
export class PhotoGalleryComponent extends BaseComponent implements OnInit, OnDestroy {
  /** The appraisal's id, or the VIN of an inventory vehicle. */
  readonly uploadId = input<OwnerId>();
  readonly photos = input([], { transform: or<readonly Photo[]>([]) });
  readonly options = input<Partial<PhotoGalleryOptions> | null>();
  readonly selectedIndex = input(0, { transform: or(0) });
  readonly useCacheBuster = input(true, { transform: flagOr(true) });
  /** Lets the user step on to photos of the same vehicle from elsewhere. */
  readonly browseAdditionalImages = input(false, { transform: flag });
  readonly galleryType = input(PhotoOwnerType.APPRAISAL, {
    transform: or<PhotoOwnerType>(PhotoOwnerType.APPRAISAL),
  });
  readonly disabled = input(false, { transform: flag });
  readonly hasCheckablePhotos = input(false, { transform: flag });
  readonly checkedPhotos = input({}, { transform: or<Record<string, boolean>>({}) });

  readonly photoSelected = output<Photo | null>();
  readonly onThumbImageClicked = output<{ index: number; photo: Photo | null }>();
  readonly onMainImageClicked = output();
  readonly onPhotoUploaded = output<PhotoEvent>();
  readonly onPhotosUpdated = output<Photo[]>();
  readonly onPhotoDeleted = output<PhotoEvent>();
  readonly onPhotoRotated = output<PhotoEvent>();
  readonly onCoverPhotoChanged = output<PhotoEvent>();
  readonly checkedItemsChanged = output<Record<string, boolean>>();

  private readonly photoService = injectPhotoService(this.galleryType);
  private readonly additionalImages = inject(AdditionalImagesStateService);
  private readonly confirmService = inject(ConfirmService);
  private readonly inHand = inject(PhotosInHandService);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly notificationService = inject(NotificationService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly uploader = viewChild(FileUploaderComponent);

  protected readonly helpUrl = `${environment.website.help}appraisal-photos`;
  /**
   * Options that were left out get their defaults from `create`. Without any options this is null
   * and not a set of defaults.
   */
  protected readonly settings = computed(() => {
    const options = this.options();
    return options ? PhotoGalleryOptions.create(options) : null;
  });

  /**
   * Local changes last until the parent passes another array, which may happen while a request is
   * under way. Handlers therefore look at the list anew when the answer comes.
   */
  protected readonly carouselPhotos = linkedSignal(() => [...this.photos()]);
  private readonly elsewhere = this.additionalImages.selectSignal((state) => ({
    photos: state.allAdditionalPhotos,
    selectedUrl: state.selectedAdditionalImageUrl,
  }));
  /** Dealers send the same pictures to several places. */
  protected readonly additionalPhotos = computed(() =>
    this.browseAdditionalImages() ? uniqBy(this.elsewhere().photos, 'org_img') : [],
  );
  /**
   * Own photos first, then those from elsewhere. `position` and `step` count in this order.
   */
  private readonly allPhotos = computed(() => [
    ...this.carouselPhotos(),
    ...this.additionalPhotos(),
  ]);
  protected readonly isAdditionalSelected = computed(
    () => this.browseAdditionalImages() && !!this.elsewhere().selectedUrl,
  );
  private readonly cover = computed(
    () => this.carouselPhotos().find(({ coverImage }) => coverImage) ?? null,
  );
  /** A list that was read again has other objects for the same photos. */
  private readonly ownSelection = linkedSignal<Photo[], Photo | null>({
    source: this.carouselPhotos,
    computation: (photos, previous) => {
      // The first time `selectedIndex` decides. Later the selected photo is looked up in the new
      // list, by its id if need be: with 2 selected, a list of 2 and 3 keeps 2, while a list of 1
      // and 3 falls back to 1. An empty list that fills up gets its first photo selected.
      if (!previous) return photos[this.selectedIndex()] ?? null;
      const former = previous.value;
      const isFormer = (photo: Photo) => photo === former || sameId(photo.imageid, former?.imageid);
      return photos.find(isFormer) ?? photos[0] ?? null;
    },
  });
  protected readonly selectedPhoto = computed(() =>
    this.isAdditionalSelected()
      ? (this.additionalPhotos().find((photo) => photo.org_img === this.elsewhere().selectedUrl) ??
        null)
      : this.ownSelection(),
  );
  /**
   * -1 when nothing is selected, which turns off both buttons and makes `step` do nothing.
   */
  private readonly position = computed(() => {
    const photo = this.selectedPhoto();
    return photo ? this.allPhotos().indexOf(photo) : -1;
  });
  protected readonly previousButtonEnabled = computed(() => this.position() > 0);
  /**
   * The buttons end with the list: of three photos the one at position 2 has no next, although
   * `step` would go round to the first.
   */
  protected readonly nextButtonEnabled = computed(
    () => this.position() >= 0 && this.position() < this.allPhotos().length - 1,
  );
  /**
   * True up to 10 photos. Those from elsewhere don't count.
   */
  protected readonly lacksPhotos = computed(() => this.carouselPhotos().length < REQUIRED_PHOTOS);

  protected readonly uploadingCount = signal(0);
  /**
   * A single upload without an answer decides the text for all of them. With nothing failed the
   * result is 0, which shows no note.
   */
  protected readonly notUploaded = computed(() => {
    const failed = this.inHand.failedOf(this.uploadId());
    if (failed.some(({ failure }) => failure === UNANSWERED)) return UNANSWERED;
    const { length } = failed;
    return length && countSensitiveTranslatable('photoNotUploaded', 'photosNotUploaded', length);
  });
  protected readonly processing = signal<{ position: number; total: number } | null>(null);
  protected readonly fullscreenMode = signal(false);

  constructor() {
    super();
    // Emits untracked, so that signals read by the parent's handler don't start this effect again.
    effect(() => {
      const photo = this.selectedPhoto();
      untracked(() => this.photoSelected.emit(photo));
    });
    // A gallery without photos of its own opens the first one from elsewhere. Showing it makes
    // `isAdditionalSelected` true, and that keeps the effect from choosing again.
    effect(() => {
      const isEmpty = this.carouselPhotos().length === 0;
      const [first] = this.additionalPhotos();
      if (!isEmpty || !first || this.isAdditionalSelected()) return;
      untracked(() => this.showAdditional(first));
    });
  }

  ngOnInit(): void {
    // Read before the first change of the list, which would count as one.
    this.ownSelection();
  }

  /**
   * Both marks lie outside this component and would outlive it: the class on the parent element
   * and the address in the shared state. Uploads under way go on.
   */
  override ngOnDestroy(): void {
    this.markParent(false);
    this.showAdditional(null);
    super.ngOnDestroy();
  }

  protected selectThumbnail(index: number): void {
    const photo = this.carouselPhotos()[index] ?? null;
    this.selectOwn(photo);
    this.onThumbImageClicked.emit({ index, photo });
  }

  /** Their sets follow the gallery, each with a button that adds it. */
  protected showPhotosBelow(): void {
    this.element.nativeElement.nextElementSibling?.scrollIntoView();
  }

  /** Goes round at both ends. */
  protected step(by: 1 | -1): void {
    const all = this.allPhotos();
    // Adding the length keeps the remainder from going negative: one step back from 0 among three
    // photos is (0 - 1 + 3) % 3 = 2. With an empty list the index is no number and no target is
    // found.
    const target = all[(this.position() + by + all.length) % all.length];
    if (this.position() < 0 || !target) return;
    if (this.additionalPhotos().includes(target)) this.showAdditional(target);
    else this.selectOwn(target);
  }

  /** Whoever chooses photos may go on while they are made smaller. */
  protected readonly uploadLate = (file: UploadReady): void => this.upload(file);

  /**
   * A kept file without an `orderId` gets a new place on this run. One that fails again is kept
   * again by `upload`.
   */
  protected uploadAgain(): void {
    for (const file of this.inHand.take(this.uploadId())) this.upload(file);
  }

  protected upload(file: UploadReady): void {
    // Picked photos have no place of their own: they follow those that are still on their way.
    const { formData, orderId = this.uploadingCount() } = file;
    // Noted now, because the gallery may show another vehicle when the answer comes.
    const ownerId = this.uploadId();
    const type = this.galleryType();
    // Has to stand between the two: `orderId` above counts the uploads before this one,
    // `needsCover` below expects this one to be included. Of two files the first gets place 0 and
    // a count of 1, the second place 1 and a count of 2.
    this.uploadingCount.update((count) => count + 1);
    const coverFlag = this.needsCover() ? 1 : 0;
    this.photoService()
      ?.uploadPhoto(
        ownerId,
        type === PhotoOwnerType.INVENTORY
          ? ImageType.INVENTORY_GALLERY
          : ImageType.APPRAISAL_GALLERY,
        formData,
        coverFlag,
        this.carouselPhotos().length + orderId,
      )
      .pipe((upload$) =>
        this.inHand.follow(upload$, () =>
          this.inHand.keep(ownerId, { ...file, failure: UNANSWERED }),
        ),
      )
      .subscribe({
        // If the gallery has closed, the photo goes to the store; if the vehicle is the same, it
        // goes into the list. When another vehicle is shown, its list is left alone. The count
        // goes down in any case.
        next: (photo) => {
          if (this.destroyed$.closed) this.keepLatePhoto(photo, ownerId);
          else if (this.uploadId() === ownerId) this.takeUploaded(photo, coverFlag);
          this.endUpload();
        },
        error: (error: unknown) => {
          logError(error);
          this.endUpload();
          const failure = textOfError(error, 'photoNotUploaded');
          // A record that is closed would refuse the photo again, so the file isn't kept.
          const mayTryAgain = error !== RECORD_CLOSED;
          if (mayTryAgain) this.inHand.keep(ownerId, { ...file, failure });
          const isStillOpen = !this.destroyed$.closed && this.uploadId() === ownerId;
          // While the gallery is open on this vehicle, a kept file shows in `notUploaded`. In all
          // other cases a notification is the only way to tell the user.
          if (!isStillOpen || !mayTryAgain) this.notificationService.showError(failure);
        },
      });
  }

  protected showProcessing(progress: { position: number; total: number }): void {
    // The last step clears the display: 2 of 3 is shown, 3 of 3 becomes null.
    this.processing.set(progress.position < progress.total ? progress : null);
  }

  protected showRefusal(message: string): void {
    this.notificationService.showError(message);
  }

  protected askToDelete({ photo }: PhotoEvent): void {
    const texts = { title: 'photoEditor.delete', description: 'areYouSure' };
    this.takeUntilDestroyed(this.confirmService.doBasicYesNoConfirm(texts)).subscribe((isSure) => {
      // The list may have been read again meanwhile.
      const held = this.carouselPhotos().find(({ imageid }) => sameId(imageid, photo?.imageid));
      // Deletes the object that is in the list now, since `deletePhoto` finds its position by
      // identity. If the photo has gone meanwhile, there is nothing to do.
      if (isSure && held) this.deletePhoto(held);
    });
  }

  /**
   * Sends the request and takes the photo away without waiting for the answer. A refusal undoes
   * this in the list, in the store and for the parent.
   */
  private deletePhoto(photo: Photo): void {
    const ownerId = this.uploadId();
    // Read before the photo leaves the list: `putBack` needs it to restore the order, and the new
    // selection is counted from it.
    const position = this.carouselPhotos().indexOf(photo);
    const isAppraisal = this.galleryType() === PhotoOwnerType.APPRAISAL;
    // Parts of the appraisal may refer to the photo, as a damage panel does. They let go of it
    // now, and `giveBack` restores them if the deletion is refused.
    const giveBack = isAppraisal ? this.appraisalStore.takeFromOwners([photo.imageid]) : noop;
    this.photoService()
      ?.deletePhoto(photo, ownerId)
      .subscribe({
        next: () => {
          // The deletion itself has succeeded here, so trouble in finding a new cover is logged
          // and not shown.
          if (this.uploadId() === ownerId) void this.ensureCover().catch(logError);
        },
        error: (error: unknown) => {
          this.tellNotSaved(error);
          // The parent was told that the photo had gone. With the gallery closed, the store is the
          // way to bring it back.
          if (this.destroyed$.closed) this.keepLatePhoto(photo, ownerId);
          else if (this.uploadId() === ownerId) this.putBack(photo, position);
          giveBack(photo);
        },
      });
    const left = without(this.carouselPhotos(), photo);
    this.carouselPhotos.set(left);
    // Selects the photo before the deleted one; left to itself the selection would fall back to
    // the first. Deleting position 2 selects 1, deleting 0 selects the new 0, and an empty list
    // gives null.
    this.ownSelection.set(left[Math.max(0, position - 1)] ?? null);
    // Has to be told here, because `ensureCover` finds no photo in an empty list and stays silent.
    if (left.length === 0) this.onCoverPhotoChanged.emit({ photo: null });
    this.onPhotosUpdated.emit(left);
    this.onPhotoDeleted.emit({ photo });
  }

  protected setCover({ photo }: PhotoEvent): void {
    if (!photo) return;
    const ownerId = this.uploadId();
    // Read before `showCover` changes it. Null if there was no cover, and a refusal then leads
    // back to none.
    const former = this.cover();
    this.showCover(photo);
    this.photoService()
      ?.updatePhoto(photo, () => ({ coverImage: 1 }), ownerId)
      .subscribe({
        error: (error: unknown) => {
          this.tellNotSaved(error);
          // Another one may have been chosen since, or another vehicle opened.
          const isShown =
            this.uploadId() === ownerId && sameId(this.cover()?.imageid, photo.imageid);
          if (isShown) this.showCover(former);
        },
      });
  }

  /**
   * Swaps in the stored photo in its old place, and the selection follows by id. A photo that is
   * no longer in the list changes nothing.
   */
  protected takeChanged({ photo }: PhotoEvent): void {
    if (!photo) return;
    this.carouselPhotos.update((photos) =>
      photos.map((one) => (sameId(one.imageid, photo.imageid) ? photo : one)),
    );
  }

  protected handleRotation({ photo }: PhotoEvent): void {
    if (!photo) return;
    this.photoService()?.triggerCacheClearByImageId(photo.imageid);
    this.onPhotoRotated.emit({ photo });
  }

  protected setFullScreen(isOn: boolean): void {
    this.fullscreenMode.set(isOn);
    this.markParent(isOn);
  }

  /** Lets the page around make room. */
  protected markParent(isFullScreen: boolean): void {
    // The parent element lies outside this component's template, so no binding reaches it and the
    // class has to be set and removed by hand.
    this.element.nativeElement.parentElement?.classList.toggle('full-screen', isFullScreen);
  }

  private selectOwn(photo: Photo | null): void {
    // Not enough by itself: a photo selected from elsewhere goes before the own selection until
    // its address is cleared.
    this.ownSelection.set(photo);
    this.showAdditional(null);
  }

  private showAdditional(photo: Photo | null): void {
    // The state is shared, so a gallery that doesn't browse these photos leaves the selection in
    // it alone.
    if (!this.browseAdditionalImages()) return;
    this.additionalImages.setSelectedAdditionalImageUrl(photo?.org_img ?? null);
  }

  /** Of several photos sent together only the first may become the cover. */
  private needsCover(): boolean {
    // The count includes the upload that asks, so 1 means that no other is under way. Once the
    // gallery has closed, the store may hold another appraisal, whose cover says nothing about
    // this vehicle; the flag is then left off.
    return (
      this.uploadingCount() === 1 &&
      (!this.destroyed$.closed || this.appraisalStore.isOpen(Number(this.uploadId()))) &&
      !PhotoUtils.hasGalleryPhotos(this.allPhotos()) &&
      !getCoverImage(this.appraisalStore.getAppraisal())
    );
  }

  private takeUploaded(photo: Photo, coverFlag: 0 | 1): void {
    // Read before the list grows. A photo that fills an empty list gets selected, while later ones
    // leave the choice among the own photos as it is.
    const isFirst = this.carouselPhotos().length === 0;
    this.carouselPhotos.update((photos) => PhotoUtils.withPhoto(photos, photo));
    this.showAdditional(null);
    this.uploader()?.onUploadComplete();
    this.photoService()?.triggerCacheClearByImageId(photo.imageid);
    this.onPhotoUploaded.emit({ photo });
    if (isFirst) this.ownSelection.set(photo);
    // Told by the flag that was sent, not by the order of arrival: the second of two photos may
    // come first without being the cover.
    if (coverFlag) this.onCoverPhotoChanged.emit({ photo });
    this.onPhotosUpdated.emit(this.carouselPhotos());
  }

  /**
   * Removes the photo by id before inserting it, so it can't be there twice. If the list has
   * become shorter than the old position, the photo goes to the end.
   */
  private putBack(photo: Photo, position: number): void {
    // A look at the vehicle may have brought it back already.
    this.carouselPhotos.update((photos) =>
      photos.filter(({ imageid }) => !sameId(imageid, photo.imageid)).toSpliced(position, 0, photo),
    );
    this.onPhotosUpdated.emit(this.carouselPhotos());
  }

  /** The other pages of the appraisal show it, too. Stock sees to its own. */
  private keepLatePhoto(photo: Photo, ownerId: OwnerId): void {
    if (this.galleryType() !== PhotoOwnerType.APPRAISAL) return;
    // A photo of appraisal 5 must not end up in appraisal 6 when that has been opened meanwhile.
    if (!this.appraisalStore.isOpen(Number(ownerId))) return;
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  private tellNotSaved(error: unknown): void {
    logError(error);
    this.notificationService.showError(textOfError(error, 'photoChangeNotSaved'));
  }

  private endUpload(): void {
    // Has to run once for each upload. A count that stays too high would push later photos back in
    // the order and keep `needsCover` from ever meeting 1.
    this.uploadingCount.update((count) => count - 1);
  }

  private showCover(photo: Photo | null): void {
    const service = this.photoService();
    // A refusal can come after the gallery has closed, when its outputs may no longer emit.
    if (!service || this.destroyed$.closed) return;
    this.carouselPhotos.update((all) => service.setCoverPhotoForImageId(photo?.imageid, all));
    // Passes on a marked copy, as the photo at hand may still carry its old mark. Null tells the
    // parent that there is no cover.
    this.onCoverPhotoChanged.emit({ photo: photo && { ...photo, coverImage: 1 } });
  }

  /** After a deletion: others may have made that photo the cover, or another one in its place. */
  private async ensureCover(): Promise<void> {
    const ownerId = this.uploadId();
    const stored = await this.photoService()?.fetchCover(ownerId);
    // Another vehicle was opened during the wait, and the cover that was read belongs to the
    // former one.
    if (this.uploadId() !== ownerId) return;
    // Read after the wait, so that photos deleted or added meanwhile are taken into account.
    const photos = this.carouselPhotos();
    // The first gallery photo, or else the first of any type. With a damage photo 1 and a gallery
    // photo 2 this is 2; with 1 alone it is 1.
    const [first = photos[0]] = this.photoService()?.filterGalleryPhotos(photos) ?? [];
    // If the back end has no cover, the one shown here is stored, or failing that the first photo;
    // with an empty list `setCover` gets null and returns. If it has one, that is shown without a
    // request, and only where no cover is shown yet.
    if (!stored) this.setCover({ photo: this.cover() ?? first ?? null });
    else if (!this.cover()) this.showCover(stored);
  }
}
