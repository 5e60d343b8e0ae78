/*
 * Supplies the table's template with the vehicles, their count, the selection and the loading
 * state, all taken from the rules store. The vehicles arrive in chunks so that a long set needn't
 * be drawn at once. Loading marks the host as disabled, but it counts as a first load only while
 * there are no vehicles: a reload with 3 rows present doesn't.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Translatable } from '@app/core/common/translatable';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { numberDisplay } from '@app/core/utils/numbers';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { RowKeysDirective } from '@app/ui/display/row-keys.directive';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';
import { RuleVehicleService } from '../store/rule-vehicle.service';
import { RulesStore } from '../store/rules.store';
import { RuleVehicleOptionsComponent } from './rule-vehicle-options.component';
import { RuleVehicleSetTableHeaderRowComponent } from './rule-vehicle-set-table-header-row.component';
import { injectVehicleChunks } from './vehicle-chunks';

/** The vehicles that the open rule buys. */
@Component({
  selector: 'rule-vehicle-set-table',
  imports: [
    GridCheckboxComponent,
    RowKeysDirective,
    RuleVehicleOptionsComponent,
    RuleVehicleSetTableHeaderRowComponent,
    SimpleSpinnerComponent,
    TranslationComponent,
  ],
  templateUrl: './rule-vehicle-set-table.component.html',
  styleUrls: ['./rule-vehicle-columns.scss', './rule-vehicle-set-table.component.scss'],
  host: { '[class.disabled]': 'state().isLoading' },
})
export class RuleVehicleSetTableComponent {
  readonly tableTitle = input<UiText>(null);
  /**
   * Off by default: the modal places the header row itself, outside the scrolling content.
   */
  readonly showHeaderRow = input(false, { transform: flag });

  /**
   * Protected rather than private, so that the template can reach it.
   */
  protected readonly ruleVehicleService = inject(RuleVehicleService);
  protected readonly isDesktop = inject(WindowService).isDesktop;
  protected readonly state = inject(RulesStore).selectSignal((state) => ({
    isLoading: state.anyAreLoading,
    selected: state.selectedVehicles,
    count: state.vehicles.length,
  }));
  /** What the rule holds isn't known yet. */
  protected readonly isFirstLoad = computed(() => this.state().isLoading && !this.state().count);
  /**
   * Has to stay a field initialiser or move to the constructor, because the function injects the
   * store. At 40 rows a chunk, 95 vehicles give chunks of 40, 40 and 15.
   */
  protected readonly chunks = injectVehicleChunks();
  /**
   * Counts the vehicles and not the chunks, and formats the number before it goes into the
   * translated text.
   */
  protected readonly countDisplay = computed(
    () =>
      new Translatable('rulesEngine.vehicleSet.count', {
        count: numberDisplay(this.state().count),
      }),
  );
}
