/*
 * Runs the login form: it hands the typed credentials to AuthService and stays busy until the
 * router has left the page. Errors that the service already held, those from its stream and those
 * thrown by a login all end in one signal. The constructor sends framed and OAuth visitors on to
 * another page; for the others it sets up the subscriptions and fetches early what is needed after
 * the login. The choice of language goes through LocaleService.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { NavigationCancel, NavigationError, RouterLink } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { isFramedOrOauth } from '@app/core/platform/frame';
import { loadAhead } from '@app/core/platform/load-ahead';
import { AuthService } from '@app/core/session/auth/auth.service';
import { DisplayError } from '@app/core/session/http/errors';
import { LanguageCode } from '@app/core/session/model/user-codes';
import { PlatformService } from '@app/core/session/vexa/platform.service';
import { AppStore } from '@app/core/state/app-store';
import { LanguageFiles } from '@app/core/translation/language-files';
import { LocaleService } from '@app/core/translation/locale.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { StatefulButtonComponent } from '@app/ui/buttons/stateful-button.component';
import { FormFieldErrorComponent } from '@app/ui/forms/base/form-field-error.component';
import { filter } from 'rxjs';
import { AuthFieldComponent } from '../layout/auth-field.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { LoginHeaderComponent } from './login-header.component';

/**
 * Typed as string[] so that includes accepts any code. A language is offered only if it is listed
 * here and among the available ones.
 */
const OFFERED_LANGUAGES: string[] = [LanguageCode.ENGLISH, LanguageCode.FRENCH];

@Component({
  selector: 'login',
  imports: [
    AuthFieldComponent,
    AuthPageComponent,
    FormFieldErrorComponent,
    LoginHeaderComponent,
    RouterLink,
    StatefulButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './login.component.html',
  styleUrls: ['../layout/auth-form.scss', './login.component.scss'],
})
export class LoginComponent extends BasePageComponent {
  protected readonly authService = inject(AuthService);
  protected readonly platformService = inject(PlatformService);
  private readonly localeService = inject(LocaleService);
  private readonly translationService = inject(TranslationService);
  private readonly appStore = inject(AppStore);

  /**
   * Read only on submit, so a plain object will do. The name starts with the last login, if one is
   * known.
   */
  protected readonly credentials = { username: this.authService.lastLogin ?? '', password: '' };
  protected readonly errors = signal<DisplayError[]>(this.authService.errors);

  /** Logged in, and the first page is on its way. */
  private readonly isLeaving = signal(false);
  /**
   * isAuthenticating covers the login itself and isLeaving the navigation after it. Without the
   * second, the form would be open again while the first page still loads.
   */
  protected readonly isBusy = computed(
    () => this.authService.isAuthenticating() || this.isLeaving(),
  );

  /**
   * A copy of the service's value for the template; languageChange has to set both.
   */
  protected readonly currentLanguage = signal(this.localeService.currentLanguage);
  /**
   * The order is that of availableLanguages, not of OFFERED_LANGUAGES.
   */
  protected readonly languagesFormatted = this.localeService.availableLanguages
    .filter(({ code }) => OFFERED_LANGUAGES.includes(code))
    .map(({ name, code }) => ({ label: name, value: code }));

  constructor() {
    super(ComponentName.LoginComponent);
    // replaceUrl keeps this page out of the history, or the back button would return here and be
    // sent forward again. The query parameters travel along.
    if (isFramedOrOauth) {
      void this.router.navigate(['/auth/get-started'], {
        queryParamsHandling: 'preserve',
        replaceUrl: true,
      });
      // This instance is about to be replaced, so it needs no subscriptions and loads nothing
      // ahead.
      return;
    }
    // The filter drops null and other empty values, which would otherwise reach handleError as if
    // they were errors.
    this.takeUntilDestroyed(this.authService.error$)
      .pipe(filter(Boolean))
      .subscribe((error) => this.handleError(error));
    // A good navigation destroys the page while isLeaving is still true. One that is cancelled or
    // fails leaves the visitor here, and without this reset the form would stay busy for good.
    this.takeUntilDestroyed(this.router.events)
      .pipe(
        filter((event) => event instanceof NavigationCancel || event instanceof NavigationError),
      )
      .subscribe(() => this.isLeaving.set(false));
    this.authService.watchForLogin(this.destroyed$);
    // Created in the constructor because effect needs an injection context. It runs again when a
    // signal read inside it changes.
    effect(() => {
      // The session that the browser kept can't be taken up after all.
      if (this.authService.isHeldBack()) {
        void this.router.navigateByUrl('/auth/error', { replaceUrl: true });
      }
    });
    // Injected here and not in the callback below, which may run later, outside the injection
    // context.
    const texts = inject(LanguageFiles);
    // Each item is a function, so nothing is fetched until loadAhead calls it. A module imported
    // here is not fetched again when the app imports it later.
    loadAhead(
      () => import('@app/signed-in'),
      () => import('@app/core/platform/firebase-client'),
      () => import('@app/dashboards/dashboard-view.component'),
      () => texts.loadFirst(),
    );
  }

  protected async onSubmit(event: Event): Promise<void> {
    // Keeps the browser from sending the form itself, which would reload the page.
    event.preventDefault();
    // The second half of a double click would end the session that the first one begins.
    if (this.isBusy()) return;
    this.errors.set([]);
    const { username, password } = this.credentials;
    // A missing name or password is answered here without a request. Spaces count as typed and go
    // through to login.
    if (!username || !password) {
      this.errors.set([this.translationService.translate('wrongEmailOrPassword')]);
      return;
    }
    try {
      await this.authService.login(username, password);
      // Reached only when login hasn't thrown. No navigation is started in this method; the flag
      // just bridges the time until the page goes.
      this.isLeaving.set(true);
    } catch (error) {
      this.handleError(error);
    }
  }

  protected languageChange(code: string): void {
    this.localeService.setCurrentLanguage(code);
    this.currentLanguage.set(code);
  }

  private handleError(error: unknown): void {
    // Replaces the whole list, so messages of an earlier try don't pile up.
    this.errors.set(this.authService.processError(error));
    // The flag belongs to the whole app, and after a failure the visitor stays on this page and
    // has to be able to use it.
    this.appStore.setIsLoading(false);
  }
}
