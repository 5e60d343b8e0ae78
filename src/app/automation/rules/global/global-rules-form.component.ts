/*
 * Edits the monthly caps on offers and spending, each a switch with a number beside it, and one
 * further switch. The validators of a number depend on its switch: they are chosen when the form
 * is built and exchanged whenever the switch is set. Changes, validity and the available actions
 * run through the base form. Saving is the task of GlobalRulesService, which is asked here just
 * whether the current values are already on their way.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { asksWhileUnsaved } from '@app/ui/dialogs/unsaved-form';
import { GridAction, GridActionId, GridActions } from '@app/ui/forms/base/actions';
import { BaseFormComponent, FlatFormGroup } from '@app/ui/forms/base/base-form.component';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import type { FormState } from '@app/ui/forms/base/form-state';
import { isFormUnsent } from '@app/ui/forms/base/unsent-fields';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { RuleSwitchableRowComponent } from '../configuration/rows/rule-switchable-row.component';
import { RuleConfigurationValidators } from '../configuration/rule-configuration-validators';
import { RuleFormSectionComponent } from '../configuration/rule-form-section.component';
import { GlobalRulesFieldKey, RuleFormSectionId } from '../model/field-keys';
import type { GlobalRulesFormValue } from '../model/global-rules';
import { RulesStore } from '../store/rules.store';
import { isSwitchableField } from '../model/sections';
import { GlobalRulesService } from './global-rules.service';

type Value = GlobalRulesFormValue;

const TEXTS = 'rulesEngine.globalRulesForm.purchaseLimits';

/** The dealership's caps on automated offers and spending. */
@Component({
  selector: 'global-rules-form',
  imports: [
    FloatingActionsBarComponent,
    FormControlContainerComponent,
    NumberInputComponent,
    RuleFormSectionComponent,
    RuleSwitchableRowComponent,
    TranslationComponent,
  ],
  templateUrl: './global-rules-form.component.html',
  styleUrl: './global-rules-form.component.scss',
})
export class GlobalRulesFormComponent extends BaseFormComponent<Value> {
  protected readonly rulesStore = inject(RulesStore);
  private readonly user = inject(VexaService).currentUser;

  protected readonly RuleFormSectionId = RuleFormSectionId;
  protected readonly GlobalRulesFieldKey = GlobalRulesFieldKey;
  /**
   * The template can draw both caps from this list. The const assertion keeps the keys as exact
   * values instead of widening them to the whole enum.
   */
  protected readonly caps = [
    {
      texts: `${TEXTS}.maximumMonthlyOffers`,
      switchKey: GlobalRulesFieldKey.MAXIMUM_MONTHLY_OFFERS_ENABLED,
      valueKey: GlobalRulesFieldKey.MAXIMUM_MONTHLY_OFFERS,
    },
    {
      texts: `${TEXTS}.maximumMonthlySpend`,
      switchKey: GlobalRulesFieldKey.MAXIMUM_MONTHLY_SPEND_ENABLED,
      valueKey: GlobalRulesFieldKey.MAXIMUM_MONTHLY_SPEND,
    },
  ] as const;

  constructor() {
    super();
    const service = inject(GlobalRulesService);
    // Values under way to the server don't count as unsaved. Anything typed after pressing save
    // differs from them and does count again.
    asksWhileUnsaved({
      isPending: () => this.hasChanges,
      isSaving: () => service.isBeingSaved(this.formState?.formValue),
    });
    // Opens the section that holds the caps, so that unsent input is not left behind a closed
    // heading.
    if (isFormUnsent('global-rules-form')) {
      this.rulesStore.handleSectionExpanded(RuleFormSectionId.PURCHASE_LIMITS, true);
    }
  }

  /**
   * A missing user, profile or feature list counts as the feature being off.
   */
  protected hasNegativeRules(): boolean {
    return !!this.user()?.profile?.features?.ma_negative_rules;
  }

  protected override buildForm(value: Partial<Value>): FlatFormGroup<Value> {
    // Gives the validators for a cap as its switch stands in the initial value. If there are none
    // for that switch, the field goes without, and an empty list keeps the spread below working.
    const cap = (switchKey: 'maximum_monthly_offers_enabled' | 'maximum_monthly_spend_enabled') =>
      RuleConfigurationValidators.getSwitchableFieldValidators(switchKey, value[switchKey])
        ?.validators ?? [];
    // Missing switches become false, so that each holds a real boolean from the start. Numbers
    // stay as they are, including undefined.
    return new FormGroup({
      maximum_monthly_offers_enabled: this.field(!!value.maximum_monthly_offers_enabled),
      maximum_monthly_offers: this.field(
        value.maximum_monthly_offers,
        ...cap('maximum_monthly_offers_enabled'),
      ),
      maximum_monthly_spend_enabled: this.field(!!value.maximum_monthly_spend_enabled),
      maximum_monthly_spend: this.field(
        value.maximum_monthly_spend,
        ...cap('maximum_monthly_spend_enabled'),
      ),
      dsa_match_ma_rules_only: this.field(!!value.dsa_match_ma_rules_only),
    }) as FlatFormGroup<Value>;
  }

  /**
   * Setting a switch also changes the rules for its number. Other keys go straight to the base
   * class.
   */
  override setField(key: string, value: unknown): void {
    if (isSwitchableField(key)) {
      // The validators are fetched for the new position of the switch, since the form still holds
      // the old one at this point.
      const limit = RuleConfigurationValidators.getSwitchableFieldValidators(key, !!value);
      const control = limit && this.formGroup?.get(limit.valueFieldKey);
      // An empty field says at once why there is nothing to save.
      if (value) control?.markAsTouched();
      // This replaces the earlier validators rather than adding to them, so switching back and
      // forth doesn't pile them up.
      control?.setValidators(limit?.validators ?? []);
      // Angular doesn't check a control again when its validators are exchanged. Without this call
      // the number would keep the validity it had under the old switch position.
      control?.updateValueAndValidity();
    }
    super.setField(key, value);
  }

  protected override calculateAvailableActions(state: FormState<Value>): GridAction[] {
    // An untouched form offers nothing. A changed one can be cancelled, but it can be saved only
    // while it is valid.
    if (!state.hasChanges) return [];
    return state.isValid ? [GridActions.Cancel, GridActions.Save] : [GridActions.Cancel];
  }

  override handleAction(actionId: string): void {
    // The fields go back to the initial value before the base class deals with the same action.
    if (actionId === GridActionId.Cancel) this.rebuildForm(this.initialFormValue() ?? null);
    super.handleAction(actionId);
  }
}
