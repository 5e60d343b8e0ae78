import { Injectable, inject } from '@angular/core';
import type { DefectPhoto } from '@app/vehicle/record/model/appraisal';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { remove } from 'lodash-es';

/** Photos of the condition belong to the appraisal. A damage has a list of its own besides. */
@Injectable({ providedIn: 'root' })
export class ConditionPhotosService {
  private readonly appraisalStore = inject(AppraisalStore);

  add(photo: Photo, ofDamage?: DefectPhoto[], filename?: string): void {
    ofDamage?.push({ data: photo.thum_img ?? undefined, filename, key: photo });
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  remove(photo: Photo, ofDamage?: DefectPhoto[]): void {
    if (ofDamage) remove(ofDamage, ({ key }) => sameId(key.imageid, photo.imageid));
    this.appraisalStore.deletePhotos([photo.imageid]);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
