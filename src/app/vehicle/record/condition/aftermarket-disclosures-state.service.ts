import { Injectable } from '@angular/core';
import type { Photo } from '../model/photo';
import { ChecklistStateService, type ManualAdjustment } from './checklist-state-service';
import { getAftermarketPhotos } from '../pricing/condition/totals';

@Injectable({ providedIn: 'root' })
export class AftermarketDisclosuresStateService extends ChecklistStateService<'aftermarket'> {
  constructor() {
    super('aftermarket');
  }

  toggleKey(key: string): void {
    if (this.isTicked(key)) this.untick(key);
    else this.changeItems([{ key, isTicked: true }]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  setManualAdjustment({ key, value }: ManualAdjustment): void {
    this.changeItems([{ key, amount: value, typedAmount: value }]);
  }

  addPhoto(photo: Photo): void {
    this.appraisalStore.addPhotos([photo]);
    this.galleryPhotoDeleted();
    this.appraisalStore.saveAppraisalDebounced();
  }

  deletePhoto(photo: Photo): void {
    this.appraisalStore.deletePhotos([photo.imageid]);
    this.galleryPhotoDeleted();
    this.appraisalStore.saveAppraisalDebounced();
  }

  /** Shows the photos that the appraisal has left. */
  galleryPhotoDeleted(): void {
    this.setState({ photos: getAftermarketPhotos(this.appraisalStore.getAppraisal()) });
  }
}
