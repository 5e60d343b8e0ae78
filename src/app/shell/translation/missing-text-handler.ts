import {
  MissingTranslationHandler,
  MissingTranslationHandlerParams,
  TranslateService,
} from '@ngx-translate/core';
import { environment } from '../platform/environment';

declare global {
  interface Window {
    /** Keys that were looked up and have no text; browser tests expect none. */
    missingTexts?: string[];
  }
}

/** Names, years and other finished texts are looked up too; only these forms are surely keys. */
const KEY_FORM = /^[a-z][a-zA-Z0-9]*([A-Z][a-z]|\.[a-zA-Z][\w-]*)[\w.-]*$/;
const LOOKS_LIKE_A_KEY_BUT_ISNT = /^www\.|\.(com|ca|net|org|test|example|localhost|pdf|png|jpe?g)$/;

export class MissingTextHandler implements MissingTranslationHandler {
  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    if (environment.envName !== 'prod' && isKey(key) && hasTexts(translateService)) report(key);
    return key;
  }
}

function isKey(text: string): boolean {
  return KEY_FORM.test(text) && !LOOKS_LIKE_A_KEY_BUT_ISNT.test(text);
}

function hasTexts(service: TranslateService): boolean {
  const language = service.getCurrentLang();
  return !!language && !!service.getTranslations(language);
}

function report(key: string): void {
  const missing = (window.missingTexts ??= []);
  if (missing.includes(key)) return;
  missing.push(key);
  console.error(`No text for the key "${key}".`);
}
