/*
 * Describes the rows of a rule's change log and of its purchases, as received and with texts for
 * display. Derived texts sit under _ext, apart from the received fields.
 */
import type { Translatable } from '@app/core/common/translatable';
import { joinNonEmpty } from '@app/core/utils/texts';
import type { RuleLogEntryType } from './codes';

/** Who changed what in a rule or in one of its vehicles. */
export interface RuleLogEntry {
  id: number;
  type: RuleLogEntryType;
  /** By field key. */
  changes: Record<string, { old_value: unknown; new_value: unknown }>;
  vehicle: RuleLogVehicle | null;
  author: { first_name: string | null; last_name: string | null } | null;
  modified: string;
}

export interface RuleLogVehicle {
  year: number | null;
  make: string | null;
  model: string | null;
  style: string | null;
}

/**
 * The texts are ready for display; changeDisplays may mix plain strings with ones still to be
 * translated.
 */
export interface ExtendedRuleLogEntry extends RuleLogEntry {
  _ext: { changeDisplays: (string | Translatable)[]; authorFirstLast: string };
}

/** A vehicle bought by a rule. */
export interface RawRulePurchase {
  id: number;
  offer_verified_time: string | null;
  year: number | null;
  make: string | null;
  model: string | null;
  style: string | null;
  seller_dealer__name: string | null;
}

export interface RulePurchase extends RawRulePurchase {
  _ext: { yearMakeModel: string };
}

export const RulePurchase = {
  // Leaves the raw row unchanged and joins year, make and model with spaces: 2020, 'A' and 'B'
  // give '2020 A B'.
  fromRaw(raw: RawRulePurchase): RulePurchase {
    return {
      ...raw,
      _ext: { yearMakeModel: joinNonEmpty([raw.year, raw.make, raw.model], ' ') },
    };
  },
};
