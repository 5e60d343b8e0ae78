/*
 * Stacks the read-only parts of the condition: problems with equipment, the adjustment panels and,
 * if the user's profile allows it, the factory options. The first two get no inputs from here; the
 * factory options get the VIN from the appraisal store. On screens from 1024px the adjustment
 * panels flow into two to four columns, and beyond 2559px no column rule applies.
 */
import { Component, computed, inject } from '@angular/core';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { AppraisalAdjustmentsPanelsComponent } from '@app/appraisal-panels/summary/appraisal-adjustments-panels.component';
import { EquipmentOptionsProblemsComponent } from '@app/condition-report/sections/equipment-options-problems.component';
import { FactoryOptionsComponent } from '@app/condition-report/sections/factory-options.component';
import { VexaService } from '@app/session/vexa/vexa.service';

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
  styles: `
    :host {
      display: block;
      padding: 0 var(--space-4);
    }

    @media (min-width: 1024px) and (max-width: 1599px) {
      appraisal-adjustments-panels {
        column-count: 2;
      }
    }

    @media (min-width: 1600px) and (max-width: 1919px) {
      appraisal-adjustments-panels {
        column-count: 3;
      }
    }

    @media (min-width: 1920px) and (max-width: 2559px) {
      appraisal-adjustments-panels {
        column-count: 4;
      }
    }
  `,
})
export class ConditionReviewedBodyComponent {
  private readonly user = inject(VexaService).currentUser;
  /**
   * Null stands for both a missing appraisal and a missing VIN.
   */
  protected readonly vin = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => appraisal?.vin ?? null,
  );
  /**
   * False until a user is known, so the factory options aren't created before the profile has
   * allowed them.
   */
  protected readonly allowChromeLookup = computed(
    () => !!this.user()?.profile.enable_chrome_build_data,
  );
}
