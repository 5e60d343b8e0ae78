/*
 * Sets up ngx-translate with a loader that fetches one JSON file per language, a parser, and a
 * handler for keys without a text. A start-up step then chooses the language from LocaleService
 * and goes on following it, so a later change takes the same way through the loader.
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
  TranslationObject,
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateParser,
  provideTranslateService,
} from '@ngx-translate/core';
import { Observable, catchError, defer, of, retry } from 'rxjs';
import { environment } from '../platform/environment';
import { LocaleService } from './locale.service';
import { MissingTextHandler } from './missing-text-handler';

@Injectable()
class LanguageFileLoader extends TranslateLoader {
  override getTranslation(language: string): Observable<TranslationObject> {
    const address = `assets/languages/${language}.json?ver=${environment.VERSION}`;
    // Each attempt starts a new request, so a failing file is asked for up to three times, a
    // second apart, before the error goes on.
    return defer(async () => {
      const reply = await fetch(address);
      // fetch resolves for a 404 too; without this test such a reply wouldn't lead to a retry by
      // its status.
      if (!reply.ok) throw new Error(`${address}: ${reply.status}`);
      return (await reply.json()) as TranslationObject;
    }).pipe(retry({ count: 2, delay: 1000 }));
  }
}

@Injectable()
class TextParser extends TranslateDefaultParser {
  protected override formatValue(value: unknown): string | undefined {
    // Only null becomes an empty text; undefined still goes to the base class.
    return value === null ? '' : super.formatValue(value);
  }
}

/** The texts of the interface; the first page waits for them, so that it never shows keys. */
export function provideTranslation(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideTranslateService({
      loader: provideTranslateLoader(LanguageFileLoader),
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
    // Turns 'fr_CA' into 'fr-CA', as the lang attribute separates its parts with hyphens.
    document.documentElement.lang = language.replace('_', '-');
    texts.use(language);
  });
  // Tries the default language next and settles for no texts at last, because an error passed on
  // from here would stop the application from starting.
  return texts.use(locale.currentLanguage).pipe(
    catchError(() => texts.use(locale.defaultLanguage)),
    catchError(() => of({})),
  );
}
