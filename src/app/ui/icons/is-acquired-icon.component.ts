import { Component } from '@angular/core';

/** Stands beside a vehicle that the dealership has acquired. */
@Component({
  selector: 'is-acquired-icon',
  template: `<img
    class="is-acquired"
    src="assets/images/dollar-check-green.svg"
    alt=""
    width="15"
    height="15"
  />`,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class IsAcquiredIconComponent {}
