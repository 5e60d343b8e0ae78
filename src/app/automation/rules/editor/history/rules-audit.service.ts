/*
 * Fetches the audit log and turns each raw change into text that can be translated. A loaded entry
 * passes through toEntry into toExtendedEntry, which walks its changes and lets toTranslation
 * choose between the wording for rules and the one for vehicles. For a rule, the field's key then
 * decides: switches read as enabled or disabled, listed special fields have their own sentence,
 * and the remaining known fields read as a change from one value to another. Changes without a
 * wording yield null and are left out.
 */
import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import type { QueryParams } from '@app/core/session/http/request';
import { TranslationService } from '@app/core/translation/translation.service';
import { numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { RuleLogEntryType, RuleStatus, RuleVehicleStatus } from '../../model/codes';
import { RuleFieldKey } from '../../model/field-keys';
import type { ExtendedRuleLogEntry, RuleLogEntry } from '../../model/log';
import type { RuleVehicleOption } from '../../model/rule-vehicle';
import { RulesUtils } from '../../model/rules-utils';
import { RuleHistoryService } from './rule-history.service';

/**
 * A plain string is a translation key, a Translatable brings its parameters along, and null means
 * that the change has nothing to show.
 */
type ChangeDisplay = string | Translatable | null;

const TEXTS = 'rulesEngine.auditLog';
/** Stands in for a missing value. */
const ANY = new Translatable('common.any');

/**
 * For these fields just the new value is worded, as enabled or disabled. The type is string[] so
 * that includes accepts the arbitrary keys found in a log entry.
 */
const SWITCH_FIELDS: readonly string[] = [
  RuleFieldKey.ENABLED,
  RuleFieldKey.PRICING_RETAIL_GUARD_ENABLED,
  RuleFieldKey.PURCHASE_RADIUS_LIMIT_ENABLED,
  RuleFieldKey.MILEAGE_YEARLY_MAX_ENABLED,
  RuleFieldKey.MILEAGE_TOTAL_MAX_ENABLED,
  RuleFieldKey.MILEAGE_TOTAL_MIN_ENABLED,
  RuleFieldKey.INVENTORY_DAYS_MIN_ENABLED,
  RuleFieldKey.INVENTORY_DAYS_MAX_ENABLED,
];

/** What isn't shown as "from this value to that one". */
const OTHER_FIELDS: readonly string[] = [
  ...SWITCH_FIELDS,
  RuleFieldKey.CREATED,
  RuleFieldKey.STATUS,
  RuleFieldKey.VEHICLE_COUNT,
  RuleFieldKey.OPTIONS,
  RuleFieldKey.VEHICLE_DETAIL_EXCLUDED_COLORS,
];
/**
 * Derived by exclusion: a key added to RuleFieldKey is shown as a difference by itself, unless it
 * is also put into OTHER_FIELDS. One that needs its own sentence must be listed there and get a
 * case in ruleTranslation.
 */
const DIFF_DISPLAY_FIELDS: readonly string[] = Object.values(RuleFieldKey).filter(
  (key) => !OTHER_FIELDS.includes(key),
);

/** Who changed what in the open rule and in its vehicles. */
@Injectable({ providedIn: 'root' })
export class RulesAuditService extends RuleHistoryService<RuleLogEntry, ExtendedRuleLogEntry> {
  private readonly texts = inject(TranslationService);
  /**
   * The store's own stream, handed on so that a listener needs just this service.
   */
  readonly auditLogFetchTrigger$ = this.rulesStore.auditLogFetchTrigger$;

  protected readonly failure = 'Error loading log entries';
  protected readonly fields = {
    isLoading: 'isLoadingAuditLog',
    controls: 'auditLogSearchControls',
    response: 'logEntriesSearchResponse',
  } as const;

  fetchAuditLog(): Promise<void> {
    return this.fetchPage();
  }

  toExtendedEntry(entry: RuleLogEntry): ExtendedRuleLogEntry {
    // An entry without an author gives two undefined names here instead of throwing.
    const { first_name, last_name } = entry.author ?? {};
    return {
      ...entry,
      _ext: {
        changeDisplays: this.getLogEntryDisplays(entry),
        authorFirstLast: joinNonEmpty([first_name, last_name], ' '),
      },
    };
  }

  getLogEntryDisplays(entry: RuleLogEntry): (string | Translatable)[] {
    // flatMap drops the changes that have no wording, because their null becomes an empty array.
    // An entry whose changes are null yields an empty list.
    return Object.entries(entry.changes ?? {}).flatMap(
      ([key, { old_value, new_value }]) =>
        this.toTranslation(key, old_value, new_value, entry) ?? [],
    );
  }

  toTranslation(
    key: string,
    oldValue: unknown,
    newValue: unknown,
    entry: RuleLogEntry,
  ): ChangeDisplay {
    // Both kinds of entry share keys such as CREATED and STATUS but word them differently, so the
    // type is looked at before the key. Another type gives null.
    if (entry.type === RuleLogEntryType.VEHICLE) {
      return this.vehicleTranslation(key, oldValue, newValue, entry);
    }
    return entry.type === RuleLogEntryType.RULE
      ? this.ruleTranslation(key, oldValue, newValue)
      : null;
  }

  isDiffDisplayField(key: string): boolean {
    return DIFF_DISPLAY_FIELDS.includes(key);
  }

  isEnabledField(key: string): boolean {
    return SWITCH_FIELDS.includes(key);
  }

  diffDisplay(key: string, oldValue: unknown, newValue: unknown): Translatable {
    return this.diff(RulesUtils.lookupFieldDisplay(key), textOf(oldValue), textOf(newValue));
  }

  booleanDiffDisplayfield(key: string, oldValue: unknown, newValue: unknown): Translatable {
    // Builds a key below "common." from the word that booleanToYesNoAny returns, so each side is
    // translated by itself.
    const wordOf = (value: unknown) =>
      new Translatable(`common.${RulesUtils.booleanToYesNoAny(value)}`);
    return this.diff(RulesUtils.lookupFieldDisplay(key), wordOf(oldValue), wordOf(newValue));
  }

  enabledDisabledTranslation(key: string, isEnabled: unknown): Translatable {
    // The state is a Translatable inside the field's own text. Anything but a strict true, null
    // included, reads as disabled.
    return new Translatable(RulesUtils.lookupFieldDisplay(key), {
      enabledOrDisabled: new Translatable(
        isEnabled === true ? 'common.enabled' : 'common.disabled',
      ),
    });
  }

  excludedColorsTranslation(oldValue: unknown, newValue: unknown): Translatable {
    const field = `${TEXTS}.action.vehicleDetailExcludedColors`;
    return this.diff(field, this.colorDisplays(oldValue), this.colorDisplays(newValue));
  }

  colorDisplays(hexCodes: unknown): string | Translatable {
    // The labels are translated right here, since they are joined into one string that can't be
    // translated afterwards. The arrow function keeps "this" bound to the service.
    const translate = (label: string) => this.texts.translate(label);
    return (
      RulesUtils.joinedColorLabelsByHexCodes(hexCodes as string[] | null, ', ', translate) || ANY
    );
  }

  /**
   * Unlike diffDisplay, this names the vehicle too, as one log can tell of several.
   */
  optionsTranslation(vehicle: string, oldValue: unknown, newValue: unknown): Translatable {
    return new Translatable(`${TEXTS}.action.options`, {
      vehicle,
      prevOptions: optionsText(oldValue),
      nextOptions: optionsText(newValue),
    });
  }

  vehicleAddedTranslation(vehicle: string): Translatable {
    return new Translatable(`${TEXTS}.action.vehicleAdded`, { vehicle });
  }

  vehicleRemovedTranslation(vehicle: string): Translatable {
    return new Translatable(`${TEXTS}.action.vehicleRemoved`, { vehicle });
  }

  /**
   * The API call takes the query alone, so the rule's id isn't handed on from here.
   */
  protected search(_ruleId: number, query: QueryParams) {
    return this.rulesApi.fetchAuditLog(query);
  }

  protected toEntry(raw: RuleLogEntry): ExtendedRuleLogEntry {
    return this.toExtendedEntry(raw);
  }

  /**
   * Switches and difference fields are disjoint lists, so a key matches at most one of the first
   * two checks. What is left goes to the switch statement.
   */
  private ruleTranslation(key: string, oldValue: unknown, newValue: unknown): ChangeDisplay {
    if (this.isEnabledField(key)) return this.enabledDisabledTranslation(key, newValue);
    if (this.isDiffDisplayField(key)) {
      // One boolean side is enough: a change from null to true also goes through
      // booleanDiffDisplayfield, where textOf would have written a bare "true".
      const isYesOrNo = [oldValue, newValue].some((value) => typeof value === 'boolean');
      return isYesOrNo
        ? this.booleanDiffDisplayfield(key, oldValue, newValue)
        : this.diffDisplay(key, oldValue, newValue);
    }
    switch (key) {
      case RuleFieldKey.CREATED:
        return RulesUtils.lookupFieldDisplay(key);
      case RuleFieldKey.VEHICLE_DETAIL_EXCLUDED_COLORS:
        return this.excludedColorsTranslation(oldValue, newValue);
      // Any status other than ACTIVE reads as archived. Both results are plain keys without
      // parameters.
      case RuleFieldKey.STATUS:
        return newValue === RuleStatus.ACTIVE
          ? `${TEXTS}.action.ruleUnarchived`
          : `${TEXTS}.action.ruleArchived`;
    }
    // Reached by keys with no case above, such as OPTIONS in an entry about a rule, and by keys
    // that RuleFieldKey doesn't know. The null keeps the rest of the entry readable.
    console.log(`Missing key for ${key}.`);
    return null;
  }

  private vehicleTranslation(
    key: string,
    oldValue: unknown,
    newValue: unknown,
    { vehicle }: RuleLogEntry,
  ): ChangeDisplay {
    // The optional chaining lets an entry without a vehicle through, and its parts are then
    // undefined.
    const name = joinNonEmpty([vehicle?.year, vehicle?.make, vehicle?.model, vehicle?.style], ' ');
    switch (key) {
      case RuleFieldKey.CREATED:
        return this.vehicleAddedTranslation(name);
      case RuleFieldKey.STATUS:
        // A vehicle whose status turns ACTIVE reads like one that was just created. Any other
        // status reads as removed.
        return newValue === RuleVehicleStatus.ACTIVE
          ? this.vehicleAddedTranslation(name)
          : this.vehicleRemovedTranslation(name);
      case RuleFieldKey.OPTIONS:
        return this.optionsTranslation(name, oldValue, newValue);
    }
    // Other vehicle fields are passed over without a log line, unlike in ruleTranslation.
    return null;
  }

  private diff(
    fieldKey: string,
    oldValue: string | Translatable,
    newValue: string | Translatable,
  ): Translatable {
    // The field's name is a nested Translatable, whereas the values may be finished strings that
    // are shown as they are.
    return new Translatable(`${TEXTS}.diffDisplay`, {
      field: new Translatable(fieldKey),
      oldValue,
      newValue,
    });
  }
}

/**
 * Numbers are handled first, so that 0 is written as a number and not taken for a missing value.
 * With -7.5 the remainder is -0.5, which asks for two decimals; with 7 it is 0, which asks for
 * none.
 */
function textOf(value: unknown): string | Translatable {
  // As the fields write it: -7.50.
  if (typeof value === 'number') return numberDisplay(value, value % 1 ? 2 : 0) ?? ANY;
  // Null and undefined become an empty string and then ANY, while false would become the text
  // "false".
  const text = Array.isArray(value) ? joinNonEmpty(value, ', ') : String(value ?? '');
  return text || ANY;
}

function optionsText(options: unknown): string | Translatable {
  // Null options count as an empty list. The cast checks nothing at run time: each item is
  // expected to be an object with a description.
  const list = (options ?? []) as RuleVehicleOption[];
  const descriptions = list.map(({ description }) => description);
  return joinNonEmpty(descriptions, ', ') || ANY;
}
