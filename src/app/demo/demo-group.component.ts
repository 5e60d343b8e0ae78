/*
 * Sets a heading over the projected cases, which flow in a row and wrap when the width runs out.
 */
import { Component, input } from '@angular/core';

/** All states of one control. */
@Component({
  selector: 'demo-group',
  template: `
    <h2>{{ name() }}</h2>
    <div class="cases"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-10);
    }

    h2 {
      margin-bottom: var(--space-3);
      padding-bottom: var(--space-2);
      border-bottom: 1px solid var(--color-athens-gray);
      font: var(--text-title) / 24px var(--font-medium);
    }

    .cases {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-start;
      gap: var(--space-6);
    }
  `,
})
export class DemoGroupComponent {
  /**
   * Required, so a template that leaves the name out does not compile.
   */
  readonly name = input.required<string>();
}
