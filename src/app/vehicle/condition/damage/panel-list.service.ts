import { Injectable, inject } from '@angular/core';
import type { Appraisal, PanelRecord } from '@app/vehicle/record/model/appraisal';
import { withChange, withoutEntry } from '@app/vehicle/record/model/entry-key';
import { NO_PHOTO } from '@app/vehicle/record/model/entry-photos';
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
    this.setList(group, withoutEntry(this.listOf(group), panel));
    this.appraisalStore.deletePhotos([panel.imageid]);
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
