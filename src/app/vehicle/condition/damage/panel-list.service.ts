import { Injectable, inject } from '@angular/core';
import type { Appraisal, PanelRecord } from '@app/vehicle/record/model/appraisal';
import { withChange, withoutEntry } from '@app/vehicle/record/model/entry-key';
import { sameId } from '@app/vehicle/record/model/loose';
import type { Photo } from '@app/vehicle/record/model/photo';
import type { ConditionAdjustments } from '@app/vehicle/record/model/vehicle';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { range } from 'lodash-es';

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

/** As the open appraisal has it. */
export interface ShownPanelGroup extends PanelGroup {
  title: string;
  panels: readonly PanelRecord[];
  chosen: number;
}

const LISTS = {
  damagedPanelSliderValue: 'damagePanels',
  repairedPanelSliderValue: 'repairedPanels',
} as const satisfies Partial<Record<keyof Appraisal, keyof Appraisal>>;

/** Stands for the photo of a panel that has none. */
const NO_PHOTO = -1;
const WITHOUT_PHOTO = { thumb_img: undefined, org_img: undefined, imageid: NO_PHOTO };
const MOST_PANELS = 20;

/** The panels of the open appraisal. They change here and nowhere else. */
@Injectable({ providedIn: 'root' })
export class PanelListService {
  private readonly appraisalStore = inject(AppraisalStore);

  setCount({ count }: PanelGroup, panels: number): void {
    this.keep({ [count]: Math.min(Math.max(panels, 0), MOST_PANELS) });
  }

  /** Panels that were only counted are listed from now on. */
  add(group: PanelGroup): void {
    const listed = this.listOf(group);
    const counted = listed.length ? 0 : (this.appraisalStore.getAppraisal()[group.count] ?? 0);
    const added = range(counted + 1).map(() => ({ desc: '', amount: null, imageid: NO_PHOTO }));
    this.setList(group, [...listed, ...added]);
  }

  change(group: PanelGroup, panel: PanelRecord, fields: Partial<PanelRecord>): void {
    this.setList(
      group,
      withChange(this.listOf(group), panel, () => fields),
    );
  }

  remove(group: PanelGroup, panel: PanelRecord): void {
    this.deletePhoto(panel);
    this.setList(group, withoutEntry(this.listOf(group), panel));
  }

  removePhoto(group: PanelGroup, panel: PanelRecord): void {
    this.deletePhoto(panel);
    this.change(group, panel, WITHOUT_PHOTO);
  }

  /** One that was deleted in the gallery leaves its panel too, or reports would still show it. */
  forgetPhoto(imageid: Photo['imageid']): void {
    for (const name of Object.values(LISTS)) {
      const panels = this.appraisalStore.getAppraisal()[name] ?? [];
      const panel = panels.find((one) => sameId(one.imageid, imageid));
      if (!panel) continue;
      this.appraisalStore.setPartialAppraisal({
        [name]: withChange(panels, panel, () => WITHOUT_PHOTO),
      });
    }
  }

  private deletePhoto({ imageid }: PanelRecord): void {
    if (imageid == null || Number(imageid) === NO_PHOTO) return;
    this.appraisalStore.deletePhotos([imageid]);
  }

  /** The number follows the list, so that it never counts panels that are gone. */
  private setList({ count }: PanelGroup, panels: PanelRecord[]): void {
    this.keep({ [LISTS[count]]: panels, [count]: panels.length });
  }

  private listOf({ count }: PanelGroup): PanelRecord[] {
    return this.appraisalStore.getAppraisal()[LISTS[count]] ?? [];
  }

  private keep(panels: Partial<Appraisal>): void {
    this.appraisalStore.setPartialAppraisal(panels);
    this.appraisalStore.saveAppraisalDebounced();
  }
}

export function withPanelPhoto(
  record: Appraisal,
  { count }: PanelGroup,
  panel: PanelRecord,
  { thum_img, org_img, imageid }: Photo,
): Partial<Appraisal> {
  const photo = { thumb_img: thum_img, org_img, imageid };
  return { [LISTS[count]]: withChange(record[LISTS[count]] ?? [], panel, () => photo) };
}
