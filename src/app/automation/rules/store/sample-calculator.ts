/*
 * Works out a sample price from the adjustment fields of the configuration form. The adjustment is
 * reduced to one dollar amount, which is added to a fixed guidebook value; that same amount feeds
 * the number, its display text and its label, so the three agree. The labels of guidebook and
 * price type are only passed along for the text and do not affect the sum.
 */
import { Translatable } from '@app/core/common/translatable';
import { dollarDisplay, round, toNumberOrNull } from '@app/core/utils/numbers';
import { RuleGuidebookChoices, RulePriceTypeChoices } from '../model/choices';
import { RuleAdjustmentType } from '../model/codes';
import type { RuleConfigurationFormValue } from '../model/configuration-form-value';
import type { SampleCalculatorValues } from './rules-state';

const GUIDEBOOK_VALUE = 10_000;
const SAMPLE_TEXTS = 'rulesEngine.configurationForm.sampleCalculator';

/** What the rule would pay for a vehicle that the guidebook values at $10,000. */
export function getSampleCalculatorValues(
  value: RuleConfigurationFormValue,
): SampleCalculatorValues {
  const amount = adjustmentOf(value);
  const total = GUIDEBOOK_VALUE + amount;
  const guidebook = RuleGuidebookChoices.getLabelById(value.pricing_guidebook);
  const priceType = RulePriceTypeChoices.getLabelById(value.pricing_type);
  return {
    typedValue: GUIDEBOOK_VALUE,
    typedValueDisplay: dollars(GUIDEBOOK_VALUE),
    typedValueLabel: new Translatable(`${SAMPLE_TEXTS}.typedValueLabel`, {
      guidebook: guidebook && new Translatable(guidebook),
      priceType: priceType && new Translatable(priceType),
    }),
    adjustmentAmountLabel: new Translatable(`${SAMPLE_TEXTS}.adjustmentAmount`, {
      formattedAmount: dollars(amount),
    }),
    adjustmentAmountValue: amount,
    adjustmentAmountValueDisplay: dollars(amount),
    total,
    totalDisplay: dollars(total),
  };
}

/**
 * Where toNumberOrNull gives null the adjustment counts as 0, and a type other than these two
 * gives 0 as well, so the total is then the guidebook value itself. A percentage of 5 becomes 5 /
 * 100 * 10,000 = 500, for a total of 10,500.
 */
function adjustmentOf(value: RuleConfigurationFormValue): number {
  const adjustment = toNumberOrNull(value.pricing_adjustment_value) ?? 0;
  switch (value.pricing_adjustment_type) {
    case RuleAdjustmentType.AMOUNT:
      return adjustment;
    case RuleAdjustmentType.PERCENT:
      return round((adjustment / 100) * GUIDEBOOK_VALUE);
    default:
      return 0;
  }
}

const dollars = (value: number): string => dollarDisplay(value) ?? '';
