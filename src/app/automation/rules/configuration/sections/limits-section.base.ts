import { Directive } from '@angular/core';
import type { CustomValidatorKey } from '@app/ui/forms/base/custom-validators';
import type { UiText } from '@app/ui/ui-text';
import type { RuleConfigurationFormValue } from '../../model/configuration-form-value';
import type { RuleFormSectionId } from '../../model/field-keys';
import { RuleMileageRowComponent } from '../rows/rule-mileage-row.component';
import { RuleFormSectionComponent } from '../rule-form-section.component';
import { BaseRcfSectionComponent } from './base-rcf-section.component';

export interface LimitRow {
  texts: string;
  switchKey: keyof RuleConfigurationFormValue;
  valueKey: keyof RuleConfigurationFormValue;
  /** The error of a lower and an upper limit that exclude each other; the lower one tells of it. */
  pairError?: CustomValidatorKey;
  tellsPairError?: true;
}

export const limitsSectionImports = [RuleFormSectionComponent, RuleMileageRowComponent];

/** A card of limits that are switched on one by one. Draws `limits-section.html`. */
@Directive()
export abstract class LimitsSectionBase extends BaseRcfSectionComponent {
  protected abstract readonly sectionId: RuleFormSectionId;
  protected abstract readonly texts: string;
  protected abstract readonly rows: readonly LimitRow[];
  protected readonly unitLabel: UiText = null;

  protected hasError({ valueKey, pairError }: LimitRow): boolean {
    const { controls, errors } = this.fg();
    return !!controls[valueKey].errors || (!!pairError && !!errors?.[pairError]);
  }

  protected errorsToTell({ pairError, tellsPairError }: LimitRow): string[] {
    return pairError && tellsPairError ? [pairError] : [];
  }
}
