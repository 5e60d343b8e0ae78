/*
 * Attaches a photo to a panel or takes it off, keeping the panel's image fields, the photos of the
 * appraisal and the back end in step. The record passed in is changed itself, not a copy, so it
 * has to be the one the appraisal holds.
 */
import { Injectable, inject } from '@angular/core';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import type { PanelRecord } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Stands for the photo of a panel that has none. */
export const NO_PHOTO = -1;

/** The one photo that a repaired or damaged panel may have. */
@Injectable({ providedIn: 'root' })
export class PanelPhotosService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly photoService = inject(PhotoService);

  set(panel: PanelRecord, photo: Photo): void {
    panel.thumb_img = photo.thum_img;
    panel.org_img = photo.org_img;
    panel.imageid = photo.imageid;
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  remove(panel: PanelRecord): void {
    // Kept aside because the field is overwritten before the photo is deleted.
    const { imageid } = panel;
    delete panel.thumb_img;
    delete panel.org_img;
    panel.imageid = NO_PHOTO;
    // Number() also recognises the marker as text, '-1'. No deletion is requested for a panel that
    // had no photo.
    if (imageid == null || Number(imageid) === NO_PHOTO) return;
    this.appraisalStore.removePhoto(imageid);
    this.photoService.deletePhotos([{ imageid }]);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
