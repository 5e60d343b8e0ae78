/*
 * Frames the dealer console after making sure that the session is still alive. Once the page is
 * initialised it asks for the session status, then either adds the frame, logs out or shows a
 * failure text. The frame is built by hand and appended to the host element, and a message from it
 * brings the user back to the start page. On the native platform only the text that it is not
 * supported appears.
 */
import { Component, DOCUMENT, ElementRef, OnInit, inject, signal } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { SessionExpiredReason } from '@app/core/session/auth/auth-types';
import { AuthService } from '@app/core/session/auth/auth.service';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { filter, fromEvent } from 'rxjs';

const CONSOLE_PATH = '/console/dealer/?nochrome=true';

/** The back end's own pages for the administrators of a dealership, in a frame. */
@Component({
  selector: 'dealer-console',
  imports: [TranslatePipe],
  template: `
    @if (!isSupported) {
      <p>{{ 'dealerConsole.notSupported' | translate }}</p>
    } @else if (hasFailed()) {
      <p>{{ 'dealerConsole.notLoaded' | translate }}</p>
    }
  `,
  styleUrl: './dealer-console.component.scss',
})
export class DealerConsoleComponent extends BasePageComponent implements OnInit {
  private readonly texts = inject(TranslationService);
  private readonly vexaService = inject(VexaService);
  private readonly authService = inject(AuthService);
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** The phone's web view keeps the cookies of framed pages from them. */
  protected readonly isSupported = !inject(PlatformService).native;
  protected readonly hasFailed = signal(false);

  constructor() {
    super(ComponentName.DealerConsoleComponent);
  }

  async ngOnInit(): Promise<void> {
    if (!this.isSupported) return;
    try {
      const isAlive = await this.vexaService.getSessionStatus();
      // The page may have been left during the wait; then neither a frame nor a logout may follow.
      if (this.destroyed$.closed) return;
      if (isAlive) this.openConsole();
      else this.authService.logout(SessionExpiredReason.TIMEOUT);
    } catch {
      // Catches a failed status request as well as an error thrown while the frame is being built.
      this.hasFailed.set(true);
    }
  }

  private openConsole(): void {
    const { baseUrl, authParams } = this.vexaService;
    const frame = this.document.createElement('iframe');
    frame.title = this.texts.translate('userAccountMenu.dealerConsole');
    frame.src = `${baseUrl}/auth/login?${authParams}&next=${baseUrl}${CONSOLE_PATH}`;
    this.host.nativeElement.append(frame);

    // Resolved against the document's base, because the base URL may be relative: '/api' gives the
    // page's own origin.
    const { origin } = new URL(baseUrl, this.document.baseURI);
    // Any window can post messages here, so both the sender's origin and the event name must
    // match. The optional access copes with messages whose data is null.
    const exits$ = fromEvent<MessageEvent>(window, 'message').pipe(
      filter((message) => message.origin === origin && message.data?.event === 'exit-console'),
    );
    // Subscribed in the same run that appends the frame, so no message from it can come too early.
    this.takeUntilDestroyed(exits$).subscribe(() => void this.navService.navigateByUrl('/'));
  }
}
