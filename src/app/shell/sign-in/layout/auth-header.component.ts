import { Component } from '@angular/core';

/** On phones the auth forms begin with a thin bar in the dark colour of the login page. */
@Component({
  selector: 'auth-header',
  template: '&nbsp;',
  styles: `
    :host {
      display: block;
      height: 20px;
      background: #071026;
    }

    @media (min-width: 768px) {
      :host {
        display: none;
      }
    }
  `,
})
export class AuthHeaderComponent {}
