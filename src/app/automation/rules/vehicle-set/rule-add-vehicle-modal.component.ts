/*
 * Lets the user pick vehicles by year, make, model and trim, and closes with the number that their
 * creation answers. The choices live in RuleVehicleChoicesStore and the loading flags in
 * RulesStore; computed signals derive from them what the template disables, shows or accepts.
 * Submitting passes no choices along, as the service is called without arguments.
 */
import { Component, computed, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import type { ChoiceId } from '@app/core/common/choices';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { MultiSelectCheckboxesComponent } from '@app/ui/forms/inputs/multi-select-checkboxes.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { RuleVehicleSetBuilderYearSelectComponent } from '../builder/rule-vehicle-set-builder-year-select.component';
import { RulesUtils } from '../model/rules-utils';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';

/** Adds trims of one make and model, over a range of years. */
@Component({
  selector: 'rule-add-vehicle-modal',
  imports: [
    ModalContainerComponent,
    MultiSelectCheckboxesComponent,
    PillButtonComponent,
    RuleVehicleSetBuilderYearSelectComponent,
    SelectInputComponent,
    SimpleSpinnerComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-add-vehicle-modal.component.html',
  styles: `
    .fields {
      display: grid;
      gap: var(--space-3);
      min-width: min(320px, 68vw);
    }

    .label {
      display: block;
      margin-bottom: var(--space-1);
      color: var(--color-dark-grey);
    }

    .submit {
      display: block;
      text-align: right;
    }
  `,
})
export class RuleAddVehicleModalComponent {
  protected readonly dialog = inject(MatDialogRef<RuleAddVehicleModalComponent, number>);
  private readonly ruleVehiclesService = inject(RuleVehicleService);
  private readonly ruleStore = inject(RulesStore);
  protected readonly ymmtStore = inject(RuleVehicleChoicesStore);

  /**
   * Selects the whole state because the computed signals below either hand it on to RulesUtils or
   * read several parts of it.
   */
  protected readonly choices = this.ymmtStore.selectSignal((state) => state);
  protected readonly rule = this.ruleStore.selectSignal((state) => ({
    isLoading: state.isLoadingRule,
    areVehiclesLoading: state.isLoadingVehicles,
  }));
  protected readonly disabledSelects = computed(() =>
    RulesUtils.ruleVehicleCalcDisabledFields(this.choices(), this.rule().isLoading),
  );
  protected readonly isTrimSelectVisible = computed(() =>
    RulesUtils.ruleVehicleCalcTrimSelectVisible(this.choices()),
  );
  protected readonly selectedTrimIds = computed(() =>
    this.choices().selections.trims.map(({ id }) => id),
  );
  /**
   * The choices store keeps a flag for each field, so no field is checked again here; a single
   * false flag makes the whole false.
   */
  protected readonly areAllValid = computed(() => {
    const state = this.choices();
    return (
      state.hasValidYearSelections &&
      state.hasValidMakeSelections &&
      state.hasValidModelSelections &&
      state.hasValidTrimSelections
    );
  });

  constructor() {
    // Runs for each dialog that is created, before its template first reads the choices.
    this.ymmtStore.init();
  }

  /**
   * A choice id need not be a string, while the store is given its ids as strings, hence the
   * conversion.
   */
  protected setTrims(ids: ChoiceId[]): void {
    this.ymmtStore.setTrimsByGids(ids.map(String));
  }

  /**
   * The dialog closes only after the service has answered. A rejection skips the close and ends in
   * the catch, so the dialog stays open for another try and the template's handler gets no
   * rejected promise.
   */
  protected async submit(): Promise<void> {
    try {
      this.dialog.close(await this.ruleVehiclesService.createVehiclesForSelectedRule());
    } catch {
      // The service has told the user, whose choices are still here.
    }
  }
}
