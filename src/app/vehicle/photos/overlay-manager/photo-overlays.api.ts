/*
 * Sends the overlay requests to the back end and turns each answer into a promise. Some calls
 * manage the overlays themselves, others apply an overlay to a vehicle's photos or revert them.
 * Calls that have nothing to act on answer at once without a request, and missing required values
 * give a rejected promise.
 */
import { Injectable, inject } from '@angular/core';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { BrontideEndpoints } from '@app/core/session/brontide/endpoints';
import type { QueryParams } from '@app/core/session/http/request';
import { compact } from '@app/core/utils/lists';
import type { Photo } from '@app/vehicle/record/model/photo';
import { firstValueFrom } from 'rxjs';
import type { PhotoOverlay } from './photo-overlay';
import { PhotoOverlayFormValue } from './photo-overlay-form-value';

type Id = number | string;

const OVERLAYS = 'api/inventory/image-overlays/';

@Injectable({ providedIn: 'root' })
export class PhotoOverlaysApi {
  private readonly brontide = inject(BrontideService);

  /**
   * An empty answer becomes an empty list, so callers can loop over it without a check.
   */
  async fetchMany(queryParams: QueryParams = {}): Promise<PhotoOverlay[]> {
    const request = this.brontide.getJson<PhotoOverlay[]>({ endpoint: OVERLAYS, queryParams });
    return (await firstValueFrom(request)) ?? [];
  }

  createOne(formValue: PhotoOverlayFormValue): Promise<PhotoOverlay> {
    // Only creation demands a file; `patchOne` may go without. Rejecting instead of throwing lets
    // callers handle this like a failed request.
    if (!formValue.imageFormData) return Promise.reject('formValue.imageFormData is required.');
    const body = PhotoOverlayFormValue.toFormData(formValue);
    return firstValueFrom(this.brontide.post({ endpoint: OVERLAYS, body }));
  }

  patchOne(
    id: number | string | null | undefined,
    formValue: PhotoOverlayFormValue,
  ): Promise<PhotoOverlay> {
    // Stops null, undefined, an empty string and 0, which would otherwise end up in the address.
    if (!id) return Promise.reject('id is required');
    const body = PhotoOverlayFormValue.toFormData(formValue);
    return firstValueFrom(this.brontide.patch({ endpoint: `${OVERLAYS}${id}/`, body }));
  }

  archiveMany(ids: readonly (number | null)[]): Promise<unknown> {
    return this.move('archive_list', ids);
  }

  unarchiveMany(ids: readonly (number | null)[]): Promise<unknown> {
    return this.move('unarchive_list', ids);
  }

  /** Answers the photos that have changed. */
  applyOverlayToMany(vin: string, images: readonly Id[], overlayId: number): Promise<Photo[]> {
    return this.changePhotos(vin, `apply_overlay/${overlayId}/`, images);
  }

  /**
   * Takes the same route as `applyOverlayToMany` but names no overlay, since the action covers the
   * photos alone.
   */
  revertMany(vin: string, images: readonly Id[]): Promise<Photo[]> {
    return this.changePhotos(vin, 'revert_version/', images);
  }

  /**
   * The action is appended to the vehicle's image endpoint: overlay 7 gives 'apply_overlay/7/'.
   * With no images the answer is an empty list, meaning that no photo has changed.
   */
  private async changePhotos(vin: string, action: string, images: readonly Id[]): Promise<Photo[]> {
    if (images.length === 0) return [];
    const endpoint = `${BrontideEndpoints.InventoryImages(vin)}${action}`;
    return firstValueFrom(this.brontide.postJson<Photo[]>({ endpoint, body: { images } }));
  }

  /**
   * The ids are the whole body, not a field in it. If `compact` leaves none, nothing is sent and
   * the answer is null.
   */
  private async move(action: string, ids: readonly (number | null)[]): Promise<unknown> {
    const body = compact(ids);
    if (body.length === 0) return null;
    return firstValueFrom(this.brontide.postJson({ endpoint: `${OVERLAYS}${action}/`, body }));
  }
}
