/*
 * Shows the basic info form in a dialog and saves the rule through RulesStore. Form changes go
 * straight to the store, which in turn says whether saving is allowed, so the dialog holds no form
 * data itself. It closes with true once the rule is created and with false on cancel.
 */
import { Component, inject, signal } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { GridActionId } from '@app/ui/forms/base/actions';
import { RulesStore } from '../store/rules.store';
import { RuleBasicInfoFormComponent } from './rule-basic-info-form.component';

/** Asks for the name of a new rule and creates it. */
@Component({
  selector: 'create-rule-modal',
  imports: [ModalContainerComponent, RuleBasicInfoFormComponent],
  template: `
    <modal-container
      titleText="Create Rule"
      titleFontSize="16px"
      confirmLabel="Create Rule"
      cancelLabel="common.cancel"
      buttonWidth="127px"
      hasCancelButton
      horizontalButtons
      [hasCloseButton]="false"
      [confirmDisabled]="state().isSaveDisabled || isCreating()"
      [cancelDisabled]="state().isLoadingRule"
      (onConfirm)="createRule()"
      (onCancel)="dialog.close(false)"
    >
      @if (state().initialValue; as initialValue) {
        <rule-basic-info-form
          isVersionTwo
          [initialFormValue]="initialValue"
          (onChange)="rulesStore.handleBasicInfoFormStateChange($event)"
          (titleEntered)="createRule()"
        />
      }
    </modal-container>
  `,
})
export class CreateRuleModalComponent {
  protected readonly rulesStore = inject(RulesStore);
  protected readonly dialog = inject(MatDialogRef<CreateRuleModalComponent, boolean>);

  /**
   * The form waits for initialValue to be truthy. A Save action without an entry in
   * disabledActions counts as enabled.
   */
  protected readonly state = this.rulesStore.selectSignal((state) => ({
    initialValue: state.basicInfoFormInitialValue,
    isSaveDisabled: !!state.disabledActions[GridActionId.Save],
    isLoadingRule: state.isLoadingRule,
  }));

  /**
   * Goes back to false only after a failure. After a success it stays true, so no second rule can
   * be created while the dialog closes.
   */
  protected readonly isCreating = signal(false);

  protected async createRule(): Promise<void> {
    // The form's titleEntered event calls this too and bypasses the disabled confirm button, so
    // the same conditions are checked again.
    if (this.state().isSaveDisabled || this.isCreating()) return;
    this.isCreating.set(true);
    try {
      await this.rulesStore.createOrUpdateRule();
    } catch {
      // The store has told the user, who can try again.
      this.isCreating.set(false);
      return;
    }
    this.dialog.close(true);
  }
}
