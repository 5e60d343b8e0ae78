import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { PhotoGalleryService, type PhotoTag } from '@app/vehicle/record/api/photo-gallery.service';
import { ImageType } from '@app/vehicle/record/model/image-type';
import type { Photo } from '@app/vehicle/record/model/photo';
import { Observable, Subject, map, tap } from 'rxjs';

/** The photos of vehicles in the dealership's inventory. */
@Injectable({ providedIn: 'root' })
export class InventoryPhotoGalleryService extends PhotoGalleryService {
  /** Of the open inventory vehicle; whoever opens one sets it. */
  vin = '';
  /** Photos that the back end has, whether or not the gallery that changed them is still open. */
  readonly kept$ = new Subject<{ vin: string; photo: Photo }>();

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

  uploadPhoto(ownerId: unknown, _imageType: string, formData: FormData): Observable<Photo> {
    const body = new FormData();
    const file = formData.get('file');
    if (file) body.append('file', file);
    body.append('imageType', ImageType.INVENTORY_GALLERY);
    // Another vehicle may be open by now.
    const vin = String(ownerId || this.vin);
    return this.brontide
      .postCustomFormData<Photo>(BrontideEndpoints.InventoryImages(vin), body)
      .pipe(tap((photo) => this.kept$.next({ vin, photo })));
  }

  updatePhoto(photo: Photo, once: Partial<Photo> = {}): Observable<Photo> {
    const endpoint = this.pathOf(photo);
    return this.inTurn(photo, () =>
      this.brontide.putJson<Photo>({ endpoint, body: { ...photo, ...once } }),
    );
  }

  deletePhoto(photo: Photo): Observable<unknown> {
    const { vin } = this;
    const endpoint = this.pathOf(photo);
    return this.inTurn(photo, () => this.brontide.delete({ endpoint })).pipe(
      tap({ error: () => this.kept$.next({ vin, photo }) }),
    );
  }

  filterGalleryPhotos(photos: readonly Photo[] | null | undefined): Photo[] {
    return (photos ?? []).filter(({ imageType }) => imageType === ImageType.INVENTORY_GALLERY);
  }

  private pathOf({ imageid }: Photo): string {
    return `${BrontideEndpoints.InventoryImages(this.vin)}${imageid}`;
  }
}
