/*
 * Lets the user narrow down vehicles by year, class, make and model, and then generates the
 * matching set. The sections edit the choices store, whose state comes back here through
 * injectBuilderState. From that state the component derives whether generating is allowed and
 * which fields are disabled. Creating the component initialises the store, so a host has nothing
 * to prepare.
 */
import { Component, computed, inject, input } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flagOr } from '@app/ui/input-transforms';
import { RulesUtils } from '../model/rules-utils';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { injectBuilderState } from './builder-state';
import { RuleVehicleSetBuilderBrandsComponent } from './rule-vehicle-set-builder-brands.component';
import { RuleVehicleSetBuilderClassesComponent } from './rule-vehicle-set-builder-classes.component';
import { RuleVehicleSetBuilderImportButtonComponent } from './rule-vehicle-set-builder-import-button.component';
import { RuleVehicleSetBuilderModelsComponent } from './rule-vehicle-set-builder-models.component';
import { RuleVehicleSetBuilderYearSelectComponent } from './rule-vehicle-set-builder-year-select.component';

/** Fills a rule with all vehicles of chosen years, classes, brands and models. */
@Component({
  selector: 'rule-vehicle-set-builder',
  imports: [
    ListStateComponent,
    PillButtonComponent,
    RuleVehicleSetBuilderBrandsComponent,
    RuleVehicleSetBuilderClassesComponent,
    RuleVehicleSetBuilderImportButtonComponent,
    RuleVehicleSetBuilderModelsComponent,
    RuleVehicleSetBuilderYearSelectComponent,
    SimpleSpinnerComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-vehicle-set-builder.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    .title-row {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    .title {
      font: var(--text-title) / 24px var(--font-medium);
    }

    .buttons {
      display: flex;
      justify-content: flex-end;
    }

    rule-vehicle-set-builder-year-select {
      max-width: 360px;
    }

    /* Takes no row: the page below would move. */
    simple-spinner {
      position: absolute;
    }
  `,
})
export class RuleVehicleSetBuilderComponent {
  /**
   * Both inputs default to true; a host with a title and buttons of its own, such as the modal,
   * passes false.
   */
  readonly titleRowVisible = input(true, { transform: flagOr(true) });
  readonly buttonsVisible = input(true, { transform: flagOr(true) });

  protected readonly ymmtStore = inject(RuleVehicleChoicesStore);
  private readonly ruleVehicleService = inject(RuleVehicleService);
  private readonly state = injectBuilderState();

  protected readonly choices = this.state.choices;
  protected readonly isLoading = this.state.isLoading;
  /**
   * An unknown width counts as 0 and so as narrow. 767 is still narrow, 768 is not, which matches
   * the max-width of 767px in the row styles.
   */
  protected readonly isNarrow = inject(WindowService).selectSignal(
    ({ width }) => (width ?? 0) < 768,
  );
  /**
   * Chosen makes need valid models; without makes, one class is enough. One class and no make
   * passes, but one class and a make without valid models doesn't. Valid years are needed in both
   * cases.
   */
  protected readonly canGenerate = computed(() => {
    const { hasValidYearSelections, hasValidModelSelections, selections } = this.choices();
    const { makes, classes } = selections;
    const hasVehicles = makes.length ? hasValidModelSelections : classes.length > 0;
    // Compares by reference: only the very object held as left over blocks generating. An equal
    // copy would pass, so the store's object must not be cloned on the way here.
    return hasValidYearSelections && hasVehicles && selections !== this.ymmtStore.leftOver();
  });
  protected readonly disabledFields = computed(() =>
    RulesUtils.ruleVehicleCalcDisabledFields(this.choices(), this.state.isLoadingRule()),
  );

  /**
   * Field initialisers run before this body, so the signals above already exist when the store is
   * initialised.
   */
  constructor() {
    this.ymmtStore.init();
  }

  protected generate(): void {
    this.ruleVehicleService.generateInMemoryVehicles(this.choices().selections);
  }
}
