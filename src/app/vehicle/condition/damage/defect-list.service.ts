import { Injectable, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { tableAmount } from '@app/vehicle/record/pricing/tables';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { pull } from 'lodash-es';
import { ConditionDisclosuresService } from '../parts/condition-disclosures.service';

/** The damages of the open appraisal. They change here and nowhere else. */
@Injectable({ providedIn: 'root' })
export class DefectListService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosures = inject(DisclosuresStore);
  private readonly questions = inject(ConditionDisclosuresService);

  add(defect: DefectRecord): void {
    const { defect_list = [] } = this.appraisalStore.getAppraisal();
    this.disclosures.changeDamages(() =>
      this.appraisalStore.setPartialAppraisal({ defect_list: [...defect_list, defect] }),
    );
  }

  /** The record stays the same object: its editor and a photo on its way know it by that. */
  change(defect: DefectRecord, fields: Partial<DefectRecord>): void {
    this.disclosures.changeDamages(() => Object.assign(defect, fields));
  }

  setAmount(defect: DefectRecord, amt: number): void {
    const isTable = amt === tableAmount(defect, this.appraisalStore.getVehicle());
    this.questions.overridePrice(() => this.change(defect, { amt: isTable ? null : amt }));
  }

  /** The damage's photos go with it. */
  remove(defect: DefectRecord): void {
    this.disclosures.changeDamages(() => {
      pull(this.appraisalStore.getAppraisal().defect_list ?? [], defect);
      this.appraisalStore.deletePhotos(defect.defect.pics.map(({ key }) => key.imageid));
    });
  }
}
