import { Injectable, inject } from '@angular/core';
import type { Appraisal, DefectPhoto, DefectRecord } from '@app/vehicle/record/model/appraisal';
import { withChange } from '@app/vehicle/record/model/entry-key';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Photo } from '@app/vehicle/record/model/photo';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Photos of the condition belong to the appraisal. A damage has a list of its own besides. */
@Injectable({ providedIn: 'root' })
export class ConditionPhotosService {
  private readonly appraisalStore = inject(AppraisalStore);

  /** The damage whose list this is. */
  damageWith(images: readonly DefectPhoto[]): DefectRecord | undefined {
    return this.damages.find(({ defect }) => defect.pics === images);
  }

  add(photo: Photo): void {
    this.appraisalStore.addPhotos([photo]);
    this.appraisalStore.saveAppraisalDebounced();
  }

  remove({ imageid }: Photo, damage?: DefectRecord): void {
    const isOther = ({ key }: DefectPhoto) => !sameId(key.imageid, imageid);
    this.appraisalStore.deletePhotos([imageid]);
    if (damage) this.changePictures(damage, (pictures) => pictures.filter(isOther));
    this.appraisalStore.saveAppraisalDebounced();
  }

  private changePictures(
    damage: DefectRecord,
    change: (pictures: DefectPhoto[]) => DefectPhoto[],
  ): void {
    const defect_list = withPictures(this.damages, damage, change);
    this.appraisalStore.setPartialAppraisal({ defect_list });
  }

  private get damages(): readonly DefectRecord[] {
    return this.appraisalStore.getAppraisal().defect_list ?? [];
  }
}

export function withPhoto(
  { defect_list }: Appraisal,
  damage: DefectRecord,
  photo: Photo,
  filename?: string,
): Partial<Appraisal> {
  const picture = { data: photo.thum_img ?? undefined, filename, key: photo };
  return {
    defect_list: withPictures(defect_list ?? [], damage, (pictures) => [...pictures, picture]),
  };
}

const withPictures = (
  damages: readonly DefectRecord[],
  damage: DefectRecord,
  change: (pictures: DefectPhoto[]) => DefectPhoto[],
): DefectRecord[] =>
  withChange(damages, damage, ({ defect }) => ({
    defect: { ...defect, pics: change(defect.pics) },
  }));
