/*
 * Offers a bare button that ends the session through the auth service, for pages that are shown
 * without the sidebar.
 */
import { Component, inject } from '@angular/core';
import { SessionExpiredReason } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';

/** The way out for a user whom a page holds back: the menu isn't there. */
@Component({
  selector: 'log-out-link',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="logOut()">{{ 'userAccountMenu.logout' | translate }}</button>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 16px;
      text-align: center;
    }

    button {
      padding: 8px 16px;
      color: var(--color-blue);
      cursor: pointer;

      &:hover {
        text-decoration: underline;
      }
    }
  `,
})
export class LogOutLinkComponent {
  private readonly authService = inject(AuthService);

  protected logOut(): void {
    // Gives the same reason as the entry in the account menu, so the auth service sees the user's
    // own decision in both cases.
    this.authService.logout(SessionExpiredReason.USER_TRIGGERED);
  }
}
