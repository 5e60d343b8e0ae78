/*
 * Holds the code of the chosen language, writes it to localStorage and announces changes through
 * an observable. The setters all end in setCurrentLanguage(), which ignores what isn't a non-empty
 * string. The codes for requests are looked up from the current one when asked for.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { DEFAULT_LANGUAGE, LANGUAGES, Language } from './languages';

const STORAGE_KEY = 'localeLanguage';

/** The language of the interface, kept in the browser across reloads and logouts. */
@Injectable({ providedIn: 'root' })
export class LocaleService {
  readonly defaultLanguage = DEFAULT_LANGUAGE;
  readonly availableLanguages = LANGUAGES.map(({ name, code }) => ({ name, code }));

  /**
   * The stored code comes first; a missing or empty one gives the default.
   */
  private readonly language = new BehaviorSubject(this.cachedLanguage || DEFAULT_LANGUAGE);
  readonly currentLanguage$: Observable<string> = this.language.asObservable();

  get currentLanguage(): string {
    return this.language.value;
  }

  get cachedLanguage(): string | null {
    return localStorage.getItem(STORAGE_KEY);
  }

  /** For an "Accept-Language" header. */
  get requestHeaderLanguage(): string {
    return this.current?.headerCode ?? DEFAULT_LANGUAGE;
  }

  /** For the vehicle back end. */
  getLanguageCode(): string {
    return this.current?.vehicleCode ?? DEFAULT_LANGUAGE;
  }

  setCurrentLanguage(code: unknown): void {
    if (typeof code !== 'string' || !code) return;
    localStorage.setItem(STORAGE_KEY, code);
    this.language.next(code);
  }

  setLanguageById(profileId: number | null | undefined): void {
    this.setCurrentLanguage(codeOf(profileId));
  }

  setLanguageByIdIfNotMatching(profileId: number | null | undefined): void {
    // Another tab may have stored the language that this one doesn't speak yet.
    const used = [this.cachedLanguage, this.currentLanguage];
    // With 'fr' stored and 'en' in use, profile 1 differs from the second, so both become 'fr'.
    if (used.some((code) => code !== codeOf(profileId))) this.setLanguageById(profileId);
  }

  private get current(): Language | undefined {
    return LANGUAGES.find(({ code }) => code === this.currentLanguage);
  }
}

/**
 * Strict comparison keeps null and undefined apart from id 0, which is English. An id without a
 * language gives undefined, and setCurrentLanguage() ignores that.
 */
function codeOf(profileId: number | null | undefined): string | undefined {
  return LANGUAGES.find((language) => language.profileId === profileId)?.code;
}
