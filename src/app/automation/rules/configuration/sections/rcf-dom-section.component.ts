/*
 * Describes a minimum and a maximum of days as data for the shared limits template, with no logic
 * of its own. Both rows name the same pair error, so hasError of the base marks both when the form
 * group carries it. Only the minimum has tellsPairError, so errorsToTell returns the message for
 * that row and not a second time for the maximum.
 */
import { Component } from '@angular/core';
import { CustomValidatorKey } from '@app/ui/forms/base/custom-validators';
import { RuleFieldKey, RuleFormSectionId } from '../../model/field-keys';
import { LimitRow, LimitsSectionBase, limitsSectionImports } from './limits-section.base';

const TEXTS = 'rulesEngine.configurationForm.dom';
const pairError = CustomValidatorKey.MIN_EXCEEDS_MAX_DOM;

/** For how long a vehicle has been on the market. */
@Component({
  selector: 'rcf-dom-section',
  imports: limitsSectionImports,
  templateUrl: './limits-section.html',
})
export class RcfDomSectionComponent extends LimitsSectionBase {
  protected readonly sectionId = RuleFormSectionId.DOM;
  protected readonly texts = TEXTS;
  protected override readonly unitLabel = `${TEXTS}.unit`;
  protected readonly rows: readonly LimitRow[] = [
    {
      texts: `${TEXTS}.daysMin`,
      switchKey: RuleFieldKey.INVENTORY_DAYS_MIN_ENABLED,
      valueKey: RuleFieldKey.INVENTORY_DAYS_MIN,
      pairError,
      tellsPairError: true,
    },
    {
      texts: `${TEXTS}.daysMax`,
      switchKey: RuleFieldKey.INVENTORY_DAYS_MAX_ENABLED,
      valueKey: RuleFieldKey.INVENTORY_DAYS_MAX,
      pairError,
    },
  ];
}
