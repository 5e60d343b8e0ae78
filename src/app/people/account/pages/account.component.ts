import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** Holds the pages of the account area, which scroll inside it. */
@Component({
  selector: 'account',
  imports: [RouterOutlet],
  template: `<router-outlet />`,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      width: 100%;
      height: 100dvh;
      overflow: hidden auto;
    }
  `,
})
export class AccountComponent {}
