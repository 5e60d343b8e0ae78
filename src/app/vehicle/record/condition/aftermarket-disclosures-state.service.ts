/*
 * Keeps the aftermarket checklist of the current appraisal: ticks, amounts and photos go into the
 * appraisal store, and all but a typed amount also ask it for a debounced save.
 */
import { Injectable } from '@angular/core';
import type { Photo } from '../model/photo';
import { ChecklistStateService, type ManualAdjustment } from './checklist-state-service';

@Injectable({ providedIn: 'root' })
export class AftermarketDisclosuresStateService extends ChecklistStateService<'aftermarket'> {
  constructor() {
    super('aftermarket');
  }

  toggleKey(key: string): void {
    if (this.isTicked(key)) this.untick(key);
    else this.change({ [key]: { value: 1 } });
    this.appraisalStore.saveAppraisalDebounced();
  }

  /**
   * Changes the amount alone: the item isn't ticked by it, and the caller has to see to the save.
   */
  setManualAdjustment({ key, value }: ManualAdjustment): void {
    this.change({ [key]: { amount: value } });
  }

  addPhoto(photo: Photo): void {
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  deletePhoto(photo: Photo): void {
    this.appraisalStore.deletePhotos([photo.imageid]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  galleryPhotoDeleted(): void {
    this.disclosuresStore.follow();
  }
}
