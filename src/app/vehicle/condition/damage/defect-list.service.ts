/*
 * Edits the defect_list of the open appraisal. Each operation reads the current list from the
 * store, builds a new array and hands it to one private method, which writes it back and asks for
 * a debounced save. An amount passes through the disclosures service first, which may hold it
 * back, so a late change works on the list as it is by then.
 */
import { Injectable, inject } from '@angular/core';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { keyOf, withChange, withoutEntry } from '@app/vehicle/record/model/entry-key';
import { tableAmount } from '@app/vehicle/record/pricing/tables';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { ConditionDisclosuresService } from '../parts/condition-disclosures.service';

/** The damages of the open appraisal. They change here and nowhere else. */
@Injectable({ providedIn: 'root' })
export class DefectListService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly questions = inject(ConditionDisclosuresService);

  add(defect: DefectRecord): void {
    this.keep([...this.damages, defect]);
  }

  change(defect: DefectRecord, fields: Partial<DefectRecord>): void {
    this.keep(withChange(this.damages, defect, () => fields));
  }

  setAmount(defect: DefectRecord, amt: number): void {
    // The table's own amount is stored as null: with -100 in the table, -100 becomes null and -250
    // stays -250.
    const isTable = amt === tableAmount(defect, this.appraisalStore.getVehicle());
    this.questions.overridePrice(() => this.change(defect, { amt: isTable ? null : amt }));
  }

  /** The damage's photos go with it. */
  remove(defect: DefectRecord): void {
    // Looked up before the list is written, since afterwards the entry is gone, and by key, since
    // the caller's record may be older than the stored one and lack its present photos.
    const removed = this.damages.find((one) => keyOf(one) === keyOf(defect));
    this.keep(withoutEntry(this.damages, defect));
    this.appraisalStore.deletePhotos(removed?.defect.pics.map(({ key }) => key.imageid) ?? []);
  }

  private get damages(): DefectRecord[] {
    return this.appraisalStore.getAppraisal().defect_list ?? [];
  }

  private keep(defect_list: DefectRecord[]): void {
    this.appraisalStore.setPartialAppraisal({ defect_list });
    this.appraisalStore.saveAppraisalDebounced();
  }
}
