/*
 * Takes a logout through its steps in order: the local session, the back end, the identity
 * provider, then the next page. ngOnInit clears the local state, opens the back end's logout
 * address in a hidden frame and waits for its message or the time limit. endProviderSession
 * follows, and finish chooses between the login page and the website. On the native platform the
 * wait is left out.
 */
import { Component, DOCUMENT, ElementRef, OnInit, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { environment } from '@app/core/platform/environment';
import { isInIframe } from '@app/core/platform/frame';
import { redirectTo } from '@app/core/platform/open';
import { AuthBackend, SessionExpiredReason } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { OAuthLoginService } from '@app/core/session/auth/oauth-login.service';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { Observable, filter, fromEvent, merge, take, timer } from 'rxjs';

/** After this time the page goes on without the back end's word. */
const SIGNAL_TIME_LIMIT = 5000;
/**
 * Milliseconds between asking the provider to log out and going on; its answer isn't waited for.
 */
const PROVIDER_LOGOUT_TIME = 1000;

/** Ends the session at the back end and at the identity provider, then shows the login page. */
@Component({ selector: 'logout', imports: [LoaderComponent], template: '<loader />' })
export class LogoutComponent extends BasePageComponent implements OnInit {
  private readonly authService = inject(AuthService);
  private readonly oauthLoginService = inject(OAuthLoginService);
  private readonly platformService = inject(PlatformService);
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  private readonly vexaUrl = `${environment.vexa.baseUrl}/auth/plain_logout`;
  private sessionExpired = false;

  constructor() {
    super(ComponentName.LogoutComponent);
  }

  async ngOnInit(): Promise<void> {
    // Noted before logout and expireSession are called, because finish has to know how the visitor
    // arrived here.
    this.sessionExpired = !!this.authService.sessionExpiredReason;
    // Opened by its address, the page still has to log out itself.
    if (!this.sessionExpired) this.authService.logout(SessionExpiredReason.USER_TRIGGERED);
    this.authService.expireSession(null);
    // Comes before the provider's logout further down. A failure is swallowed, since the other
    // steps have to go on without it.
    if (isHostedLogin()) await this.oauthLoginService.initialize().catch(() => undefined);

    // Here the frame is opened without listening for its message, and the provider's turn comes at
    // once.
    if (this.platformService.native) {
      this.openVexaFrame();
      this.endProviderSession();
      return;
    }
    // The first of the two wins, and take(1) keeps the other from ending the provider session a
    // second time. If the message comes after 800 ms, the timer of 5000 ms has no effect.
    this.takeUntilDestroyed(merge(this.vexaSignals(), timer(SIGNAL_TIME_LIMIT)))
      .pipe(take(1))
      .subscribe(() => this.endProviderSession());
    // Opened only after the listener is in place, so its message can't be missed.
    this.openVexaFrame();
  }

  /** The back end ends its own session when a browser opens this page of it. */
  private openVexaFrame(): void {
    const frame = this.document.createElement('iframe');
    frame.className = 'vexa-handler';
    frame.title = 'vexa';
    frame.style.visibility = 'hidden';
    frame.src = this.vexaUrl;
    // A frame starts to load once it is attached to the document, so this line is what calls the
    // back end.
    this.host.nativeElement.append(frame);
  }

  private vexaSignals(): Observable<MessageEvent> {
    // A message's origin has no path, so the address is cut down to the same form before the two
    // are compared. vexaUrl has to be absolute, or new URL throws.
    const { origin } = new URL(this.vexaUrl);
    return fromEvent<MessageEvent>(window, 'message').pipe(
      filter((message) => message.origin === origin && message.data?.event === 'vexa-logout'),
    );
  }

  private endProviderSession(): void {
    if (!isHostedLogin()) return this.finish();
    void this.oauthLoginService.logout();
    // Leaving the page earlier cancels the timer, and finish isn't called then.
    this.takeUntilDestroyed(timer(PROVIDER_LOGOUT_TIME)).subscribe(() => this.finish());
  }

  private finish(): void {
    // One true condition is enough to stay. The website is opened only from an unframed,
    // non-native page with redirectOnLogout set, when the session hadn't already expired and the
    // visitor didn't come with fromWebsite.
    const staysHere =
      this.platformService.native ||
      this.sessionExpired ||
      this.platformService.fromWebsite ||
      !environment.redirectOnLogout ||
      isInIframe;
    if (staysHere) this.authService.openLogin();
    else redirectTo(this.platformService.websiteUrl, true);
  }
}

function isHostedLogin(): boolean {
  return environment.auth === AuthBackend.OAUTH;
}
