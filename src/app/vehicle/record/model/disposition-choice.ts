/*
 * Offers each disposition as a choice, such as 'prospect' labelled by
 * 'appraisalDisposition.prospect.label'.
 */
import { ChoiceUtils } from '@app/core/common/choices';
import { APPRAISAL_DISPOSITION } from './codes';

export class AppraisalDispositionChoice extends ChoiceUtils {
  static override readonly ALL = Object.values(APPRAISAL_DISPOSITION).map((id) => ({
    id,
    label: `appraisalDisposition.${id}.label`,
  }));
}
