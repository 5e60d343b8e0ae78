/*
 * Weighs the number of models in use against the allowed number and prepares the flags and
 * messages that go with it. create derives everything from the count, the limit and a possible
 * refusal, while empty gives a neutral start without messages. Warning and error never show
 * together: the error takes precedence.
 */
import { AppFont } from '@app/core/common/colors';
import { Translatable } from '@app/core/common/translatable';
import { MODEL_COUNT_WARNING_RATIO } from './settings';

/** The models in enabled rules for consumers, against what the dealership's product allows. */
export interface AggregateModels {
  consumedCount: number;
  allowedCount: number;
  /**
   * Isn't cleared when the limit is passed; showWarning is the flag that takes the error into
   * account.
   */
  isAboveWarningThreshold: boolean;
  isAboveAllowedLimit: boolean;
  showWarning: boolean;
  showError: boolean;
  /** Absent until the count was asked for. */
  messages?: {
    description: Translatable;
    count: Translatable;
    max: Translatable;
    errorNotification: Translatable;
    warningNotification: Translatable;
  };
}

const COUNT_MESSAGE = 'rulesEngine.configurationForm.activeConsumerModelCountMessage';
const THRESHOLD_ALERT = 'rulesEngine.alert.modelCountThreshold.beforeLink';

export const AggregateModels = {
  empty: (): AggregateModels => ({
    consumedCount: 0,
    allowedCount: 0,
    isAboveWarningThreshold: false,
    isAboveAllowedLimit: false,
    showWarning: false,
    showError: false,
  }),

  /** `isRefused` when the back end already said that the limit is passed. */
  create(count: number | null, allowedCount: number, isRefused = false): AggregateModels {
    // A missing count is treated as 0, so it can't pass the limit by itself, though a refusal
    // still can.
    const consumedCount = count ?? 0;
    const isAboveWarningThreshold = AggregateModels.exceedsWarning(consumedCount, allowedCount);
    // Using up the limit exactly is allowed: with 100 allowed, 100 is no error and 101 is. A
    // refusal counts even then, because the count at hand may still be 100 when the change that
    // would exceed it was turned down.
    const isAboveAllowedLimit = isRefused || consumedCount > allowedCount;
    return {
      consumedCount,
      allowedCount,
      isAboveWarningThreshold,
      isAboveAllowedLimit,
      showWarning: isAboveWarningThreshold && !isAboveAllowedLimit,
      showError: isAboveAllowedLimit,
      messages: {
        description: new Translatable(`${COUNT_MESSAGE}.description`),
        count: new Translatable(String(consumedCount), {}, { fontFamily: AppFont.AG_BOLD }),
        max: new Translatable(`${COUNT_MESSAGE}.ofMaxLimit`, { max: allowedCount }),
        errorNotification: AggregateModels.errorNotification(allowedCount),
        warningNotification: new Translatable(`${THRESHOLD_ALERT}.warning`, { allowedCount }),
      },
    };
  },

  // Reaching the threshold is enough. With an allowedCount of 0 the threshold is 0 too, so even a
  // count of 0 meets it.
  exceedsWarning: (count: number, allowedCount: number): boolean =>
    count >= MODEL_COUNT_WARNING_RATIO * allowedCount,

  // Needs only the limit, so the message can also be made where no count is known.
  errorNotification: (allowedCount: number): Translatable =>
    new Translatable(`${THRESHOLD_ALERT}.error`, { allowedCount }),
};
