/*
 * Decides whether a rule may be sent to the back end, and speaks with the user where it may not or
 * where a doubt remains. Validation refuses an end date too far ahead or too many models, and
 * leaves no choice. The other checks only ask: about an unusual price adjustment, and about
 * overwriting what somebody else has changed. The methods that talk to the user answer with a
 * boolean, where true lets the save go on.
 */
import { Injectable, inject } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { TranslationService } from '@app/core/translation/translation.service';
import { undoneFields } from '@app/core/utils/changes-since';
import { dateFromToday, toApiDate } from '@app/core/utils/dates';
import { unique } from '@app/core/utils/lists';
import { dollarDisplay, withPercentSign } from '@app/core/utils/numbers';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { firstValueFrom } from 'rxjs';
import { RuleAdjustmentType } from '../model/codes';
import type { Rule } from '../model/rule';
import { RulesUtils } from '../model/rules-utils';
import {
  AMOUNT_ADJUSTMENT_WARNING_MAX,
  AMOUNT_ADJUSTMENT_WARNING_MIN,
  MAX_ADVANCE_SCHEDULING,
  PERCENT_ADJUSTMENT_WARNING_MAX,
  PERCENT_ADJUSTMENT_WARNING_MIN,
} from '../model/settings';
import { AggrModelsService } from './aggr-models.service';

/**
 * The two belong together: a value of 11 is unusual as a percentage, but can't be judged without
 * its type.
 */
type Adjustment = Pick<Rule, 'pricing_adjustment_type' | 'pricing_adjustment_value'>;

interface RuleChange {
  nextRule: Adjustment;
  previousRule?: Adjustment | null;
}

/**
 * Keyed by the type of adjustment, so that limits and their display can't be mixed up between
 * percent and dollars.
 */
const BOUNDS = {
  [RuleAdjustmentType.PERCENT]: {
    min: PERCENT_ADJUSTMENT_WARNING_MIN,
    max: PERCENT_ADJUSTMENT_WARNING_MAX,
    display: (bound: number) => withPercentSign(bound),
  },
  [RuleAdjustmentType.AMOUNT]: {
    min: AMOUNT_ADJUSTMENT_WARNING_MIN,
    max: AMOUNT_ADJUSTMENT_WARNING_MAX,
    display: (bound: number) => dollarDisplay(bound),
  },
};

/** Stands between "save" and the back end: refuses what can't be, and asks about what is unusual. */
@Injectable({ providedIn: 'root' })
export class RulesValidationService {
  private readonly confirmService = inject(ConfirmService);
  private readonly aggrModelsService = inject(AggrModelsService);
  private readonly texts = inject(TranslationService);

  /** Whether the rule may be saved in place of `former`; the user has been told why not. */
  async validateRuleAsync(
    rule: Rule | null | undefined,
    former: Rule | null = null,
  ): Promise<boolean> {
    // Without a rule there is nothing to explain, so this refusal shows no dialog.
    if (!rule) return false;
    if (this.exceedsMaxEndDate(rule.end_date)) {
      return this.refuse(
        'rulesEngine.modals.advanceScheduling.title',
        'rulesEngine.modals.advanceScheduling.description',
      );
    }
    // Comes after the date, which needs no waiting, so a rule failing both shows one dialog only.
    // The text is fetched after the check, once that has failed.
    if (await this.aggrModelsService.passesValidityCheck(rule, former)) return true;
    return this.refuse(
      'rulesEngine.modals.aboveModelLimit.title',
      this.aggrModelsService.getErrorNotification(),
    );
  }

  async displayConditionalWarningsForRuleCreate({ nextRule }: RuleChange): Promise<boolean> {
    const description = this.getAdjustmentAmountWarning(nextRule);
    if (!description) return true;
    const answer$ = this.confirmService.doBasicYesNoConfirm({
      title: 'common.areYouSure?',
      description,
      cancelLabel: 'common.no',
      confirmLabel: 'common.yes',
    });
    // Anything but a clear yes holds the save back.
    return !!(await firstValueFrom(answer$));
  }

  /** A rule that was unusual before is not asked about again. */
  async displayConditionalWarningsForRuleUpdate(change: RuleChange): Promise<boolean> {
    const { previousRule } = change;
    // It is enough that the former value was out of bounds: going from 11 to 50 percent raises no
    // question either.
    if (previousRule && this.getAdjustmentAmountWarning(previousRule)) return true;
    return this.displayConditionalWarningsForRuleCreate(change);
  }

  /** Whoever undoes what a colleague has changed meanwhile knows it. */
  async confirmUndoing<T extends object>(
    sent: Partial<T>,
    opened: T | null,
    read: () => Promise<T>,
  ): Promise<boolean> {
    if (!opened) return true;
    // Without an answer the save goes out, and tells what is wrong.
    const now = await read().catch(() => opened);
    // Only fields that are sent matter. If a colleague set the maximum price to 25,000 and 30,000
    // is sent, the user is asked; if both chose 30,000, or the colleague changed only the title,
    // not.
    const names = undoneFields(sent, opened, now).map((key) =>
      // A limit and its switch have the same name.
      this.texts.translate(RulesUtils.lookupFieldDisplay(key), { enabledOrDisabled: '' }).trim(),
    );
    const fields = unique(names).join(', ');
    // With no names left there is nothing to confirm.
    return !fields || this.confirmService.mayReplace(fields);
  }

  getAdjustmentAmountWarning(rule: Adjustment): Translatable | null {
    const { pricing_adjustment_type: type, pricing_adjustment_value: value } = rule;
    const bounds = type && BOUNDS[type];
    // Only null counts as no value; 0 is compared like other numbers. A rule without a type has no
    // bounds and gives no warning.
    if (!bounds || value === null) return null;
    const { min, max, display } = bounds;
    const warning = 'rulesEngine.alert.validation.adjustmentAmount';
    // The bound itself is still usual, as the comparison is strict: 10 percent passes where 11 is
    // asked about. The text names the bound, not the value entered.
    if (value > max) return new Translatable(`${warning}.aboveMax`, { formattedMax: display(max) });
    if (value < min) return new Translatable(`${warning}.belowMin`, { formattedMin: display(min) });
    return null;
  }

  exceedsMaxEndDate(endDate: string | null | undefined): boolean {
    const day = toApiDate(endDate);
    const latestDay = toApiDate(dateFromToday(MAX_ADVANCE_SCHEDULING));
    // The last allowed day passes, and so does a rule without an end date. Both sides go through
    // toApiDate, since the comparison needs them in the same form.
    return !!day && !!latestDay && day > latestDay;
  }

  private async refuse(title: string, description: string | Translatable): Promise<boolean> {
    // Waits until the dialog is closed. The answer is false however that happens, so callers can
    // return it directly.
    await firstValueFrom(this.confirmService.doBasicConfirm({ title, description }));
    return false;
  }
}
