import { Component, inject, input } from '@angular/core';
import type { InventoryWorkflowSteps } from '../workflow/inventory-workflow-state';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';

@Component({
  selector: 'inventory-workflow-step-tab',
  template: `{{ title() }}`,
  styles: `
    :host {
      display: block;
      flex: none;
      padding: var(--space-2) var(--space-4);
      border-bottom: 3px solid transparent;
      color: var(--color-dark-grey);
      font-family: var(--font-medium);
      white-space: nowrap;
      cursor: pointer;
    }

    :host(.selected) {
      border-color: var(--color-blue);
      color: var(--color-blue);
    }

    @media (max-width: 767px) {
      :host {
        padding: var(--space-2) var(--space-3);
      }
    }
  `,
  host: {
    role: 'tab',
    '[class.selected]': 'selected()',
    '[attr.aria-selected]': 'selected()',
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

  protected open(): void {
    this.workflow.goToStep(this.step());
  }
}
