import { Component } from '@angular/core';

/** Whatever is put into it, side by side. */
@Component({
  selector: 'demo-row',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      gap: var(--space-6);
      align-items: flex-start;
    }
  `,
})
export class DemoRowComponent {}
