/*
 * Turns the value and the errors of the configuration form into texts and counts, keyed by section
 * id. Each field first becomes an entry, a Translatable or null, through functions such as
 * keyValue and limit; the service then joins the entries of a section into one string and puts a
 * fallback key where nothing is left. Errors take another path: those of the fields are gathered
 * along the section's field list, then an error of the whole form group is appended. The service
 * keeps no results, so a changed value, language or odometer unit shows only after another call.
 */
import { Injectable, inject } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { Translatable } from '@app/core/common/translatable';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { numberWithUnits } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { countTrue, isPresent } from '@app/core/utils/values';
import { CustomValidatorKey } from '@app/ui/forms/base/custom-validators';
import type { FormState } from '@app/ui/forms/base/form-state';
import { RULE_ANY_VALUE } from './codes';
import type { RuleConfigurationFormValue } from './configuration-form-value';
import { RuleFieldKey, RuleFormSectionId } from './field-keys';
import { RulesUtils } from './rules-utils';
import type { BySection } from './sections';
import { lookupFieldKeysBySectionId } from './sections';

type Value = RuleConfigurationFormValue;
type Key = keyof Value;
/**
 * Null means that a field has nothing to show, so the builders can list their fields in display
 * order and leave the gaps to joinLimits.
 */
type Entry = Translatable | null;
type ErrorDisplays = FormState<Value>['errorDisplaysByControl'];

/**
 * Also the prefix for limit, which appends its name: 'domDaysMin' is looked up as
 * 'rulesEngine.configurationForm.collapsedDisplay.domDaysMin'.
 */
const COLLAPSED_DISPLAY = 'rulesEngine.configurationForm.collapsedDisplay';
const NONE_SELECTED = `${COLLAPSED_DISPLAY}.nonSelected`;

/** Fields whose errors the folded section lists; limits that it sets by itself have none to show. */
const FIELDS_WITHOUT_ERRORS: readonly Key[] = [
  RuleFieldKey.PRICING_MAX_PRICE,
  RuleFieldKey.PURCHASE_RADIUS_POSTAL_CODE,
  RuleFieldKey.INVENTORY_DAYS_MIN_ENABLED,
  RuleFieldKey.INVENTORY_DAYS_MIN,
  RuleFieldKey.INVENTORY_DAYS_MAX_ENABLED,
  RuleFieldKey.INVENTORY_DAYS_MAX,
];

/**
 * A minimum above its maximum is reported on the group and not on one control, so each such error
 * is tied here to the field whose name introduces it. For DOM it is the only error that can
 * appear, since all four fields of that section are in FIELDS_WITHOUT_ERRORS.
 */
const GROUP_ERRORS: BySection<{ error: string; field: Key }> = {
  [RuleFormSectionId.MILEAGE]: {
    error: CustomValidatorKey.MIN_EXCEEDS_MAX_MILEAGE,
    field: RuleFieldKey.MILEAGE_TOTAL_MIN,
  },
  [RuleFormSectionId.DOM]: {
    error: CustomValidatorKey.MIN_EXCEEDS_MAX_DOM,
    field: RuleFieldKey.INVENTORY_DAYS_MIN,
  },
};

/** What the sections of the configuration form show while they are folded. */
@Injectable({ providedIn: 'root' })
export class RulesFormService {
  private readonly texts = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  buildSelectedValuesDisplaysKeyedBySectionId(value: Value): BySection<string> {
    // Keeps an answer of "no" visible: the test is isPresent, not truthiness, and ifPresent words
    // a false as common.no.
    const present = (...keys: Key[]) => keys.map((key) => ifPresent(key, value[key]));
    // Drops 0, false and empty texts as well as null, so an adjustment of 0 or a retail guard that
    // is off adds nothing to the pricing summary.
    const truthy = (...keys: Key[]) =>
      keys.map((key) => (value[key] ? keyValue(key, String(value[key])) : null));
    const colors = value.vehicle_detail_excluded_colors;

    return {
      [RuleFormSectionId.AUDIENCE]: this.join(
        truthy('audience_target', 'audience_type'),
        'common.any',
      ),
      [RuleFormSectionId.PRICING]: this.join(
        truthy(
          'pricing_guidebook',
          'pricing_type',
          'pricing_condition',
          'pricing_adjustment_type',
          'pricing_adjustment_value',
          'pricing_retail_guard_enabled',
        ),
      ),
      [RuleFormSectionId.PURCHASE_RADIUS]:
        this.buildPurchaseRadiusCollapsedDisplay(value) ?? NONE_SELECTED,
      [RuleFormSectionId.MILEAGE]: this.buildMileageCollapsedDisplay(value) ?? NONE_SELECTED,
      [RuleFormSectionId.DOM]: this.buildDomCollapsedDisplay(value) ?? NONE_SELECTED,
      [RuleFormSectionId.CONDITION]: this.join(
        present(
          'condition_accidents',
          'condition_prior_rental',
          'condition_prior_canadian',
          'vehicle_certified_only',
        ),
      ),
      [RuleFormSectionId.VEHICLE_DETAILS]: this.join([
        ...present('vehicle_detail_navigation', 'vehicle_detail_sunroof', 'vehicle_detail_leather'),
        colors?.length
          ? keyValue(
              'vehicle_detail_excluded_colors',
              RulesUtils.joinedColorLabelsByHexCodes(colors, ' | ', (label) =>
                this.texts.translate(label),
              ),
            )
          : null,
      ]),
      [RuleFormSectionId.MECHANICAL]: this.join([
        ...present('mechanical_transmission'),
        ifAnyChosen('mechanical_drivetrain', value.mechanical_drivetrain),
        ifAnyChosen('mechanical_engine_cylinders', value.mechanical_engine_cylinders),
        ifAnyChosen('mechanical_fuel_type', value.mechanical_fuel_type),
      ]),
    };
  }

  /**
   * Counts can differ from the summaries: pricing counts just its retail guard, though its summary
   * lists six fields, and a mileage switch counts even while its number is still empty. Lists are
   * passed as lengths, so three chosen drivetrains add one and not three.
   */
  getSelectedValuesCountKeyedBySectionId(value: Value): BySection<number> {
    const answers = (...keys: Key[]) => keys.filter((key) => isPresent(value[key])).length;
    return {
      [RuleFormSectionId.AUDIENCE]: answers('audience_type', 'audience_target'),
      [RuleFormSectionId.PRICING]: countTrue([value.pricing_retail_guard_enabled]),
      [RuleFormSectionId.PURCHASE_RADIUS]: countTrue([value.purchase_radius_limit_enabled]),
      [RuleFormSectionId.MILEAGE]: countTrue([
        value.mileage_yearly_max_enabled,
        value.mileage_total_min_enabled,
        value.mileage_total_max_enabled,
      ]),
      [RuleFormSectionId.CONDITION]: answers(
        'condition_accidents',
        'condition_prior_rental',
        'condition_prior_canadian',
        'vehicle_certified_only',
      ),
      [RuleFormSectionId.MECHANICAL]: countTrue([
        value.mechanical_transmission,
        chosenOf(value.mechanical_drivetrain).length,
        chosenOf(value.mechanical_engine_cylinders).length,
        chosenOf(value.mechanical_fuel_type).length,
      ]),
      [RuleFormSectionId.VEHICLE_DETAILS]:
        countTrue([value.vehicle_detail_excluded_colors?.length]) +
        answers('vehicle_detail_leather', 'vehicle_detail_navigation', 'vehicle_detail_sunroof'),
    };
  }

  getFlattenedErrorDisplaysKeyedBySectionId(
    displays: ErrorDisplays,
    groupErrors: ValidationErrors | null | undefined,
  ): Record<RuleFormSectionId, string[]> {
    // Works for any section id: one without fields gives an empty list, and one without a group
    // error gives its field errors alone.
    const errorsOf = (id: RuleFormSectionId): string[] => {
      const fields = lookupFieldKeysBySectionId(id).flatMap((key) => {
        // A control without errors may hold no array at all, hence the check before mapping.
        const errors = FIELDS_WITHOUT_ERRORS.includes(key) ? null : displays?.[key];
        return Array.isArray(errors) ? errors.map((error) => this.fieldError(key, error)) : [];
      });
      const group = GROUP_ERRORS[id];
      // The validator's error value is itself the translation key of the message, which is why it
      // goes straight into a Translatable below.
      const groupError = group && groupErrors?.[group.error];
      return groupError
        ? [...fields, this.fieldError(group.field, new Translatable(groupError))]
        : fields;
    };
    // Runs over all the ids rather than the sections with fields, so that the cast to a full
    // Record holds and callers can read a list for each id without a check.
    const ids = Object.values(RuleFormSectionId);
    return Object.fromEntries(ids.map((id) => [id, errorsOf(id)])) as Record<
      RuleFormSectionId,
      string[]
    >;
  }

  /**
   * Returns null and not the fallback, so that a caller can tell "no limit" from a text; the
   * summary above adds NONE_SELECTED itself.
   */
  buildPurchaseRadiusCollapsedDisplay(value: Value): string | null {
    const { purchase_radius_limit_enabled, purchase_radius_limit } = value;
    return this.joinLimits([
      this.distance('purchaseRadius', purchase_radius_limit_enabled, purchase_radius_limit),
    ]);
  }

  buildMileageCollapsedDisplay(value: Value): string | null {
    return this.joinLimits([
      this.distance('mileageTotalMin', value.mileage_total_min_enabled, value.mileage_total_min),
      this.distance('mileageTotalMax', value.mileage_total_max_enabled, value.mileage_total_max),
      this.distance('mileageYearlyMax', value.mileage_yearly_max_enabled, value.mileage_yearly_max),
    ]);
  }

  buildDomCollapsedDisplay(value: Value): string | null {
    return this.joinLimits([
      limit('domDaysMin', value.inventory_days_min_enabled, 'numDays', value.inventory_days_min),
      limit('domDaysMax', value.inventory_days_max_enabled, 'numDays', value.inventory_days_max),
    ]);
  }

  private distance(name: string, isOn: boolean | null, value: number | null): Entry {
    // The unit comes from the session, so the parameter numMiles carries a finished text with
    // whatever unit odometerUnits names, not a bare count of miles.
    const text = numberWithUnits(value, ` ${this.vexaService.odometerUnits}`);
    return limit(name, isOn, 'numMiles', text);
  }

  /**
   * The fallback is handed back as a translation key, not as translated text.
   */
  private join(entries: readonly Entry[], fallback = NONE_SELECTED): string {
    return this.joinLimits(entries) ?? fallback;
  }

  private joinLimits(entries: readonly Entry[]): string | null {
    // An empty text has to become null here, as the callers choose their fallback with ??, which
    // would let '' through.
    return this.texts.compactJoin(entries) || null;
  }

  private fieldError(key: Key, error: Translatable): string {
    return this.texts.translate('rulesEngine.configurationForm.collapsedFieldError', {
      field: new Translatable(RulesUtils.lookupFieldDisplay(key)),
      errorText: error,
    });
  }
}

function keyValue(key: Key, value: string | Translatable | undefined): Translatable {
  return new Translatable('common.keyValue', {
    key: new Translatable(RulesUtils.lookupFieldLabel(key)),
    value,
  });
}

/**
 * Booleans become a translated yes or no, other values their plain text.
 */
function ifPresent(key: Key, value: unknown): Entry {
  if (!isPresent(value)) return null;
  const isAnswer = typeof value === 'boolean';
  // Meaningful for booleans only: a text such as 'AWD' would come out as common.any, so isAnswer
  // decides below whether the word is used.
  const word = `common.${RulesUtils.booleanToYesNoAny(value)}`;
  return keyValue(key, isAnswer ? new Translatable(word) : String(value));
}

function ifAnyChosen(key: Key, list: readonly string[] | null): Entry {
  const chosen = chosenOf(list);
  return chosen.length ? keyValue(key, joinNonEmpty(chosen, ' | ')) : null;
}

/**
 * Removes the "any" entry, which stands for no restriction, along with empty ones: a list of just
 * RULE_ANY_VALUE gives [], and so no summary entry and no count.
 */
function chosenOf(list: readonly string[] | null): string[] {
  return (list ?? []).filter((entry) => entry && entry !== RULE_ANY_VALUE);
}

function limit(
  name: string,
  isOn: boolean | null,
  param: string,
  value: string | number | null,
): Entry {
  // A number stays in the form value while its switch is off, so both have to be checked: 500 with
  // the switch off gives null.
  if (!isOn || !isPresent(value)) return null;
  return new Translatable(`${COLLAPSED_DISPLAY}.${name}`, { [param]: value });
}
