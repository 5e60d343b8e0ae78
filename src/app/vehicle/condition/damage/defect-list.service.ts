import { Injectable, inject } from '@angular/core';
import { PhotoService } from '@app/vehicle/record/api/photo.service';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The damages of the open appraisal. The list is changed in place: all editors share it. */
@Injectable({ providedIn: 'root' })
export class DefectListService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly photoService = inject(PhotoService);

  add(defect: DefectRecord): void {
    this.list.push(defect);
    this.tellOfChange();
  }

  /** The damage's photos go with it. */
  remove(defect: DefectRecord): void {
    const { list } = this;
    const index = list.indexOf(defect);
    if (index < 0) return;
    list.splice(index, 1);
    const photos = defect.defect.pics.map(({ key }) => key);
    for (const { imageid } of photos) this.appraisalStore.removePhoto(imageid);
    this.photoService.deletePhotos(photos);
    this.tellOfChange();
  }

  /** After a change within a record. */
  tellOfChange(): void {
    this.appraisalStore.setPartialAppraisal({ defect_list: this.list });
  }

  private get list(): DefectRecord[] {
    const { defect_list } = this.appraisalStore.getAppraisal();
    if (defect_list) return defect_list;
    const created: DefectRecord[] = [];
    this.appraisalStore.setPartialAppraisal({ defect_list: created });
    return created;
  }
}
