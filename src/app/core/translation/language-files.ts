import { Injectable, Injector, inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { environment } from '@app/core/platform/environment';
import { LocalSession } from '@app/core/platform/local-session';
import { TranslateLoader, TranslateService, TranslationObject } from '@ngx-translate/core';
import { Observable, defer, firstValueFrom, retry } from 'rxjs';

/** A language comes in three files: for the login, for the first page behind it, for the others. */
type Part = 'start' | 'first' | 'rest';

/** Loads the texts of a language, no more of them than the open pages need. */
@Injectable({ providedIn: 'root' })
export class LanguageFiles extends TranslateLoader {
  private readonly injector = inject(Injector);
  private readonly wanted = new Set<Part>(['start']);
  private readonly files = new Map<string, Promise<TranslationObject>>();
  /** By language: how many parts its texts were joined from. */
  private readonly joined = new Map<string, number>();

  constructor() {
    super();
    // Whoever comes back with a session needs them at once.
    if (LocalSession.getItem('auth.idToken') !== null) this.wanted.add('first');
  }

  /** Whether a text that isn't there may still come with those of the other areas. */
  canHaveMore(language: string): boolean {
    return this.wanted.has('first') && (this.joined.get(language) ?? 0) < 3;
  }

  override getTranslation(language: string): Observable<TranslationObject> {
    return defer(() => this.join(language)).pipe(retry({ count: 2, delay: 1000 }));
  }

  /** Resolves when the texts of the first page behind the login are there. */
  loadFirst(): Promise<void> {
    return this.want('first');
  }

  /** Resolves when the texts of all areas are there. */
  loadAll(): Promise<void> {
    return this.want('first', 'rest');
  }

  private async want(...parts: Part[]): Promise<void> {
    for (const part of parts) this.wanted.add(part);
    await Promise.all([...this.joined.keys()].map((language) => this.complete(language)));
  }

  private async complete(language: string): Promise<void> {
    if (this.joined.get(language) === this.wanted.size) return;
    const texts = await firstValueFrom(this.getTranslation(language)).catch(() => null);
    if (texts) this.injector.get(TranslateService).setTranslation(language, texts);
  }

  private async join(language: string): Promise<TranslationObject> {
    const parts = [...this.wanted];
    // From here on pages wait for it: what they write down once would stay in the former language.
    this.joined.set(language, this.joined.get(language) ?? 0);
    const files = await Promise.all(parts.map((part) => this.load(`${language}.${part}`)));
    const isMoreWantedByNow = this.wanted.size > parts.length;
    if (isMoreWantedByNow) return this.join(language);
    this.joined.set(language, parts.length);
    return Object.assign({}, ...files) as TranslationObject;
  }

  private load(name: string): Promise<TranslationObject> {
    const known = this.files.get(name);
    if (known) return known;
    const file = this.fetchFile(name);
    this.files.set(name, file);
    file.catch(() => this.files.delete(name));
    return file;
  }

  private async fetchFile(name: string): Promise<TranslationObject> {
    const reply = await fetch(`assets/languages/${name}.json?ver=${environment.VERSION}`);
    if (!reply.ok) throw new Error(`${name}.json: ${reply.status}`);
    return (await reply.json()) as TranslationObject;
  }
}

/** For what stands on the first page behind the login. */
export const firstTexts: ResolveFn<void> = () => inject(LanguageFiles).loadFirst();

/** For routes with pages of the feature areas: they open once their texts are there. */
export const allTexts: ResolveFn<void> = () => inject(LanguageFiles).loadAll();
