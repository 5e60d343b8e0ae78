/*
 * Shows one logo, picked by two settings: isTavren chooses the picture and its alt text, and the
 * auth backend chooses between the dark and the white variant. Both are read once at construction,
 * so the logo stays the same as long as the header lives.
 */
import { Component, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { AuthBackend } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';

/** The edition's logo on a dark band. */
@Component({
  selector: 'login-header',
  template: `<img [src]="logoUrl" [alt]="isTavren ? 'Tavren' : 'Quorvane'" />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      align-self: stretch;
      height: 96px;
      background: #071026;
    }

    img {
      height: 36px;
    }

    @media (min-width: 768px) {
      :host {
        height: 232px;
        // The login form lies over the band's lower edge.
        margin-bottom: -56px;
        padding-bottom: 56px;
      }

      img {
        height: 48px;
      }
    }
  `,
})
export class LoginHeaderComponent {
  protected readonly oauth = environment.auth === AuthBackend.OAUTH;
  protected readonly isTavren = inject(AuthService).isTavren;
  /**
   * Must stay below oauth and isTavren. Fields are initialized from top to bottom and chooseLogo
   * reads both; placed above them, it would see undefined twice and pick the white quorvane file.
   */
  protected readonly logoUrl = this.chooseLogo();

  private chooseLogo(): string {
    if (this.isTavren) {
      // With OAuth this gives tavren-logo-dark.svg, otherwise tavren-logo-white.svg.
      return `assets/images/logos/tavren-logo-${this.oauth ? 'dark' : 'white'}.svg`;
    }
    // A .png, unlike the .svg above, so the two paths differ in more than the name.
    return `assets/images/logos/quorvane-appraiser-tavren-${this.oauth ? 'dark' : 'white'}.png`;
  }
}
