/*
 * Loads the tour script at login and tells its client who the user is, once on loading and again
 * after each finished navigation while enabled. The flag isSetUp ties the parts together: setUp
 * raises it before loading starts, tearDown lowers it, and both the navigation handler and the
 * pending load check it before they act. The enabled switch only pauses: it resets the client but
 * keeps the script and the subscription, whereas tearDown removes both.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { BaseService } from '@app/core/base/base-service';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import { environment } from '@app/core/platform/environment';
import { loadScript, unloadScript } from '@app/core/platform/load-script';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LocaleService } from '@app/core/translation/locale.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { BehaviorSubject, Observable, filter } from 'rxjs';
import { onboardingProperties } from './onboarding-properties';

interface OnboardingClient {
  identify(id: number, properties: Record<string, unknown>): void;
  reset(): void;
  loadLaunchpad(selector: string, options: Record<string, string>): void;
}

declare global {
  interface Window {
    Appcues?: OnboardingClient;
  }
}

const LAUNCHPAD = {
  position: 'top-right',
  header: '<h1>Tutorials</h1>',
  footer: '<p>Test Footer</p>',
  icon: 'assets/images/baseline_help_center_white_24dp.png',
};

/** Guided tours: an outside client that has to know who the user is. */
@Injectable({ providedIn: 'root' })
export class AppcuesService extends BaseService {
  private readonly router = inject(Router);
  private readonly vexaService = inject(VexaService);
  private readonly translation = inject(TranslationService);
  private readonly localeService = inject(LocaleService);
  private readonly postmessageService = inject(PostmessageService);

  private readonly enabledSubject = new BehaviorSubject(true);
  readonly enabled$: Observable<boolean> = this.enabledSubject.asObservable();
  private isSetUp = false;

  constructor() {
    super();
    // The subject replays true at once, so this calls identifyUser during construction; that does
    // nothing while there is no user or no client.
    this.enabled$.subscribe((isEnabled) => (isEnabled ? this.identifyUser() : this.resetUser()));
  }

  get enabled(): boolean {
    return this.enabledSubject.value;
  }

  set enabled(isEnabled: boolean) {
    this.enabledSubject.next(isEnabled);
  }

  /** Runs at every login. */
  override init(): void {
    this.setUp();
    // Comes after setUp, because an address with the parameter has to undo what setUp just began.
    this.switchOffByAddress();
    super.init();
  }

  setUp(): void {
    if (this.isSetUp || !environment.appcues.script) return;
    // Raised before the load starts, so a second init adds neither a second script nor a second
    // subscription.
    this.isSetUp = true;
    void this.loadClient();
    this.takeUntilDestroyed(
      this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
    ).subscribe(() => {
      this.switchOffByAddress();
      // The call above may have torn everything down, so the flag is read again.
      if (this.isSetUp && this.enabled) this.identifyUser();
    });
  }

  identifyUser(): void {
    const { user } = this.vexaService;
    if (!user || !window.Appcues) return;
    const properties = onboardingProperties(user, {
      vexaService: this.vexaService,
      translation: this.translation,
      language: this.localeService.currentLanguage,
      isPluginApp: this.postmessageService.isPluginApp(),
    });
    window.Appcues.identify(user.profile.id, properties);
  }

  resetUser(): void {
    window.Appcues?.reset();
  }

  tearDown(): void {
    this.resetUser();
    this.endSubscriptions();
    unloadScript(environment.appcues.script);
    delete window.Appcues;
    this.isSetUp = false;
  }

  private async loadClient(): Promise<void> {
    try {
      await loadScript(environment.appcues.script);
    } catch {
      // A script that fails to load leaves the app running without tours; isSetUp stays true until
      // tearDown lowers it.
      return;
    }
    // tearDown may have run while the script was loading.
    if (!this.isSetUp) return;
    this.identifyUser();
    window.Appcues?.loadLaunchpad('#appcues-launchpad', LAUNCHPAD);
  }

  /** The parameter `appcues` keeps the tours away for the rest of the login. */
  private switchOffByAddress(): void {
    // '/report/active?appcues' parses to a key with an empty value, so the test is for the key's
    // presence, not for its value.
    if ('appcues' in this.router.parseUrl(this.router.url).queryParams) this.tearDown();
  }
}
