/*
 * Checks how amounts and ordinals are written, and how the list of errors behaves. The formatting
 * cases call plain functions or a pipe made by hand; only the list needs TestBed and translations.
 * The French case changes the language of the whole document and has to put it back for the tests
 * after it.
 */
import { TestBed } from '@angular/core/testing';
import { Translatable } from '@app/core/common/translatable';
import { dollarDisplay, numberDisplay, percentDisplay } from '@app/core/utils/numbers';
import { provideTranslateService } from '@ngx-translate/core';
import { customCurrency } from './currency';
import { ErrorsListComponent } from './errors-list.component';
import { OrdinalPipe } from './ordinal.pipe';

describe('display pipes', () => {
  // These calls run while the tests are being collected, before the French case sets its language.
  // Zero decimals still allow up to three, so 1234.5678 rounds to 1,234.568, whereas two decimals
  // are fixed.
  it.each([
    [customCurrency(1500), '+$1,500'],
    [customCurrency(-1500), '-$1,500'],
    [customCurrency(0), '$0'],
    [customCurrency(1234.5678), '+$1,234.568'],
    [customCurrency(1234.5, true, 2), '+$1,234.50'],
    [customCurrency(-250, false), '$250'],
    [customCurrency(250, 'minusOnly'), '$250'],
    [customCurrency(-250, 'minusOnly'), '-$250'],
    [customCurrency(null), ''],
  ])('%s is %s', (actual, expected) => expect(actual).toBe(expected));

  it('writes amounts as French Canada does', () => {
    document.documentElement.lang = 'fr';
    const shown = [
      customCurrency(1500),
      dollarDisplay(-1234.5),
      numberDisplay(1234.5),
      percentDisplay(0.25),
    ].map((text) => text?.replaceAll('\u00a0', ' '));
    // Reset before the expectation, so that a failure can't leave later tests in French.
    document.documentElement.lang = '';
    expect(shown).toEqual(['+1 500 $', '-1 234,50 $', '1 234,5', '25 %']);
  });

  it('counts in English', () => {
    const pipe = new OrdinalPipe();
    // 11 to 13 take "th" despite their last digit, and so do 111 and 112, while 101 takes "st".
    const values = [0, 1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 101, 111, 112];
    expect(values.map((value) => pipe.transform(value)).join(' ')).toBe(
      '0 1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 101st 111th 112th',
    );
  });
});

describe('errors-list', () => {
  it('lets only those errors be clicked that have an action', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(ErrorsListComponent);
    const element: HTMLElement = fixture.nativeElement;
    fixture.componentRef.setInput('label', 'heading');
    await fixture.whenStable();
    // A label alone shows nothing: the whole box depends on there being errors.
    expect(element.textContent.trim()).toBe('');

    const uploadPhotos = vi.fn();
    fixture.componentRef.setInput('errors', [
      new Translatable('uploadPhotos'),
      new Translatable('x'),
    ]);
    fixture.componentRef.setInput('errorsListClickActions', { uploadPhotos });
    await fixture.whenStable();
    expect(element.querySelector('.errors-list')?.classList).toContain('pink-bg-flavor');
    element.querySelectorAll('button').forEach((button) => button.click());
    // Both errors are listed, but only the one whose key has an action got a button, hence one
    // call.
    expect([element.querySelectorAll('li').length, uploadPhotos.mock.calls.length]).toEqual([2, 1]);
  });
});
