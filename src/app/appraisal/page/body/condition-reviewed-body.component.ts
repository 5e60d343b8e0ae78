/*
 * Lays out the read-only condition panels: equipment problems, adjustments and, for users entitled
 * to it, the factory options. How many text columns they get depends on the window's width and on
 * the number of widget columns beside the page. That number becomes a class on the host, which
 * sets one CSS variable that the adjustments and the factory options share.
 */
import { Component, computed, inject } from '@angular/core';
import { WidgetsStateService } from '@app/appraisal/widgets/sidebar/widgets-state.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { AppraisalAdjustmentsPanelsComponent } from '@app/vehicle/panels/summary/appraisal-adjustments-panels.component';
import { EquipmentOptionsProblemsComponent } from '@app/vehicle/panels/summary/equipment-options-problems.component';
import { FactoryOptionsComponent } from '@app/vehicle/panels/summary/factory-options.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** The condition for those who only read it. */
@Component({
  selector: 'condition-reviewed-body',
  imports: [
    AppraisalAdjustmentsPanelsComponent,
    EquipmentOptionsProblemsComponent,
    FactoryOptionsComponent,
  ],
  template: `
    <equipment-options-problems />
    <appraisal-adjustments-panels />
    @if (allowChromeLookup()) {
      <factory-options [vin]="vin()" />
    }
  `,
  // The more widgets stand beside the page, the fewer columns have room.
  styles: `
    :host {
      --columns: 1;

      display: block;
      padding: 0 var(--space-4);
    }

    appraisal-adjustments-panels {
      column-count: var(--columns);
    }

    factory-options {
      --factory-options-columns: var(--columns);

      margin-bottom: 15px;
    }

    @media (min-width: 1024px) {
      :host {
        --columns: 2;
      }
    }

    @media (min-width: 1600px) {
      :host(.widgets-0) {
        --columns: 3;
      }
    }

    @media (min-width: 1920px) {
      :host(.widgets-0) {
        --columns: 4;
      }

      :host(.widgets-1) {
        --columns: 3;
      }
    }

    @media (min-width: 2560px) {
      :host(.widgets-0) {
        --columns: 5;
      }

      :host(.widgets-1) {
        --columns: 4;
      }

      :host(.widgets-2) {
        --columns: 3;
      }
    }
  `,
  host: { '[class]': "'widgets-' + widgetColumns()" },
})
export class ConditionReviewedBodyComponent {
  private readonly user = inject(VexaService).currentUser;
  /**
   * Null while no appraisal is open or when it has no VIN, and it goes to the factory options as
   * it is.
   */
  protected readonly vin = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => appraisal?.vin ?? null,
  );
  /**
   * A saved -1 is raised to 0, giving the class `widgets-0` and three columns from 1600px. With 2
   * the class is `widgets-2`, which stays at two columns until 2560px. From 3 upwards no rule
   * matches, so two columns remain on any wide window.
   */
  private readonly savedColumns = inject(WidgetsStateService).selectSignal(
    ({ columnCount }) => columnCount,
  );
  /** A collapsed column counts below 0. */
  protected readonly widgetColumns = computed(() =>
    this.user()?.profile.enable_widgets ? Math.max(0, this.savedColumns()) : 0,
  );
  /**
   * False until the user is known, so the factory options aren't created before then.
   */
  protected readonly allowChromeLookup = computed(
    () => !!this.user()?.profile.enable_chrome_build_data,
  );
}
