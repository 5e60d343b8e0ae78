import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { MissingTranslationHandler, MissingTranslationHandlerParams } from '@ngx-translate/core';
import { LanguageFiles } from './language-files';

declare global {
  interface Window {
    /** Keys that were looked up and have no text; browser tests expect none. */
    missingTexts?: string[];
  }
}

/** Names, years and other finished texts are looked up too; only these forms are surely keys. */
const KEY_FORM = /^[a-z][a-zA-Z0-9]*([A-Z][a-z]|\.[a-zA-Z][\w-]*)[\w.-]*$/;
const MAYBE_A_KEY = /^[a-z][\w.-]*$/;
const LOOKS_LIKE_A_KEY_BUT_ISNT = /^www\.|\.(com|ca|net|org|test|example|localhost|pdf|png|jpe?g)$/;

@Injectable()
export class MissingTextHandler implements MissingTranslationHandler {
  private readonly files = inject(LanguageFiles);

  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const language = translateService.getCurrentLang();
    if (!language || !translateService.getTranslations(language)) return key;
    if (this.files.canHaveMore(language)) {
      // The first page may show a piece of another area: its texts come, and the page follows.
      if (MAYBE_A_KEY.test(key)) void this.files.loadAll();
      if (isKey(key)) return '';
    } else if (environment.envName !== 'prod' && isKey(key)) report(key);
    return key;
  }
}

function isKey(text: string): boolean {
  return KEY_FORM.test(text) && !LOOKS_LIKE_A_KEY_BUT_ISNT.test(text);
}

function report(key: string): void {
  const missing = (window.missingTexts ??= []);
  if (missing.includes(key)) return;
  missing.push(key);
  console.error(`No text for the key "${key}".`);
}
