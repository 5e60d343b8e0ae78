/*
 * Offers the ways to a login that isn't typed on this page. openLogin goes by the environment's
 * auth setting, either through the OAuth service or through AuthService, and openDemo opens the
 * website instead. The page also watches for a login from its construction on, and gives the
 * template an address for a login outside the frame.
 */
import { Component, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { environment } from '@app/core/platform/environment';
import { isInIframe } from '@app/core/platform/frame';
import { openUrl } from '@app/core/platform/open';
import { AuthBackend } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { OAuthLoginService } from '@app/core/session/auth/oauth-login.service';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';

/** Stands in for the login form inside a frame, and where the identity provider has its own. */
@Component({
  selector: 'get-started',
  imports: [StatefulButtonComponent, TranslatePipe],
  templateUrl: './get-started.component.html',
  styleUrls: ['../layout/auth-form.scss', './get-started.component.scss'],
})
export class GetStartedComponent extends BasePageComponent {
  private readonly authService = inject(AuthService);
  private readonly oauthLoginService = inject(OAuthLoginService);
  private readonly platformService = inject(PlatformService);

  /**
   * A plain constant is enough, as a page doesn't move into or out of a frame while it is loaded.
   */
  protected readonly iframe = isInIframe;
  /**
   * Without a leading slash, the path is resolved against the base address of the document.
   */
  protected readonly backgroundImageUrl = 'assets/images/auth0-background.svg';
  /** A frame can't hold the login, so it opens in a window of its own. */
  protected readonly externalLoginurl = `${environment.brontide.baseUrl}/auth/login`;

  constructor() {
    super(ComponentName.GetStartedComponent);
    // Runs before any button is pressed, so the watch doesn't depend on the way in that the
    // visitor chooses.
    this.authService.watchForLogin(this.destroyed$);
  }

  /**
   * The address is asked for at the press, not at construction.
   */
  protected openDemo(): void {
    openUrl(this.platformService.getWebsiteUrl());
  }

  protected openLogin(): void {
    // Every auth setting other than OAUTH takes the second branch, so a newly added kind of
    // backend would land there too.
    if (environment.auth === AuthBackend.OAUTH) void this.oauthLoginService.login();
    else this.authService.openLogin();
  }
}
