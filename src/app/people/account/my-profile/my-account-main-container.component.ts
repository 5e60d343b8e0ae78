import { Component } from '@angular/core';

/** Stands around every view of the area, below its tabs. */
@Component({
  selector: 'my-account-main-container',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      padding: 24px 0 96px;
    }
  `,
})
export class MyAccountMainContainerComponent {}
