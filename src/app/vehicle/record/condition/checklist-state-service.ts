/*
 * Reads and changes the disclosure checklists of the appraisal in the store. Changes to single
 * items pass through `change`, which works on the store's current appraisal, so several in a row
 * build on each other. Unticking also removes the item's photos, unless another list still needs
 * them. Most methods leave saving to the caller.
 */
import type { DisclosureMap } from '../model/appraisal';
import {
  DISCLOSURE_FIELDS,
  createDisclosureMap,
  disclosuresOf,
  withDisclosures,
} from '../model/disclosures';
import { photosOfType } from '../model/photo';
import { isUnderWarranty } from '../model/rules/kind';
import { CHECKLISTS, type ChecklistCategory } from '../pricing/condition/checklist';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';

export interface ManualAdjustment {
  key: string;
  /** Null: the table's amount holds again. */
  value: number | null;
}

/** What the four checklists have in common. */
export abstract class ChecklistStateService<
  Category extends ChecklistCategory,
> extends DisclosureCategoryServiceBase<Category> {
  /**
   * A key that the list doesn't have counts as not ticked.
   */
  isTicked(key: string): boolean {
    return this.getState().disclosures[key]?.value === 1;
  }

  setComment(key: string, comment: string): void {
    this.change({ [key]: { comment } });
  }

  /** The item's photos go with it. */
  protected untick(key: string, amount: number | null = null): void {
    this.deletePhotosOf(key);
    // The entry stays in the list with its value at 0. Its comment is emptied, so it doesn't come
    // back with the next tick.
    this.change({ [key]: { value: 0, amount, comment: '' } });
  }

  protected change(changes: Parameters<typeof withDisclosures>[2]): void {
    const appraisal = this.appraisalStore.getAppraisal();
    const { field } = CHECKLISTS[this.category];
    this.appraisalStore.setPartialAppraisal(withDisclosures(appraisal, field, changes));
  }

  /**
   * 0 for a key that the vehicle's table doesn't have.
   */
  protected tableAmount(key: string): number {
    const table = CHECKLISTS[this.category].table(this.appraisalStore.getVehicle());
    return table[key]?.adjustment ?? 0;
  }

  /** Two categories have a key in common: its photos stay while the other one needs them. */
  private deletePhotosOf(key: string): void {
    const appraisal = this.appraisalStore.getAppraisal();
    // The own field is left out, as the item may still be ticked there at this point. With a key
    // ticked under both lights and mechanical, unticking it in one keeps the photos, and unticking
    // it in the other deletes them.
    const isTickedElsewhere = DISCLOSURE_FIELDS.some(
      (field) =>
        field !== CHECKLISTS[this.category].field &&
        disclosuresOf(appraisal, field)[key]?.value === 1,
    );
    const photos = photosOfType(appraisal.vehicle_images, key);
    if (isTickedElsewhere || photos.length === 0) return;
    this.appraisalStore.deletePhotos(photos.map(({ imageid }) => imageid));
  }
}

/** The lists that a scan of the vehicle fills too: under warranty their items cost nothing. */
export abstract class FaultStateService<
  Category extends 'lights' | 'mechanical',
> extends ChecklistStateService<Category> {
  /**
   * Whether an unticked item is left with the table's amount or with null.
   */
  protected abstract readonly keepsTableAmount: boolean;

  toggleSelected(key: string): void {
    if (this.isTicked(key)) {
      this.untick(key, this.keepsTableAmount ? this.tableAmount(key) : null);
    } else if (isUnderWarranty(this.appraisalStore.getAppraisal())) {
      // Ticks the item at an amount of 0. This is the one branch that asks for a save itself.
      this.setManualAdjustment({ key, value: 0 });
      this.appraisalStore.saveAppraisalDebounced();
    } else {
      this.change({ [key]: { value: 1, amount: null } });
    }
  }

  setManualAdjustment(adjustment: ManualAdjustment): void {
    this.setManualAdjustments([adjustment]);
  }

  /** A typed amount also ticks the item. */
  setManualAdjustments(adjustments: readonly ManualAdjustment[]): void {
    // A value of null ticks the item as well, but leaves it at the table's amount.
    const changes = adjustments.map(
      ({ key, value }) => [key, { value: 1, amount: value }] as const,
    );
    // All items go in as one change, so the store is set once however many there are.
    this.change(Object.fromEntries(changes));
  }

  setAllSelectedKeysToZeroAdjustmentValue(save = false): void {
    const { selectedKeys } = this.getState();
    if (selectedKeys.length === 0) return;
    this.setManualAdjustments(selectedKeys.map(({ key }) => ({ key, value: 0 })));
    if (save) this.appraisalStore.saveAppraisalDebounced();
  }

  /** What a scan found replaces the whole list. */
  setDisclosures(disclosures: Partial<DisclosureMap>): void {
    const { field } = CHECKLISTS[this.category];
    // Only the first map of the field is replaced; any that follow are carried over as they are.
    const others = this.appraisalStore.getAppraisal()[field]?.slice(1) ?? [];
    const found = createDisclosureMap(field, disclosures);
    this.appraisalStore.setPartialAppraisal({ [field]: [found, ...others] });
  }
}
