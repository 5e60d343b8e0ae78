import { Injectable, Injector, inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { TranslateLoader, TranslateService, TranslationObject } from '@ngx-translate/core';
import { Observable, defer, firstValueFrom, retry } from 'rxjs';
import { environment } from '../platform/environment';
import { LocalSession } from '../platform/local-session';

/**
 * Loads the texts of a language. The pages before the login make do with a small part of them,
 * which keeps the first visit light; whoever comes back with a session gets all at once.
 */
@Injectable({ providedIn: 'root' })
export class LanguageFiles extends TranslateLoader {
  private readonly injector = inject(Injector);
  private needsAll = LocalSession.getItem('auth.idToken') !== null;
  private completion?: Promise<unknown>;
  private readonly loadedInPart = new Set<string>();

  override getTranslation(language: string): Observable<TranslationObject> {
    return defer(() => this.load(language)).pipe(retry({ count: 2, delay: 1000 }));
  }

  /** Resolves when the texts of all areas are there. */
  async loadAll(): Promise<void> {
    this.needsAll = true;
    this.completion ??= Promise.all([...this.loadedInPart].map((each) => this.complete(each)));
    await this.completion;
  }

  private async complete(language: string): Promise<void> {
    const texts = await firstValueFrom(this.getTranslation(language)).catch(() => null);
    if (texts) this.injector.get(TranslateService).setTranslation(language, texts);
  }

  private async load(language: string): Promise<TranslationObject> {
    const isPart = !this.needsAll;
    const name = isPart ? `${language}.start` : language;
    const reply = await fetch(`assets/languages/${name}.json?ver=${environment.VERSION}`);
    if (!reply.ok) throw new Error(`${name}.json: ${reply.status}`);
    const texts = (await reply.json()) as TranslationObject;
    if (!isPart) return texts;
    // A part that arrives after all texts were asked for must not replace them.
    if (this.needsAll) return this.load(language);
    this.loadedInPart.add(language);
    return texts;
  }
}

/** For routes with pages of the feature areas: they open once their texts are there. */
export const allTexts: ResolveFn<void> = () => inject(LanguageFiles).loadAll();
