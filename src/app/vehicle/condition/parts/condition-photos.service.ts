import { Injectable, inject } from '@angular/core';
import type { DefectPhoto, DefectRecord } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Photos of the condition belong to the appraisal. A damage has a list of its own besides. */
@Injectable({ providedIn: 'root' })
export class ConditionPhotosService {
  private readonly appraisalStore = inject(AppraisalStore);

  /** The damage whose list this is. */
  damageWith(images: readonly DefectPhoto[]): DefectRecord | undefined {
    const { defect_list } = this.appraisalStore.getAppraisal();
    return defect_list?.find(({ defect }) => defect.pics === images);
  }

  add(photo: Photo): void {
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  remove({ imageid }: Photo): void {
    this.appraisalStore.deletePhotos([imageid]);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
