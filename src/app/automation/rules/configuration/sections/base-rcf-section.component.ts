/*
 * Gives the configuration cards a shared form input and a single way out for edits: a card reads
 * the group it is given and reports a key with its new value, and whoever binds the output decides
 * what becomes of it. The events of the form trigger a redraw, so a card also follows changes that
 * it didn't ask for.
 */
import { Directive, OnInit, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { RuleChoiceBank } from '../../model/choices';
import type { RuleConfigurationFormValue } from '../../model/configuration-form-value';
import { RuleFieldKey, RuleFormSectionId } from '../../model/field-keys';
import { RulesUtils } from '../../model/rules-utils';
import type { RuleConfigurationFormGroup } from '../config-form.service';

export interface RuleFieldChange {
  key: keyof RuleConfigurationFormValue;
  value: unknown;
}

/** Base of the cards of the configuration form. They show the form, which makes all changes itself. */
@Directive()
export abstract class BaseRcfSectionComponent extends BaseComponent implements OnInit {
  readonly fg = input.required<RuleConfigurationFormGroup>();

  readonly onValueChange = output<RuleFieldChange>();

  protected readonly RuleFieldKey = RuleFieldKey;
  protected readonly RuleFormSectionId = RuleFormSectionId;
  protected readonly choiceBank = RuleChoiceBank;
  protected readonly ignoredFieldWarningsVisible = RulesUtils.warningFieldsVisible();

  ngOnInit(): void {
    // A required input can't be read before it is bound, which rules out the constructor. The
    // subscription belongs to the group that is bound at this moment.
    this.takeUntilDestroyed(this.fg().events).subscribe(() => this.redraw());
  }

  setField(key: RuleFieldChange['key'], value: unknown): void {
    this.onValueChange.emit({ key, value });
  }
}
