/*
 * Holds the shapes of a vehicle in a rule and the steps between them. A trim of the catalogue
 * becomes a vehicle with defaults for all that the trim doesn't tell; a vehicle is reduced to the
 * few values that a user can change; and the extended form carries those values and its display
 * names under _ext.
 */
import type { RawYmmt } from '@app/core/session/tolvan/endpoints';
import { joinNonEmpty } from '@app/core/utils/texts';
import { RuleVehicleStatus } from './codes';

export interface RuleVehicleOption {
  id: number | string;
  description: string;
  /** Chosen for this vehicle. */
  active: boolean;
  /** The ids of options that exclude this one. */
  mutex: (number | string)[];
}

/** One trim of one model year that a rule buys. */
export interface RuleVehicle {
  /**
   * Null while the vehicle has no record of its own; missingIn then finds its counterpart by guid.
   */
  id: number | null;
  rule: number | null;
  status: RuleVehicleStatus;
  /** The trim's id in the catalogue: within a rule, vehicles are known by it. */
  guid: string;
  year: number | null;
  make: string | null;
  model: string | null;
  style: string | null;
  options: RuleVehicleOption[];
  created: string | null;
  modified: string | null;
  activate_date: string | null;
  deactivate_date: string | null;
}

/** What the user can change about a vehicle of the set. */
export interface RuleVehicleFormValue {
  id: number | null;
  guid: string;
  isActive: boolean;
  /**
   * Ids of the chosen options, as texts even where the option has a number.
   */
  selectedOptions: string[];
}

export interface ExtendedRuleVehicle extends RuleVehicle {
  _ext: {
    formValue: RuleVehicleFormValue;
    yearMakeModel: string;
    /** With its trim. */
    name: string;
  };
}

export const RuleVehicle = {
  create(partial: Partial<RuleVehicle> = {}): RuleVehicle {
    return {
      id: null,
      rule: null,
      status: RuleVehicleStatus.ACTIVE,
      guid: '',
      year: null,
      make: null,
      model: null,
      style: null,
      options: [],
      created: null,
      modified: null,
      activate_date: null,
      deactivate_date: null,
      ...partial,
    };
  },

  // The guid is made a text because vehicles are matched with ===, where 5 and '5' would differ.
  // Options start unchosen, and ruleId may be null for a rule that isn't saved yet.
  fromYmmt(trim: RawYmmt | null | undefined, ruleId: number | null): RuleVehicle | null {
    if (!trim) return null;
    return RuleVehicle.create({
      rule: ruleId,
      guid: String(trim.gid),
      year: Number(trim.year),
      make: trim.make,
      model: trim.model,
      style: trim.trim ?? null,
      options: (trim.options ?? []).map(({ id, desc, mutex }) => ({
        id,
        description: desc,
        active: false,
        mutex: Array.isArray(mutex) ? mutex : [],
      })),
    });
  },

  // Options 7 (active) and 8 (not active) give ['7']. A record without options gives an empty
  // list.
  toFormValue({ id, guid, status, options }: RuleVehicle): RuleVehicleFormValue {
    return {
      id: id ?? null,
      guid,
      isActive: status === RuleVehicleStatus.ACTIVE,
      selectedOptions: (options ?? []).filter(({ active }) => active).map((one) => String(one.id)),
    };
  },
};

export const ExtendedRuleVehicle = {
  // The form value and names are worked out once, from raw as it is now; a later change to the
  // vehicle doesn't reach them.
  fromRaw(raw: RuleVehicle): ExtendedRuleVehicle {
    return {
      ...raw,
      _ext: {
        formValue: RuleVehicle.toFormValue(raw),
        yearMakeModel: joinNonEmpty([raw.year, raw.make, raw.model], ' '),
        name: joinNonEmpty([raw.year, raw.make, raw.model, raw.style], ' '),
      },
    };
  },
};
