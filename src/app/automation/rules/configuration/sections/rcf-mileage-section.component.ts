/*
 * Describes a yearly maximum and a total minimum and maximum as rows for the shared limits
 * template. The yearly row has no pair error, so only the errors of its own control mark it. The
 * two total rows share one, which marks both when the form group carries it but is told by the
 * minimum alone. The unit label stays null, as in the base.
 */
import { Component } from '@angular/core';
import { CustomValidatorKey } from '@app/ui/forms/base/custom-validators';
import { RuleFieldKey, RuleFormSectionId } from '../../model/field-keys';
import { LimitRow, LimitsSectionBase, limitsSectionImports } from './limits-section.base';

const TEXTS = 'rulesEngine.configurationForm.mileage';
const pairError = CustomValidatorKey.MIN_EXCEEDS_MAX_MILEAGE;

@Component({
  selector: 'rcf-mileage-section',
  imports: limitsSectionImports,
  templateUrl: './limits-section.html',
})
export class RcfMileageSectionComponent extends LimitsSectionBase {
  protected readonly sectionId = RuleFormSectionId.MILEAGE;
  protected readonly texts = TEXTS;
  protected readonly rows: readonly LimitRow[] = [
    {
      texts: `${TEXTS}.yearlyMax`,
      switchKey: RuleFieldKey.MILEAGE_YEARLY_MAX_ENABLED,
      valueKey: RuleFieldKey.MILEAGE_YEARLY_MAX,
    },
    {
      texts: `${TEXTS}.totalMin`,
      switchKey: RuleFieldKey.MILEAGE_TOTAL_MIN_ENABLED,
      valueKey: RuleFieldKey.MILEAGE_TOTAL_MIN,
      pairError,
      tellsPairError: true,
    },
    {
      texts: `${TEXTS}.totalMax`,
      switchKey: RuleFieldKey.MILEAGE_TOTAL_MAX_ENABLED,
      valueKey: RuleFieldKey.MILEAGE_TOTAL_MAX,
      pairError,
    },
  ];
}
