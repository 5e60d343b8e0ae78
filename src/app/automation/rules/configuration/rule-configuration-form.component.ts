/*
 * Holds the criteria of a rule while they are edited, and keeps validators, locks and dependent
 * fields in step with them. An edit comes in through setField, which works out what follows from
 * it, puts the new rules in place, writes the dependents and then leaves the edited field to the
 * base class. From the other side, streams of the store mark the form as sent or have it rebuilt,
 * and a lock arrives through the disabled input. Edits and locks both go through applyRules, which
 * is given a whole form value and so can run before the controls hold it.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { YearRange } from '@app/core/common/year-range';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BaseFormComponent } from '@app/ui/forms/base/base-form.component';
import { RuleChoiceBank } from '../model/choices';
import type { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { RulesUtils } from '../model/rules-utils';
import { RulesStore } from '../store/rules.store';
import {
  ConfigFormService,
  RuleConfigurationFormGroup,
  isFieldLocked,
  isForConsumers,
} from './config-form.service';
import { ConsumerVehiclesWarningComponent } from './consumer-vehicles-warning.component';
import { RuleConfigurationValidators } from './rule-configuration-validators';
import { RcfAudienceSectionComponent } from './sections/rcf-audience-section.component';
import { RcfConditionSectionComponent } from './sections/rcf-condition-section.component';
import { RcfDomSectionComponent } from './sections/rcf-dom-section.component';
import { RcfMechanicalSectionComponent } from './sections/rcf-mechanical-section.component';
import { RcfMileageSectionComponent } from './sections/rcf-mileage-section.component';
import { RcfPricingSectionComponent } from './sections/rcf-pricing-section.component';
import { RcfPurchaseRadiusSectionComponent } from './sections/rcf-purchase-radius-section.component';
import { RcfVehicleDetailsSectionComponent } from './sections/rcf-vehicle-details-section.component';

type Value = RuleConfigurationFormValue;

/** Whom a rule buys from, at what price, and which vehicles. */
@Component({
  selector: 'rule-configuration-form',
  imports: [
    ConsumerVehiclesWarningComponent,
    RcfAudienceSectionComponent,
    RcfConditionSectionComponent,
    RcfDomSectionComponent,
    RcfMechanicalSectionComponent,
    RcfMileageSectionComponent,
    RcfPricingSectionComponent,
    RcfPurchaseRadiusSectionComponent,
    RcfVehicleDetailsSectionComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-configuration-form.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }
  `,
})
export class RuleConfigurationFormComponent extends BaseFormComponent<Value> {
  private readonly rulesStore = inject(RulesStore);
  private readonly configFormService = inject(ConfigFormService);
  private readonly user = inject(VexaService).currentUser;

  protected readonly guidebookChoices = computed(() =>
    RulesUtils.getRuleGuidebookChoices(this.user()?.profile),
  );
  /**
   * Handed on without their object. Both work from module constants and don't use `this`; a
   * version that did would break here.
   */
  protected readonly getPriceTypeChoices = RuleConfigurationValidators.getPriceTypeChoices;
  protected readonly getPricingConditionChoices =
    RuleConfigurationValidators.getPricingConditionChoices;
  protected readonly isForConsumers = isForConsumers;
  protected readonly warningFieldsVisible = RulesUtils.warningFieldsVisible;
  protected readonly audienceTypes = RuleChoiceBank.audienceType;

  /**
   * Whether the value that the form was last built from left this switch unset. buildForm sets it,
   * getAdjustedFormValue reads it.
   */
  private isTotalMinUnset = false;

  constructor() {
    super();
    // Comes after the base's own effect: a rule that was just saved is taken over before its lock
    // ends, and isn't reported as changed.
    effect(() => {
      const isLocked = this.disabled();
      // applyLock reads further signals, disabled() among them. Untracked, they can't make the
      // effect run again; only the read above does.
      untracked(() => this.duringCheck(() => this.applyLock(isLocked)));
    });
    this.takeUntilDestroyed(this.rulesStore.formsSent$).subscribe(() => this.noteSent());
    this.takeUntilDestroyed(this.rulesStore.formsRebuildTrigger$).subscribe(() =>
      this.rebuildForm(this.initialFormValue() ?? null),
    );
    this.takeUntilDestroyed(this.rulesStore.configurationFormValueUpdated$).subscribe((value) =>
      this.rebuildForm(value),
    );
  }

  protected override buildForm(value: Partial<Value>): RuleConfigurationFormGroup {
    // Loose equality on purpose: a partial value may lack the key, and undefined counts as unset
    // just like null. A stored false doesn't.
    this.isTotalMinUnset = value.mileage_total_min_enabled == null;
    return this.configFormService.buildForm(this.disabled(), value);
  }

  /** A second view of the same rule goes on with what was typed in the first. */
  protected override subscribeToFormChanges(): void {
    const edited = this.rulesStore.getState().configurationFormState;
    if (edited?.hasChanges) this.rebuildForm(edited.formValue);
    super.subscribeToFormChanges();
  }

  /** Fields typed in since the save stay, and may ask for other rules than the record does. */
  protected override resetCustomValidatorsByFormValue(value: Value): void {
    this.applyRules(value);
    // A rule keeps its own.
    if (!isForConsumers(value) || value.purchase_radius_postal_code) return;
    const postalCode = this.configFormService.dealerPostalCodeOr(value);
    this.formGroup?.controls.purchase_radius_postal_code.setValue(postalCode);
  }

  /** A switch that was never set isn't the same as one that is off: the rule would count as changed. */
  protected override getAdjustedFormValue(value: Value): Value {
    // With null on record, a switch that is turned on reports true, and turned off again reports
    // null instead of false, which equals the record once more.
    return this.isTotalMinUnset && !value.mileage_total_min_enabled
      ? { ...value, mileage_total_min_enabled: null }
      : value;
  }

  override setField(key: string, value: unknown): void {
    const group = this.formGroup;
    if (!group) return;
    // The raw value also holds the disabled fields, such as a locked postal code, which `value`
    // would leave out.
    const former = group.getRawValue() as Value;
    const dependents = this.configFormService.getDependentFields(key, value, former);
    // The edited key comes last, so a dependent of the same name can't override what was typed.
    // The rules go in before the values, so each value set below is checked against the new rules
    // and not the former ones.
    this.applyRules({ ...former, ...dependents, [key]: value });
    // All of them are in before the form publishes its state.
    for (const [name, dependent] of Object.entries(dependents)) {
      group.get(name)?.setValue(dependent, { onlySelf: true });
    }
    super.setField(key, value);
  }

  /**
   * Takes its bounds from the same lookup as the radius validators, so the range shown and the
   * range enforced agree.
   */
  protected radiusRange({ audience_target }: Value): string | null {
    const range = RulesUtils.getPurchaseRadiusMinMaxByAudienceTarget(audience_target);
    return YearRange.toCommaSeparatedRangeDisplay(range);
  }

  private applyLock(isLocked: boolean): void {
    const group = this.formGroup;
    // Angular calls a group disabled only when all of its controls are, so a single locked field
    // doesn't count as a locked form here.
    if (!group || group.disabled === isLocked) return;
    this.applyRules(group.getRawValue() as Value);
    // The controls were switched with onlySelf, which leaves the group's own status as it was. It
    // is worked out here, and the comparison above relies on it next time.
    group.updateValueAndValidity();
  }

  /** The rules and locks of the fields, for the value that the form is about to hold. */
  private applyRules(value: Value): void {
    const validators = this.configFormService.getValidators(value);
    for (const [name, control] of Object.entries(this.formGroup?.controls ?? {})) {
      const isLocked = this.disabled() || isFieldLocked(name, value);
      // Switched only where the state differs, since enable and disable emit events even when
      // nothing changes. With onlySelf the group isn't recalculated once per field.
      if (isLocked && control.enabled) control.disable({ onlySelf: true });
      if (!isLocked && control.disabled) control.enable({ onlySelf: true });
      // A field without an entry keeps the validators it has. An empty list is an entry, and
      // clears them.
      if (!validators[name]) continue;
      control.setValidators(validators[name]);
      // setValidators doesn't check anything by itself; without this the errors of the former
      // rules would stay.
      control.updateValueAndValidity({ onlySelf: true });
    }
  }
}
