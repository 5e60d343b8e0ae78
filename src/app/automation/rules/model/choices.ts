/*
 * Supplies the choices that the rule editor and the list's tabs offer. Many of the lists are
 * derived from code objects, so a code added there becomes a choice by itself and then needs a
 * text under the matching key. The lists are built once when the module loads and are shared by
 * those who ask for them. Looking up a label goes through one helper, which answers null when
 * nothing matches.
 */
import { Choice, ChoiceUtils } from '@app/core/common/choices';
import { RulesNavTabId } from '@app/core/common/list-ids';
import {
  ELECTRIC_CYLINDERS,
  RULE_ANY_VALUE,
  RuleAdjustmentType,
  RuleAudienceTarget,
  RuleAudienceType,
  RuleDrivetrain,
  RuleEditorTabId,
  RuleFuelType,
  RuleGuidebook,
  RulePriceType,
  RulePricingCondition,
  RuleTransmission,
} from './codes';

type TextChoice<Id extends string = string> = Choice<Id, string>;

/** One choice for each code; `group` and the code's name make the key of its text. */
function choicesOf<Id extends string>(group: string, codes: Record<string, Id>): TextChoice<Id>[] {
  // The code's name goes into the label and its value becomes the id: an entry { FIRST: 'a' } in
  // group 'condition' gives the id 'a' and the label 'rulesEngine.choices.condition.FIRST'.
  return Object.entries(codes).map(([name, id]) => ({
    id,
    label: `rulesEngine.choices.${group}.${name}`,
  }));
}

/** The guidebooks' own names, the same in every language. */
const guidebooks: TextChoice<RuleGuidebook>[] = ChoiceUtils.fromStrings(
  Object.values(RuleGuidebook),
);
const priceTypes = choicesOf('priceType', RulePriceType);

/**
 * Labels from here are names ready to show.
 */
export const RuleGuidebookChoices = {
  getAll: () => guidebooks,
  getLabelById: (id: string | null | undefined): string | null => labelOf(guidebooks, id),
};

/**
 * Labels from here are keys of texts, unlike the guidebooks' names, so a caller has to translate
 * them before showing them.
 */
export const RulePriceTypeChoices = {
  getAll: () => priceTypes,
  getLabelById: (id: string | null | undefined): string | null => labelOf(priceTypes, id),
};

export const RulePricingConditionChoices = {
  // The constant is declared further down, which works because it is read only when getAll is
  // called. Reading it while this object is being built would throw.
  getAll: () => conditions,
};
const conditions = choicesOf('condition', RulePricingCondition);

/** The lists of the configuration form. Lists that can accept anything begin with "any". */
export const RuleChoiceBank = {
  adjustmentType: choicesOf('adjustmentType', RuleAdjustmentType),
  audienceTarget: choicesOf('audienceTarget', RuleAudienceTarget),
  audienceType: choicesOf('audienceType', RuleAudienceType),
  cylinders: [
    { id: RULE_ANY_VALUE, label: 'common.any' },
    ...ChoiceUtils.fromStrings(['3', '4', '5', '6', '8', '10', '12', ELECTRIC_CYLINDERS]),
  ],
  drivetrain: [
    { id: RULE_ANY_VALUE, label: 'common.any' },
    ...ChoiceUtils.fromStrings<string>(Object.values(RuleDrivetrain)),
  ],
  fuelType: choicesOf('fuelType', RuleFuelType),
  guidebook: guidebooks,
  /** One choice; none stands for any. */
  transmission: [{ id: null, label: 'common.any' }, ...choicesOf('transmission', RuleTransmission)],
};

/**
 * The last tab lists no rules: choosing it leads to the global settings, and the data service has
 * no status for it.
 */
export const RulesNavTabChoices: Choice<RulesNavTabId, string>[] = [
  { id: RulesNavTabId.ACTIVE, label: 'rulesList.tabs.active' },
  { id: RulesNavTabId.ARCHIVED, label: 'rulesList.tabs.archived' },
  { id: RulesNavTabId.GLOBAL_RULES, label: 'rulesList.tabs.globalRules' },
];

/** The views of the first editor. */
export const RuleEditorTabChoices = {
  Rules: { id: RuleEditorTabId.CONFIGURATION, label: 'rulesEngine.editor.tabs.rules.label' },
  AuditLog: { id: RuleEditorTabId.AUDIT_LOG, label: 'rulesEngine.editor.tabs.auditLog.label' },
  Purchases: { id: RuleEditorTabId.PURCHASES, label: 'rulesEngine.editor.tabs.purchases.label' },
} satisfies Record<string, Choice<RuleEditorTabId, string>>;

/**
 * An id that is null, undefined or not in the list finds no choice and gives null. Being a
 * function declaration, it is hoisted and can be used by the objects above.
 */
function labelOf(choices: readonly TextChoice[], id: string | null | undefined): string | null {
  return choices.find((choice) => choice.id === id)?.label ?? null;
}
