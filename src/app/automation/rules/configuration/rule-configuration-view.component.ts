/*
 * Connects the store to the configuration form: the initial value and the lock go down to the
 * form, and each reported form state goes back to the store. The form is keyed by the rule's id,
 * so a change of rule destroys it and creates another instead of refilling it. Until there is an
 * initial value, a loading state stands in its place.
 */
import { Component, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import type { FormState } from '@app/ui/forms/base/form-state';
import type { RuleConfigurationFormValue } from '../model/configuration-form-value';
import { RulesStore } from '../store/rules.store';
import { RuleConfigurationFormComponent } from './rule-configuration-form.component';

/** The criteria of the rule that is open. */
@Component({
  selector: 'rule-configuration-view, rule-configuration-view-hidden',
  imports: [ListStateComponent, RuleConfigurationFormComponent],
  template: `
    @for (ruleId of openRule(); track ruleId) {
      <rule-configuration-form
        [initialFormValue]="initialValue()"
        [disabled]="isLocked()"
        (onChange)="handleChange($event)"
      />
    } @empty {
      <list-state isLoading />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-y: auto;
      width: 100%;
      height: 100%;
      padding: 17px 0 90px;
    }

    /* Out of sight, the criteria still tell the store whether they are valid. */
    :host(rule-configuration-view-hidden) {
      display: none;
    }
  `,
})
export class RuleConfigurationViewComponent extends BaseComponent {
  private readonly rulesStore = inject(RulesStore);

  /** None while a rule is loading; another rule gets a form of its own. */
  protected readonly openRule = this.rulesStore.selectSignal((state) =>
    state.configurationFormInitialValue ? [state.selectedRuleId] : [],
  );
  protected readonly initialValue = this.rulesStore.selectSignal(
    (state) => state.configurationFormInitialValue,
  );
  /**
   * A save must not lock the form, even if the rule counts as loading meanwhile: typing goes on
   * during a save, and a lock would disable the fields.
   */
  protected readonly isLocked = this.rulesStore.selectSignal(
    (state) => state.isLoadingRule && !state.isSavingRule,
  );

  protected handleChange(formState: FormState<RuleConfigurationFormValue>): void {
    this.rulesStore.handleConfigurationFormChange(formState);
  }
}
