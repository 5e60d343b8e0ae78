/*
 * Picks the logo by the edition that the auth service reports and puts it into a button that calls
 * the service's `openHome`. The bar for phones comes from the header component above it.
 */
import { Component, inject } from '@angular/core';
import { AuthService } from '@app/core/session/auth/auth.service';
import { AuthHeaderComponent } from './auth-header.component';

/** The edition's logo above an auth form; it leads out of the application. */
@Component({
  selector: 'auth-logo-header',
  imports: [AuthHeaderComponent],
  template: `
    <auth-header />
    <button type="button" (click)="authService.openHome()">
      <img [src]="logoUrl" [class.tavren]="isTavren" [alt]="isTavren ? 'Tavren' : 'Quorvane'" />
    </button>
  `,
  styles: `
    :host {
      display: block;
      align-self: stretch;
      text-align: center;
    }

    button {
      margin: 32px auto 0;
      padding: 8px;
      cursor: pointer;
    }

    img {
      display: block;
      height: 40px;
    }

    .tavren {
      width: auto;
      height: auto;
      max-height: 56px;
    }

    @media (min-width: 768px) {
      button {
        margin: 64px auto 24px;
      }
    }
  `,
})
export class AuthLogoHeaderComponent {
  /**
   * Protected rather than private, because the template calls it directly.
   */
  protected readonly authService = inject(AuthService);
  protected readonly isTavren = this.authService.isTavren;
  /**
   * Has to stand after `isTavren`, since fields are set in the order they are declared. The choice
   * is made once, when the component is created.
   */
  protected readonly logoUrl = this.isTavren
    ? 'assets/images/logos/tavren-logo.png'
    : 'assets/images/logos/quorvane-dark.svg';
}
