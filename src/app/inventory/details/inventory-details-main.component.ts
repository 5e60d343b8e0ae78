/*
 * Shows one step of a vehicle's workflow below the tabs. The step in the workflow's state drives
 * it all: an effect loads the component for that step, a signal holds its type, and the template
 * creates it from there, with a spinner in its place meanwhile. The condition report is the
 * exception, as it is in the template all along and is only hidden.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, Type, computed, effect, inject, signal } from '@angular/core';
import { ListingStatusBarComponent } from '@app/appraisal/page/bars/listing-status-bar.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { InventoryDispositionSelectorComponent } from '../workflow/inventory-disposition-selector.component';
import { InventoryWorkflowSteps } from '../workflow/inventory-workflow-state';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';
import { InventoryItemReadOnlyAlertComponent } from './inventory-item-read-only-alert.component';
import { InventoryWorkflowConditionReportComponent } from './inventory-workflow-condition-report.component';
import { InventoryWorkflowStepsTabsComponent } from './inventory-workflow-steps-tabs.component';
import { STEP_SCREENS } from './step-screens';

/** A vehicle of the dealership's own inventory: its steps, one at a time. */
@Component({
  selector: 'inventory-details-main',
  imports: [
    InventoryDispositionSelectorComponent,
    InventoryItemReadOnlyAlertComponent,
    InventoryWorkflowConditionReportComponent,
    InventoryWorkflowStepsTabsComponent,
    ListingStatusBarComponent,
    NgComponentOutlet,
    SimpleSpinnerComponent,
  ],
  template: `
    <div class="disposition">
      @if (isReadOnly()) {
        <inventory-item-read-only-alert />
      } @else {
        <inventory-disposition-selector />
      }
    </div>
    <listing-status-bar />
    <inventory-workflow-steps-tabs (dblclick)="workflow.logState('Inv Workflow State')" />
    @if (screen(); as screen) {
      <ng-container *ngComponentOutlet="screen" />
    } @else if (!isConditionReport()) {
      <simple-spinner class="waiting" [diameter]="24" />
    }
    <inventory-workflow-condition-report [hidden]="!isConditionReport()" />
  `,
  styles: `
    .disposition {
      padding: 0 var(--space-4) var(--space-2);
    }

    /* As high as any step, or what stands below it would show first and jump. */
    .waiting {
      display: flex;
      justify-content: center;
      min-height: 100vh;
      padding-top: var(--space-8);
    }

    [hidden] {
      display: none;
    }

    @media (max-width: 767px) {
      .disposition {
        padding: 0 var(--space-3) var(--space-2);
      }
    }
  `,
})
export class InventoryDetailsMainComponent {
  protected readonly workflow = inject(InventoryWorkflowStateService);
  private readonly step = this.workflow.selectSignal(({ step }) => step);
  protected readonly isReadOnly = inject(InventoryItemService).isReadOnly;

  /**
   * Hiding instead of removing the report keeps its state, such as an edit already begun, through
   * visits to other steps. The same flag keeps the spinner away from this step, where no screen
   * need arrive.
   */
  protected readonly isConditionReport = computed(
    () => this.step() === InventoryWorkflowSteps.CONDITION_REPORT,
  );
  protected readonly screen = signal<Type<unknown> | null>(null);

  constructor() {
    // Reading the step here, inside the effect, is what makes it run again at each change of step.
    effect(() => void this.show(this.step()));
  }

  private async show(step: InventoryWorkflowSteps): Promise<void> {
    // Emptied first, so that the previous step's screen doesn't stand under the new tab during the
    // load.
    this.screen.set(null);
    // A step without an entry in STEP_SCREENS gives null and leaves the screen empty.
    const screen = (await STEP_SCREENS[step]?.()) ?? null;
    // The step may have changed during the wait. If someone goes from photos to pricing and the
    // photos arrive last, they no longer match the step and are dropped.
    if (this.step() === step) this.screen.set(screen);
  }
}
