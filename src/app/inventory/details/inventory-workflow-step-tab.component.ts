/*
 * Draws one tab of the workflow and asks the workflow service for its step when it is opened.
 * Whether it is selected comes from the parent, so the tab changes its look only after the state
 * has.
 */
import { Component, inject, input } from '@angular/core';
import type { InventoryWorkflowSteps } from '../workflow/inventory-workflow-state';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';

/**
 * The host is no button, so Enter and space are bound by hand, and preventDefault keeps space from
 * scrolling the page.
 */
@Component({
  selector: 'inventory-workflow-step-tab',
  template: `{{ title() }}`,
  styleUrl: './tab.scss',
  host: {
    role: 'tab',
    '[attr.aria-selected]': 'selected()',
    '[attr.aria-disabled]': '(isLocked() && !selected()) || null',
    '[attr.tabindex]': 'selected() ? 0 : -1',
    '(click)': 'open()',
    '(keydown.enter)': 'open()',
    '(keydown.space)': 'open(); $event.preventDefault()',
  },
})
export class InventoryWorkflowStepTabComponent {
  readonly step = input.required<InventoryWorkflowSteps>();
  readonly title = input.required<string>();
  readonly selected = input(false);

  private readonly workflow = inject(InventoryWorkflowStateService);
  /** The details are being edited. */
  protected readonly isLocked = this.workflow.selectSignal(
    (state) => !state.vehicleDetailsReadOnly,
  );

  protected open(): void {
    this.workflow.goToStep(this.step());
  }
}
