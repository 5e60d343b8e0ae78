/*
 * Frames projected content with lines above and below, and sets the indent that vehicle rows
 * inside inherit to zero.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'rule-vehicle-set-mobile-container',
  template: `<ng-content />`,
  styles: `
    :host {
      --rule-row-indent: 0;

      display: block;
      padding: var(--space-2) 0;
      border: solid var(--color-iron);
      border-width: 1px 0;
    }
  `,
})
export class RuleVehicleSetMobileContainerComponent {}
