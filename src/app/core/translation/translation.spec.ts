/*
 * Runs the translation services, the component and the language files together against a stubbed
 * fetch, so the texts take the real path from loader to lookup. Before each test the storage, the
 * fetch stub and the list of missing texts are renewed; setUp() then starts the translation and
 * waits for English. The LocaleService tests need no texts and skip setUp().
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Translatable } from '@app/core/common/translatable';
import { LanguageFiles } from './language-files';
import { LocaleService } from './locale.service';
import { provideTranslation } from './provide-translation';
import { TranslationComponent } from './translation.component';
import { TranslationService } from './translation.service';

/**
 * The start and first files of a language both answer with these texts, the rest files with a
 * single text of their own.
 */
const TEXTS = {
  en: {
    save: 'Save',
    'trim.long': 'Long (Bed)',
    vehicle: '{{year}} with {{trim}}',
    archivedAppraisal: 'Archived Appraisal',
    archivedAppraisals: '{{count}} Archived Appraisals',
    itemRequired: '{{item}} is required',
    labelBeforeValue: '{{label}}:',
  },
  fr: { save: 'Enregistrer' },
};

beforeEach(() => {
  localStorage.clear();
  const answer = (address: string) => {
    const language = address.includes('/fr.') ? 'fr' : 'en';
    const texts = address.includes('.rest.') ? { tires: 'Tires' } : TEXTS[language];
    return Promise.resolve(new Response(JSON.stringify(texts)));
  };
  vi.stubGlobal('fetch', vi.fn(answer));
  // The list lives on window and takes each key once, so a leftover entry would hide a new report.
  window.missingTexts = [];
});
afterEach(() => vi.unstubAllGlobals());

async function setUp(): Promise<TranslationService> {
  TestBed.configureTestingModule({ providers: [provideTranslation()] });
  const translation = TestBed.inject(TranslationService);
  // TestBed doesn't wait for app initializers; until the file is there, the lookup answers the key
  // itself.
  await vi.waitFor(() => expect(translation.translate('save')).toBe('Save'));
  return translation;
}

describe('TranslationService', () => {
  it('puts texts into texts: records, and keys in double braces', async () => {
    const translation = await setUp();
    const input = (trim: string | Translatable) =>
      new Translatable('vehicle', { year: 2019, trim });

    // The braces are stripped, trim.long is looked up, and its text goes into the vehicle text in
    // place of trim.
    expect(translation.translateInput(input('{{trim.long}}'))).toBe('2019 with Long (Bed)');
    expect(translation.translateInput(input(new Translatable('trim.long')))).toBe(
      '2019 with Long (Bed)',
    );
    expect(translation.removeParenthesis('trim.long')).toBe('Long Bed');
    expect(translation.itemRequired('save')).toBe('Save is required');
    expect(translation.label('save')).toBe('Save:');
    expect(translation.label('save', '2019 RAV4')).toBe('Save: 2019 RAV4');
    // null, '' and 0 drop out before the join; '2019' has no text and comes back unchanged.
    expect(translation.compactJoin(['save', null, '', 0, '2019'])).toBe('Save, 2019');
  });

  it('chooses by count', async () => {
    const translation = await setUp();
    const text = (count: number | string | null) =>
      translation.getCountSensitiveText('archivedAppraisal', 'archivedAppraisals', count);

    expect([text('1'), text(1234), text(null)]).toEqual([
      'Archived Appraisal',
      '1,234 Archived Appraisals',
      null,
    ]);
  });

  it('reports keys without a text, not names and years', async () => {
    const translation = await setUp();
    const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);

    // Only 'list.gone' and 'goneToo' have the form of a key, through a dot or an inner capital;
    // 'SUV' starts with a capital and the mail address has an @.
    const given = ['Dana Whitfield', '2019', 'dana@quorvane.test', 'list.gone', 'goneToo', 'SUV'];
    expect(given.map((text) => translation.translate(text))).toEqual(given);
    expect(window.missingTexts).toEqual(['list.gone', 'goneToo']);
    expect(error).toHaveBeenCalledTimes(2);
  });
});

describe('texts in templates', () => {
  it('follow the language', async () => {
    await setUp();
    const fixture = TestBed.createComponent(TranslationComponent);
    const show = async (t: string | number) => {
      fixture.componentRef.setInput('t', t);
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).innerHTML.replace(/<!--.*?-->/g, '');
    };

    expect(await show(0)).toContain('0</span>');
    expect(await show('')).toBe('');
    expect(await show(' save ')).toContain('Save</span>');

    TestBed.inject(LocaleService).setLanguageById(1);
    await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('Enregistrer'));
    expect(document.documentElement.lang).toBe('fr');
  });
});

describe('LanguageFiles', () => {
  it('loads each file once, when a page needs it, also after the language changes', async () => {
    await setUp();
    const files = TestBed.inject(LanguageFiles);
    const texts = TestBed.inject(TranslationService);
    const loaded = () =>
      vi
        .mocked(fetch)
        .mock.calls.map(([address]) => String(address).match(/\w+\.\w+(?=\.json)/)?.[0]);
    expect(loaded()).toEqual(['en.start']);

    await files.loadFirst();
    texts.translate('save');
    expect(loaded()).toEqual(['en.start', 'en.first']);

    const word = computed(() => texts.translate('tires'));
    // 'tires' could be a plain word, so it is shown as it is while the lookup itself starts
    // loading the rest.
    expect(word()).toBe('tires');
    // 'chat.title' has the form of a key, so it stays blank as long as more texts may come.
    expect(texts.translate('chat.title')).toBe('');
    await vi.waitFor(() => expect(word()).toBe('Tires'));
    await files.loadAll();

    // By now all three parts are wanted, so French is fetched in full at once, and English is not
    // fetched again.
    TestBed.inject(LocaleService).setCurrentLanguage('fr');
    await vi.waitFor(() => expect(texts.translate('save')).toBe('Enregistrer'));
    const french = ['fr.start', 'fr.first', 'fr.rest'];
    expect(loaded()).toEqual(['en.start', 'en.first', 'en.rest', ...french]);
  });

  it('has a page wait for the language of a user who has just logged in', async () => {
    const texts = await setUp();
    const answer = vi.mocked(fetch).getMockImplementation();
    // The delay keeps the French files on their way when loadFirst() is called for the second
    // time.
    vi.mocked(fetch).mockImplementation(async (...request) => {
      await new Promise((resolve) => setTimeout(resolve, 20));
      return answer!(...request);
    });
    await TestBed.inject(LanguageFiles).loadFirst();
    TestBed.inject(LocaleService).setCurrentLanguage('fr');
    // join() has already entered French in the joined map, so this call waits for its files too;
    // without that entry it would resolve while the texts are still English.
    await TestBed.inject(LanguageFiles).loadFirst();
    expect(texts.translate('save')).toBe('Enregistrer');
  });
});

describe('LocaleService', () => {
  it('keeps only languages that exist for a profile', () => {
    const locale = TestBed.inject(LocaleService);
    const seen: string[] = [];
    locale.currentLanguage$.subscribe((language) => seen.push(language));

    // No language has id 2 and undefined matches none, so only 3 gets through.
    for (const id of [2, undefined, 3]) locale.setLanguageById(id);
    locale.setCurrentLanguage(7);

    expect(seen).toEqual(['en', 'en_ca']);
    expect(locale.cachedLanguage).toBe('en_ca');
    expect([locale.requestHeaderLanguage, locale.getLanguageCode()]).toEqual(['en-ca', 'en']);
  });

  it('takes the language of a user who has logged in elsewhere, too', () => {
    const locale = TestBed.inject(LocaleService);
    // Stored after the service was built, so the service still holds 'en' while the storage says
    // 'fr'.
    localStorage.setItem('localeLanguage', 'fr');
    locale.setLanguageByIdIfNotMatching(1);
    expect(locale.currentLanguage).toBe('fr');
  });
});
