import { Injectable, inject } from '@angular/core';
import { RulesNavTabId } from '@app/core/common/list-ids';
import {
  type Outcome,
  type Refused,
  type Unknown,
  textOfFailure,
} from '@app/core/session/http/outcome';
import { isSameFieldValue } from '@app/core/utils/changes-since';
import { samePage } from '@app/core/utils/still';
import { assertRequired } from '@app/core/utils/values';
import type { UnsavedWork } from '@app/ui/dialogs/leave.guard';
import { GridActionId } from '@app/ui/forms/base/actions';
import type { FormState } from '@app/ui/forms/base/form-state';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { RuleEditPageTabId, RuleEditorTabId, RuleStatus } from '../model/codes';
import { RuleVehicleSetActionId } from '../model/editor-actions';
import { ExtendedRule, Rule } from '../model/rule';
import { type EnteredValues, fieldsOf, unsavedChanges } from '../model/rule-changes';
import { RulesUtils } from '../model/rules-utils';
import { RuleVehicleSetUtils } from '../model/vehicle-set-utils';
import { RuleEditorStore } from './rule-editor.store';
import { RulesValidationService } from './rules-validation.service';

/** What the pages of buying rules share: the list's tab, the open rule, and how it is saved. */
@Injectable({ providedIn: 'root' })
export class RulesStore extends RuleEditorStore {
  private readonly validationService = inject(RulesValidationService);
  private readonly notificationService = inject(NotificationService);

  /** Answers whether the page that a save was started on is still the one that waits for it. */
  private isSaveRunning: (() => boolean) | null = null;

  /** The edits of the open rule. */
  readonly unsavedWork: UnsavedWork = {
    isPending: () => RulesUtils.anyFormHasChanges(this.getState()),
    isSaving: () => !!this.isSaveRunning?.(),
    forget: () => this.revertChangesToAllForms(),
  };

  handleAction(actionId: string): Promise<void> {
    switch (actionId) {
      case GridActionId.Save:
        return this.createOrUpdateRule();
      case GridActionId.Cancel:
        if (this.getState().isNewRule) void this.navService.goToRulesList();
        else this.discardChanges();
        break;
      case RuleVehicleSetActionId.RemoveMany:
        this.actionEmitter$.next(actionId);
    }
    return Promise.resolve();
  }

  async createOrUpdateRule(): Promise<void> {
    const rule = this.editedRule();
    if (rule.id) await this.saveForms(rule, rule.id);
    else await this.createRule(rule);
  }

  /**
   * Saves these fields alone; edits of the forms stay as they are. Answers the rule's id, or null
   * when a check or the user stopped it.
   */
  updateRule(change: Partial<Rule>): Promise<number | null> {
    const rule = Rule.create({ ...this.getState().selectedRule, ...change });
    return this.saveExisting(
      rule,
      () => this.rulesApi.updateRule(change),
      (updated) => {
        this.setState({ isLoadingRule: false });
        this.onRuleRefreshed(updated);
        this.triggerAuditLogFetch();
      },
    );
  }

  async setRuleArchivedStatus(status: RuleStatus): Promise<void> {
    const id = this.getState().selectedRule?.id;
    if (!id) return;
    const isArchiving = status === RuleStatus.INACTIVE;
    const message = `rulesEngine.alert.${isArchiving ? 'ruleArchived' : 'ruleUnarchived'}`;
    const isStillHere = samePage(this.navService);
    await this.exclusively(async (isSameVisit) => {
      this.setState({ isLoadingRule: true });
      const outcome = await this.rulesApi.updateRule(
        RulesUtils.getPropsToModifyOnStatusChange(id, status),
      );
      if (outcome.kind !== 'taken') {
        if (isSameVisit()) this.setState({ isLoadingRule: false });
        this.notificationService.showError(textOfFailure(outcome, `${message}.error`));
        void this.refreshRule();
        return null;
      }
      this.notificationService.showSuccess(`${message}.success`);
      if (!isSameVisit()) return null;
      // Nothing is left to save: the page may be left without a question.
      this.revertChangesToAllForms();
      this.setState({ isLoadingRule: false, selectedRule: null });
      if (isStillHere()) {
        void this.navService.goToRulesList(
          isArchiving ? RulesNavTabId.ARCHIVED : RulesNavTabId.ACTIVE,
        );
      }
      return null;
    });
  }

  private discardChanges(): void {
    this.revertChangesToAllForms();
    void this.refreshRule();
  }

  private async createRule(rule: Rule): Promise<void> {
    const message = 'rulesEngine.alert.ruleCreated';
    await this.exclusively(async (isSameVisit) => {
      const isConfirmed = await this.isReadyToSave(rule, `${message}.error`, () =>
        this.validationService.displayConditionalWarningsForRuleCreate({ nextRule: rule }),
      );
      if (!isConfirmed) return;

      const { vehicles } = this.getState();
      const formValue = this.vehicleSetFormValue();
      const isStillHere = samePage(this.navService);
      const outcome = await this.rulesApi.createRule(
        {
          ...rule,
          vehicles: RuleVehicleSetUtils.buildVehiclesToSaveForNewRule(formValue, vehicles),
        },
        this.draft,
      );
      if (outcome.kind !== 'taken') {
        this.onNotSaved(outcome, `${message}.error`, isSameVisit());
        return Promise.reject('Error creating rule');
      }
      const created = outcome.reply;
      this.notificationService.showSuccess(`${message}.success`);
      if (!isSameVisit()) return;
      // The navigation asks about unsaved changes in its next turn: by then there are none.
      if (isStillHere() && created.id) {
        const version = this.getState().isV2 ? 'v2' : 'v1';
        // The way back leads to the list, not to another new rule.
        const view = RuleEditorTabId.CONFIGURATION;
        void this.navService.goToRuleEditor(created.id, view, version, true);
      }
      // Its fields were locked: nothing was typed since.
      this.onRuleSaved(created, this.formValues());
    });
  }

  private async saveForms(rule: Rule, id: number): Promise<void> {
    const { fields, vehicles } = unsavedChanges(this.getState());
    const sent = this.formValues();
    this.formsSent$.next();
    await this.saveExisting(
      rule,
      () => this.rulesApi.updateRuleV2({ rule: { id, ...fields }, vehicles }),
      (updated) => {
        this.onRuleSaved(updated, sent);
        const isThere = (guid: string) => updated.vehicles.some((one) => one.guid === guid);
        // Their options were to be saved, and nothing else.
        if (vehicles.some(({ id, status, guid }) => id && !status && !isThere(guid))) {
          this.notificationService.showWarning('rulesEngine.alert.vehicleIsRemoved');
        }
      },
      (opened) =>
        this.validationService.confirmUndoing(fields, opened, () => this.rulesApi.fetchRule(id)),
    );
  }

  /** `rule` is what it would be after the save: the checks look at the whole of it. */
  private saveExisting(
    rule: Rule,
    send: () => Promise<Outcome<ExtendedRule>>,
    onSaved: (updated: ExtendedRule) => void,
    confirm = (_opened: Rule | null) => Promise.resolve(true),
  ): Promise<number | null> {
    assertRequired(rule.id, 'rule.id must be populated for a PATCH request.');
    const message = 'rulesEngine.alert.ruleUpdated';
    return this.exclusively(async (isSameVisit) => {
      const previousRule = this.getState().selectedRule;
      const change = { nextRule: rule, previousRule };
      const isConfirmed = await this.isReadyToSave(
        rule,
        `${message}.error`,
        async () =>
          (await this.validationService.displayConditionalWarningsForRuleUpdate(change)) &&
          confirm(previousRule),
      );
      if (!isConfirmed) return null;

      const outcome = await send();
      if (outcome.kind !== 'taken') {
        this.onNotSaved(outcome, `${message}.error`, isSameVisit());
        void this.refreshRule();
        return Promise.reject('Error updating rule');
      }
      const updated = outcome.reply;
      this.notificationService.showSuccess(`${message}.success`);
      // By a colleague, since it was opened.
      if (updated.status === RuleStatus.INACTIVE && previousRule?.status === RuleStatus.ACTIVE) {
        this.notificationService.showWarning('rulesEngine.buttons.unarchive.description');
      }
      if (isSameVisit()) onSaved(updated);
      return updated.id;
    });
  }

  /** A second save, asked for while one runs, would buy twice: it answers null at once. */
  private async exclusively<T>(
    save: (isSameVisit: () => boolean) => Promise<T>,
  ): Promise<T | null> {
    if (this.isSaveRunning?.()) return null;
    const isSameVisit = this.sameVisit();
    this.isSaveRunning = isSameVisit;
    try {
      return await save(isSameVisit);
    } finally {
      if (this.isSaveRunning === isSameVisit) this.isSaveRunning = null;
    }
  }

  /** Locks the page from the press on, but for the fields of a rule that exists. */
  private async isReadyToSave(
    rule: Rule,
    failureMessage: string,
    confirm: () => Promise<boolean>,
  ): Promise<boolean> {
    this.setState({ isLoadingRule: true, isSavingRule: !!rule.id });
    let isReady = false;
    try {
      const { selectedRule } = this.getState();
      const isValid = await this.validationService.validateRuleAsync(rule, selectedRule);
      isReady = isValid && (await confirm());
    } catch (error) {
      this.notificationService.showError(failureMessage);
      throw error;
    } finally {
      if (!isReady && this.isSaveRunning?.()) this.setState({ isLoadingRule: false });
    }
    return isReady;
  }

  /** The rule as received, with all edits laid over it. */
  private editedRule(): Rule {
    const { selectedRule, vehicles } = this.getState();
    return Rule.create({ ...selectedRule, ...fieldsOf(this.formValues()), vehicles });
  }

  private vehicleSetFormValue() {
    const formValue = this.getState().vehicleSetFormState?.formValue;
    assertRequired(formValue, 'vehicleSetFormState is required.');
    return formValue;
  }

  private onNotSaved(outcome: Refused | Unknown, refused: string, isSameVisit: boolean): void {
    const isAboveLimit =
      outcome.kind === 'refused' && RulesUtils.isAggrModelMaxLengthError(outcome.error);
    // The editor itself tells of the limit, but only who is still there.
    if (!isAboveLimit || !isSameVisit) {
      this.notificationService.showError(textOfFailure(outcome, refused));
    }
    if (!isSameVisit) return;
    if (!isAboveLimit) return void this.setState({ isLoadingRule: false });
    const { consumedCount } = this.getState().aggregateModels;
    this.setState({
      isLoadingRule: false,
      aggregateModels: this.aggrModelsService.onAboveLimitErrorReceived(consumedCount),
      selectedEditorTabV2: RuleEditPageTabId.OPTIONS,
    });
  }

  /** `known` is what the back end has now: whatever was typed since still counts as a change. */
  private onRuleSaved(rule: ExtendedRule, known: EnteredValues): void {
    const { basicInfoFormState, configurationFormState } = this.getState();
    const after = <Value extends object>(state: FormState<Value> | null, saved: object | null) =>
      state && { ...state, hasChanges: !isSameFieldValue(saved, state.formValue) };
    const edited = configurationFormState?.formValue;
    this.onRuleReceived(rule, {
      basicInfoFormState: after(basicInfoFormState, known.basicInfo),
      configurationFormState: after(configurationFormState, known.configuration),
      ...(edited && {
        differsFromDefaultsBySection: this.calcDiffersFromDefaultsBySection(edited),
      }),
      isLoadingRule: false,
      colorSelectOpen: false,
      selectedRuleId: String(rule.id),
      inMemoryRemovedExistingVehicles: [],
    });
    this.triggerAuditLogFetch();
  }

  private formValues(): EnteredValues {
    const { basicInfoFormState, configurationFormState } = this.getState();
    return {
      basicInfo: basicInfoFormState?.formValue ?? null,
      configuration: configurationFormState?.formValue ?? null,
    };
  }
}
