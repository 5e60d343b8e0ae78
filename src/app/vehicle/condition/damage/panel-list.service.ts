import { Injectable, inject } from '@angular/core';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import type { Appraisal, PanelRecord } from '@app/vehicle/record/model/appraisal';
import type { Photo } from '@app/vehicle/record/model/photo';
import type { ConditionAdjustments } from '@app/vehicle/record/model/vehicle';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { range, without } from 'lodash-es';

export type PanelCountField = keyof typeof LISTS;
export type PanelAmountField = keyof Pick<
  ConditionAdjustments,
  'panelsToRepair' | 'panelsRepairedWithBadCarfax' | 'panelsRepairedWithGoodCarfax'
>;

/** Panels that need repair, or had one: only their number, or each of them with its amount. */
export interface PanelGroup {
  count: PanelCountField;
  amounts: PanelAmountField;
}

const LISTS = {
  damagedPanelSliderValue: 'damagePanels',
  repairedPanelSliderValue: 'repairedPanels',
} as const satisfies Partial<Record<keyof Appraisal, keyof Appraisal>>;

/** Stands for the photo of a panel that has none. */
const NO_PHOTO = -1;
const MOST_PANELS = 20;

/** The panels of the open appraisal. They change here and nowhere else. */
@Injectable({ providedIn: 'root' })
export class PanelListService {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosures = inject(DisclosuresStore);

  setCount({ count }: PanelGroup, panels: number): void {
    const within = Math.min(Math.max(panels, 0), MOST_PANELS);
    this.disclosures.changeDamages(() =>
      this.appraisalStore.setPartialAppraisal({ [count]: within }),
    );
  }

  /** Panels that were only counted are listed from now on. */
  add(group: PanelGroup): void {
    const listed = this.listOf(group);
    const counted = listed.length ? 0 : (this.appraisalStore.getAppraisal()[group.count] ?? 0);
    const added = range(counted + 1).map(() => ({ desc: '', amount: null, imageid: NO_PHOTO }));
    this.disclosures.changeDamages(() => this.setList(group, [...listed, ...added]));
  }

  /** The record stays the same object: its editor and a photo on its way know it by that. */
  change(panel: PanelRecord, fields: Partial<PanelRecord>): void {
    this.disclosures.changeDamages(() => Object.assign(panel, fields));
  }

  remove(group: PanelGroup, panel: PanelRecord): void {
    this.disclosures.changeDamages(() => {
      this.dropPhoto(panel);
      this.setList(group, without(this.listOf(group), panel));
    });
  }

  setPhoto(panel: PanelRecord, photo: Photo): void {
    const { thum_img, org_img, imageid } = photo;
    this.disclosures.changeDamages(() => {
      Object.assign(panel, { thumb_img: thum_img, org_img, imageid });
      this.appraisalStore.addPhotos([photo]);
    });
  }

  removePhoto(panel: PanelRecord): void {
    this.disclosures.changeDamages(() => this.dropPhoto(panel));
  }

  private dropPhoto(panel: PanelRecord): void {
    const { imageid } = panel;
    Object.assign(panel, { thumb_img: undefined, org_img: undefined, imageid: NO_PHOTO });
    if (imageid == null || Number(imageid) === NO_PHOTO) return;
    this.appraisalStore.deletePhotos([imageid]);
  }

  /** The number follows the list, so that it never counts panels that are gone. */
  private setList({ count }: PanelGroup, panels: PanelRecord[]): void {
    this.appraisalStore.setPartialAppraisal({ [LISTS[count]]: panels, [count]: panels.length });
  }

  private listOf({ count }: PanelGroup): PanelRecord[] {
    return this.appraisalStore.getAppraisal()[LISTS[count]] ?? [];
  }
}
