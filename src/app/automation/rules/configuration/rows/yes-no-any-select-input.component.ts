/*
 * Offers a nullable boolean as a three-way dropdown. RulesUtils turns the boolean into an answer
 * id on the way in and the picked id back into a boolean on the way out, so parents don't deal
 * with the ids.
 */
import { Component, input, output } from '@angular/core';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputBase } from '@app/ui/forms/inputs/select-input-base';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { RulesUtils } from '../../model/rules-utils';

/** Yes, no, or any: true, false, or null. */
@Component({
  selector: 'yes-no-any-select-input',
  imports: [SelectInputComponent],
  template: `
    <select-input
      [aria-label]="ariaLabel()"
      [options]="answers"
      [defaultOption]="defaultOption()"
      [value]="RulesUtils.booleanToYesNoAny(booleanValue())"
      [width]="width() ?? '98px'"
      [disabled]="disabled()"
      [isLoading]="isLoading()"
      [hasError]="hasError()"
      [hasWarning]="hasWarning()"
      [selectStyle]="selectStyle()"
      [iconColor]="iconColor()"
      (change)="change.emit($event)"
      (onChange)="valueChanged.emit(RulesUtils.yesNoAnyToBoolean($event))"
      (onFocus)="onFocus.emit()"
      (onBlur)="onBlur.emit()"
    />
  `,
})
export class YesNoAnySelectInputComponent extends SelectInputBase {
  readonly booleanValue = input<boolean | number | null>();

  readonly valueChanged = output<boolean | null>();

  /**
   * A template reaches only members of its class, so the imported helper is made one.
   */
  protected readonly RulesUtils = RulesUtils;
  /**
   * The ids have to be the ones that the two RulesUtils conversions work with; the labels are free
   * to change.
   */
  protected readonly answers: readonly Choice[] = [
    { id: 'any', label: 'common.any' },
    { id: 'yes', label: 'yes' },
    { id: 'no', label: 'no' },
  ];
}
