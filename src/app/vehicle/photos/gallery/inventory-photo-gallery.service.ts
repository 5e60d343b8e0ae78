import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import {
  type PhotoChange,
  PhotoGalleryService,
  type PhotoTag,
} from '@app/vehicle/record/api/photo-gallery.service';
import type { OwnerId } from '@app/vehicle/record/api/photos-on-their-way';
import { ImageType } from '@app/vehicle/record/model/image-type';
import type { Photo } from '@app/vehicle/record/model/photo';
import { Observable, Subject, firstValueFrom, map, tap } from 'rxjs';

/** The photos of vehicles in the dealership's inventory. */
@Injectable({ providedIn: 'root' })
export class InventoryPhotoGalleryService extends PhotoGalleryService {
  /** Of the open inventory vehicle; whoever opens one sets it. */
  vin = '';
  /** Photos that the back end has, whether or not the gallery that changed them is still open. */
  readonly kept$ = new Subject<{ vin: string; photo: Photo }>();
  /** Photos that the back end has deleted. */
  readonly deleted$ = new Subject<{ vin: string; photo: Photo }>();
  /** The VIN of each vehicle whose change has failed: it may have been sold meanwhile. */
  readonly failed$ = new Subject<string>();

  private readonly brontide = inject(BrontideService);

  constructor() {
    super();
    // Unlike those of appraisals, its calls end with the page.
    warnsBeforeClosing(() => this.changes.isBusy$.value);
  }

  getPhotosForAppraisalByVin(vin: string): Observable<string[]> {
    return this.brontide
      .getJson<Photo[]>({ endpoint: BrontideEndpoints.InventoryImages(vin) })
      .pipe(map((photos) => photos.flatMap(({ org_img }) => org_img ?? [])));
  }

  getTags(): Observable<PhotoTag[]> {
    return this.brontide.getJson({ endpoint: BrontideEndpoints.InventoryImageTags() });
  }

  uploadPhoto(ownerId: OwnerId, _imageType: string, formData: FormData): Observable<Photo> {
    const body = new FormData();
    const file = formData.get('file');
    if (file) body.append('file', file);
    body.append('imageType', ImageType.INVENTORY_GALLERY);
    // Another vehicle may be open by now.
    const vin = String(ownerId || this.vin);
    return this.addFile(vin, body, () =>
      this.brontide.postCustomFormData<Photo>(BrontideEndpoints.InventoryImages(vin), body),
    ).pipe(
      tap({
        next: (photo) => this.kept$.next({ vin, photo }),
        error: () => this.failed$.next(vin),
      }),
    );
  }

  override updatePhoto(photo: Photo, change: PhotoChange, ownerId: OwnerId): Observable<Photo> {
    const vin = String(ownerId || this.vin);
    return super.updatePhoto(photo, change, vin).pipe(
      tap({
        next: (stored) => this.kept$.next({ vin, photo: stored }),
        error: () => this.failed$.next(vin),
      }),
    );
  }

  deletePhoto(photo: Photo): Observable<unknown> {
    const { vin } = this;
    const endpoint = pathOf(photo, vin);
    return this.removePhoto(photo, () => this.brontide.delete({ endpoint })).pipe(
      tap({
        next: () => this.deleted$.next({ vin, photo }),
        error: () => {
          this.kept$.next({ vin, photo });
          this.failed$.next(vin);
        },
      }),
    );
  }

  filterGalleryPhotos(photos: readonly Photo[] | null | undefined): Photo[] {
    return (photos ?? []).filter(({ imageType }) => imageType === ImageType.INVENTORY_GALLERY);
  }

  protected fetchPhotos(vin: OwnerId): Promise<readonly Photo[]> {
    const endpoint = BrontideEndpoints.InventoryImages(String(vin));
    return firstValueFrom(this.brontide.getJson<Photo[]>({ endpoint }));
  }

  protected sendPhoto(photo: Photo, vin: OwnerId): Observable<Photo> {
    return this.brontide.putJson({ endpoint: pathOf(photo, vin), body: photo });
  }
}

const pathOf = ({ imageid }: Photo, vin: OwnerId) =>
  `${BrontideEndpoints.InventoryImages(String(vin))}${imageid}`;
