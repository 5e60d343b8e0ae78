/*
 * Finishes a login that returns from the identity provider. With a code and a state in the query,
 * handleRedirect takes over. Without them the page waits for the authentication to settle, then
 * logs out at the provider or opens the login after a delay. Errors from the first part are logged
 * and lead to the error page.
 */
import { Component, OnInit, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { AuthService } from '@app/core/session/auth/auth.service';
import { OAuthLoginService } from '@app/core/session/auth/oauth-login.service';
import { logError } from '@app/core/session/http/errors';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { timer } from 'rxjs';

const LOGIN_DELAY = 2000;

/** Where the identity provider sends the visitor back to after a login on its own page. */
@Component({ selector: 'oauth', imports: [LoaderComponent], template: '<loader />' })
export class OAuthComponent extends BasePageComponent implements OnInit {
  private readonly authService = inject(AuthService);
  private readonly oauthLoginService = inject(OAuthLoginService);

  constructor() {
    super(ComponentName.OAuthComponent);
  }

  async ngOnInit(): Promise<void> {
    // Copied before the first await, so a later change of the address can't alter the test below.
    const { search } = location;
    this.authService.watchForLogin(this.destroyed$);
    try {
      await this.oauthLoginService.initialize();
      // Both are needed. A query such as ?error=access_denied&state=x has no code and goes on
      // below the catch.
      if (search.includes('code=') && search.includes('state=')) {
        await this.oauthLoginService.handleRedirect();
        return;
      }
    } catch (error) {
      logError(error);
      void this.router.navigateByUrl('/auth/error');
      return;
    }
    await this.authService.authenticating();
    // The two seconds leave room for a login that is just being taken up; if the page is destroyed
    // meanwhile, the timer ends with it.
    if (this.authService.loggedOut) await this.oauthLoginService.logout();
    else this.takeUntilDestroyed(timer(LOGIN_DELAY)).subscribe(() => this.authService.openLogin());
  }
}
