import { Component } from '@angular/core';

/** The frame of a panel of figures. */
@Component({
  selector: 'vehicle-pricing-panel',
  template: `
    <div class="header"><ng-content select="[header]" /></div>
    <div class="main"><ng-content select="[main]" /></div>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border: 1px solid var(--color-athens-gray);
      border-radius: 4px;
    }

    .header {
      background: var(--panel-tint);
    }

    .main {
      padding: var(--space-3);
    }
  `,
})
export class VehiclePricingPanelComponent {}
