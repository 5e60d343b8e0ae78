import { ChoiceUtils } from '@app/shell/common/choices';
import { APPRAISAL_DISPOSITION } from './codes';

export class AppraisalDispositionChoice extends ChoiceUtils {
  static override readonly ALL = Object.values(APPRAISAL_DISPOSITION).map((id) => ({
    id,
    label: `appraisalDisposition.${id}.label`,
  }));
}
