/*
 * Shapes the five basic fields of a rule for a form, either from defaults with the given values
 * laid over them or copied from an existing rule.
 */
import type { Rule } from './rule';

export type RuleBasicInfoFormValue = Pick<
  Rule,
  'enabled' | 'title' | 'description' | 'start_date' | 'end_date'
>;

export const RuleBasicInfoFormValue = {
  create(partial: Partial<RuleBasicInfoFormValue> = {}): RuleBasicInfoFormValue {
    return {
      enabled: false,
      title: null,
      description: null,
      start_date: null,
      end_date: null,
      ...partial,
    };
  },

  fromRule({ enabled, title, description, start_date, end_date }: Rule): RuleBasicInfoFormValue {
    return { enabled, title, description, start_date, end_date };
  },
};
