import { inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { Appraisal, DisclosureMap } from '../model/appraisal';
import {
  DISCLOSURE_FIELDS,
  createDisclosureDetails,
  createDisclosureEntry,
  createDisclosureMap,
  disclosuresOf,
} from '../model/disclosures';
import type { VehicleValuation } from '../model/vehicle';
import { isUnderWarranty } from '../model/rules/kind';
import {
  CHECKLISTS,
  type ChecklistCategory,
  type ChecklistState,
  describeChecklist,
  seedChecklist,
} from '../pricing/condition/checklist';
import { DisclosureCategoryServiceBase } from './disclosure-category-service-base';

export interface ManualAdjustment {
  key: string;
  value: number;
}

interface ItemChange {
  key: string;
  isTicked?: boolean;
  /** The amount that the dealer typed; null for none. */
  typedAmount?: number | null;
  /** What the item costs from now on. */
  amount?: number;
  comment?: string;
}

/** What the four checklists have in common. */
export abstract class ChecklistStateService<
  Category extends ChecklistCategory,
> extends DisclosureCategoryServiceBase<Category> {
  private readonly vexaService = inject(VexaService);

  protected get checklist() {
    return CHECKLISTS[this.category];
  }

  isTicked(key: string): boolean {
    return this.getState().disclosures[key]?.value === 1;
  }

  setComment(key: string, comment: string): void {
    this.changeItems([{ key, comment }]);
  }

  /** The item's photos go with it. */
  protected untick(key: string, keepsTableAmount = false): void {
    this.deletePhotosOf(key);
    const amount = this.tableAmount(key);
    this.changeItems([
      {
        key,
        isTicked: false,
        amount,
        typedAmount: keepsTableAmount ? amount : null,
        comment: '',
      },
    ]);
  }

  /** Writes into the shared entries, hands the appraisal back and passes the new total on. */
  protected changeItems(changes: readonly ItemChange[]): void {
    const { disclosures, adjustments: held } = this.getState();
    const adjustments = { ...held };
    for (const { key, isTicked, amount, typedAmount, comment } of changes) {
      const entry = (disclosures[key] ??= createDisclosureEntry());
      entry.details ??= createDisclosureDetails();
      if (isTicked !== undefined) entry.value = isTicked ? 1 : 0;
      if (typedAmount !== undefined) entry.details.amount = typedAmount;
      if (comment !== undefined) entry.details.comment = comment;
      if (amount !== undefined) adjustments[key] = { ...adjustments[key], adjustment: amount };
    }
    this.publish(disclosures, adjustments);
  }

  protected seed(vehicle: VehicleValuation | null, appraisal: Appraisal): void {
    const country = this.vexaService.user?.profile.dealer.country;
    this.publishState(seedChecklist(this.category, appraisal, vehicle, country));
  }

  protected publish(disclosures: DisclosureMap, adjustments: ChecklistState['adjustments']): void {
    const { field } = this.checklist;
    const others = this.appraisalStore.getAppraisal()[field]?.slice(1) ?? [];
    this.appraisalStore.inOneStep(() => {
      this.appraisalStore.setPartialAppraisal({ [field]: [disclosures, ...others] });
      this.publishState(describeChecklist(disclosures, adjustments ?? {}, this.getState().keys));
    });
  }

  private publishState(state: ChecklistState): void {
    this.disclosuresStore.setChildState({ [this.category]: { ...this.getState(), ...state } });
  }

  private tableAmount(key: string): number {
    return this.checklist.table(this.appraisalStore.getVehicle())[key]?.adjustment ?? 0;
  }

  /** Two categories have a key in common: its photos stay while the other one needs them. */
  private deletePhotosOf(key: string): void {
    const appraisal = this.appraisalStore.getAppraisal();
    const isTickedElsewhere = DISCLOSURE_FIELDS.some(
      (field) =>
        field !== this.checklist.field && disclosuresOf(appraisal, field)[key]?.value === 1,
    );
    const photos = (appraisal.vehicle_images ?? []).filter(({ imageType }) => imageType === key);
    if (isTickedElsewhere || photos.length === 0) return;
    this.appraisalStore.deletePhotos(photos.map(({ imageid }) => imageid));
  }
}

/** The lists that a scan of the vehicle fills too: under warranty their items cost nothing. */
export abstract class FaultStateService<
  Category extends 'lights' | 'mechanical',
> extends ChecklistStateService<Category> {
  protected abstract readonly keepsTableAmount: boolean;

  toggleSelected(key: string): void {
    if (this.isTicked(key)) {
      this.untick(key, this.keepsTableAmount);
    } else if (isUnderWarranty(this.appraisalStore.getAppraisal())) {
      this.setManualAdjustment({ key, value: 0 });
      this.appraisalStore.saveAppraisalDebounced();
    } else {
      this.changeItems([{ key, isTicked: true, typedAmount: null }]);
    }
  }

  setManualAdjustment(adjustment: ManualAdjustment): void {
    this.setManualAdjustments([adjustment]);
  }

  /** A typed amount also ticks the item. */
  setManualAdjustments(adjustments: readonly ManualAdjustment[]): void {
    this.changeItems(
      adjustments.map(({ key, value }) => ({
        key,
        isTicked: true,
        amount: value,
        typedAmount: value,
      })),
    );
  }

  setAllSelectedKeysToZeroAdjustmentValue(save = false): void {
    const { selectedKeys } = this.getState();
    if (selectedKeys.length === 0) return;
    this.setManualAdjustments(selectedKeys.map(({ key }) => ({ key, value: 0 })));
    if (save) this.appraisalStore.saveAppraisalDebounced();
  }

  /** What a scan found replaces the whole list. */
  setDisclosures(disclosures: Partial<DisclosureMap>): void {
    const complete = createDisclosureMap(this.checklist.field, disclosures);
    this.publish(complete, this.getState().adjustments);
  }
}
