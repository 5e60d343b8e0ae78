/*
 * Sets up ngx-translate with the app's own file loader, parser and handler for missing texts, and
 * ties it to the language of LocaleService. An app initializer subscribes to that language and
 * holds the start until the first texts have come or failed.
 */
import {
  EnvironmentProviders,
  Injectable,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import {
  TranslateDefaultParser,
  TranslateLoader,
  TranslateService,
  provideMissingTranslationHandler,
  provideTranslateParser,
  provideTranslateService,
} from '@ngx-translate/core';
import { Observable, catchError, of } from 'rxjs';
import { LanguageFiles } from './language-files';
import { LocaleService } from './locale.service';
import { MissingTextHandler } from './missing-text-handler';

@Injectable()
class TextParser extends TranslateDefaultParser {
  /**
   * A null parameter becomes an empty string; other values keep the library's format.
   */
  protected override formatValue(value: unknown): string | undefined {
    return value === null ? '' : super.formatValue(value);
  }
}

/** The texts of the interface; the first page waits for them, so that it never shows keys. */
export function provideTranslation(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideTranslateService({
      loader: { provide: TranslateLoader, useExisting: LanguageFiles },
      parser: provideTranslateParser(TextParser),
      missingTranslationHandler: provideMissingTranslationHandler(MissingTextHandler),
    }),
    provideAppInitializer(followLanguage),
  ]);
}

function followLanguage(): Observable<unknown> {
  const texts = inject(TranslateService);
  const locale = inject(LocaleService);
  locale.currentLanguage$.subscribe((language) => {
    // The lang attribute wants a hyphen: 'en_ca' becomes 'en-ca'.
    document.documentElement.lang = language.replace('_', '-');
    texts.use(language);
  });
  // If the chosen language fails to load, the default is tried; if that fails too, an empty object
  // lets the app start without texts.
  return texts.use(locale.currentLanguage).pipe(
    catchError(() => texts.use(locale.defaultLanguage)),
    catchError(() => of({})),
  );
}
