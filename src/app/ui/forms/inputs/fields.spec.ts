/*
 * Drives the form fields through DOM events and compares their text and their outputs with what is
 * expected. `type` imitates a key press and `paste` a change without keys; `fieldIn` finds the
 * inner field after `draw` has rendered a component. Outputs are gathered in a `reported` array,
 * so the order and number of reports are checked as well as their content.
 */
import { TestBed } from '@angular/core/testing';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { CurrencyInputComponent } from './currency-input.component';
import { DateInputComponent } from './date-input.component';
import { FileInputComponent } from './file-input.component';
import { NumberInputComponent } from './number-input.component';
import { SearchInputComponent } from './search-input.component';
import { TextInputComponent } from './text-input.component';
import { TextareaWithTriggerComponent } from './textarea-with-trigger.component';

/**
 * The cast hides a null: the textarea test relies on it to see whether the field is gone.
 */
const fieldIn = (element: HTMLElement) =>
  element.querySelector('input, textarea') as HTMLInputElement;

/** As the browser does it: the text changes between the press and the release of the key. */
function type(field: HTMLInputElement, text: string, key = text.slice(-1)): void {
  // By default the key is the text's last character, '2' for '12'; an emptied text has none, so
  // callers name Backspace.
  field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
  // A key that leaves the text alone, such as Enter, must send no `input` event, or it would look
  // like a change.
  if (field.value !== text) {
    field.value = text;
    field.dispatchEvent(new InputEvent('input', { bubbles: true }));
  }
  field.dispatchEvent(new KeyboardEvent('keyup', { key, bubbles: true }));
}

/**
 * Changes the text with no key events, so a field that listened to keys alone would miss it.
 */
function paste(field: HTMLInputElement, text: string): void {
  field.value = text;
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
}

// No translations are loaded, so texts come out as their keys, and the tests look for keys such as
// `formError.invalidFileType`.
beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
});

it('text-input reports every change, and Enter where it was pressed', async () => {
  const { element, component } = await draw(TextInputComponent, { value: 0 });
  const reported: string[] = [];
  component.onKeyup.subscribe((text) => reported.push(`change ${text}`));
  component.onEnterKeyup.subscribe((text) => reported.push(`enter ${text}`));
  const field = fieldIn(element);
  expect(field.value).toBe('');
  type(field, 'a');
  type(field, 'a', 'Enter');
  paste(field, 'pasted');
  // Pressed in a dialog that gave the focus back here.
  field.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', bubbles: true }));
  // The last Enter had no keydown in this field, so it adds no fourth entry.
  expect(reported).toEqual(['change a', 'enter a', 'change pasted']);
});

it('number-input reports numbers, and null when emptied', async () => {
  const { element, component } = await draw(NumberInputComponent, { value: 0 });
  const reported: unknown[] = [];
  component.onKeyup.subscribe((value) => reported.push(value));
  expect(fieldIn(element).value).toBe('0');
  type(fieldIn(element), '12');
  type(fieldIn(element), '', 'Backspace');
  expect(reported).toEqual([12, null]);
});

it('currency-input refuses the seventh digit and can be cleared', async () => {
  const { element, component, fixture } = await draw(CurrencyInputComponent, { maxValue: 10 });
  const reported: unknown[] = [];
  component.onChange.subscribe((value) => reported.push(value));
  paste(fieldIn(element), '250000');
  paste(fieldIn(element), '2500001');
  await fixture.whenStable();
  expect([fieldIn(element).value, reported]).toEqual(['$2,500,001', [250000, 250000]]);
  // Clearing reports null, and without an amount the icon goes too.
  element.querySelector<HTMLElement>('[role=button]')?.click();
  await fixture.whenStable();
  expect([fieldIn(element).value, reported.at(-1)]).toEqual(['', null]);
  expect(element.querySelector('bront-icon')).toBeNull();
});

it('date-input reports the first moment of a day, and reports nothing for a text that is none', async () => {
  const { element, component, fixture } = await draw(DateInputComponent, { value: '2026-05-01' });
  const reported: unknown[] = [];
  component.onChange.subscribe((value) => reported.push(value));
  // Focus and blur work only on an element that is in the document.
  document.body.append(element);
  const field = fieldIn(element);
  const leaveWith = async (text: string) => {
    field.focus();
    paste(field, text);
    field.blur();
    await fixture.whenStable();
    return field.value;
  };
  // Four ways to write 14 July 2026; as 14 can't be a month, '14/07/2026' is read day first.
  const days = ['7/14/26', '2026-07-14', '14/07/2026', '07142026'];
  for (const text of days) await leaveWith(text);
  // Months count from 0, so 6 is July. The expected text is built from local midnight too, which
  // keeps the test independent of the time zone.
  expect(reported).toEqual(days.map(() => new Date(2026, 6, 14).toISOString()));
  // A day that doesn't exist, a year of three digits and a word: the text stays, the refusal is
  // shown and nothing is added to `reported`.
  for (const text of ['2/30/2026', '7/14/202', 'soon']) {
    expect(await leaveWith(text)).toBe(text);
    expect(element.querySelector('field-refusal')?.textContent).toContain('formErrorPattern.Date');
  }
  expect(reported).toHaveLength(days.length);
  await leaveWith('');
  expect(reported.at(-1)).toBeNull();

  // Only `Date` is faked, so the timers behind `whenStable` keep running. From 25 December 2026,
  // '3/31' means 2027 and '12/31' means 2026; with `isPast` they mean 2026 and 2025.
  vi.useFakeTimers({ now: new Date(2026, 11, 25), toFake: ['Date'] });
  for (const isPast of [false, true]) {
    fixture.componentRef.setInput('isPast', isPast);
    await fixture.whenStable();
    for (const text of ['3/31', '12/31']) await leaveWith(text);
  }
  vi.useRealTimers();
  const read = [
    [2027, 2],
    [2026, 11],
    [2026, 2],
    [2025, 11],
  ] as const;
  expect(reported.slice(-4)).toEqual(
    read.map(([year, month]) => new Date(year, month, 31).toISOString()),
  );

  // Whoever writes the day first sees how it was read.
  document.documentElement.lang = 'en-ca';
  // The page language decides how the day is written out: `en-ca` puts the year first.
  fixture.componentRef.setInput('value', '2027-05-03');
  await fixture.whenStable();
  expect(field.value).toBe('2027-05-03');
  document.documentElement.lang = '';
});

it('textarea-with-trigger stays open while there is text', async () => {
  const { element, component, fixture } = await draw(TextareaWithTriggerComponent, {
    triggerLabel: 'add',
  });
  const reported: string[] = [];
  component.onChange.subscribe((text) => reported.push(text));
  document.body.append(element);
  const leaveWith = async (text: string) => {
    element.querySelector('button')?.click();
    await fixture.whenStable();
    if (text) paste(fieldIn(element), text);
    fieldIn(element).blur();
    await fixture.whenStable();
    return !!fieldIn(element);
  };
  // Left empty, the field closes and reports nothing; with 'note' it stays. The calls run one
  // after the other, and `reported` is compared after both.
  expect([await leaveWith(''), await leaveWith('note'), reported]).toEqual([false, true, ['note']]);
});

it('file-input refuses by ending and size, and takes back the file chosen before', async () => {
  const { element, component, fixture } = await draw(FileInputComponent, {
    acceptedExtensions: ['.csv'],
    maxSizeInMb: 0.001,
  });
  const reported: string[] = [];
  component.onValidFileSelected.subscribe(({ name }) => reported.push(name));
  component.onFileCleared.subscribe(() => reported.push('cleared'));
  const choose = async (name: string, size = 10) => {
    const field = fieldIn(element);
    // The browser's `files` property takes no plain array, so it is overridden; `configurable`
    // lets the next call define it again.
    Object.defineProperty(field, 'files', {
      configurable: true,
      value: [new File(['x'.repeat(size)], name)],
    });
    field.dispatchEvent(new Event('change'));
    await fixture.whenStable();
    return element.querySelector('form-error')?.textContent?.trim();
  };
  expect(await choose('cars.CSV')).toBe('');
  expect(await choose('cars.pdf')).toBe('formError.invalidFileType');
  // 0.001 MB is 1000 bytes here, so 1001 is one too many; counted in 1024s, the limit would be
  // 1048 and the file would pass.
  expect(await choose('cars.csv', 1001)).toBe('formError.maxFileSizeExceeded');
  // One 'cleared' for two refusals: the pdf already took back the csv, so the larger file finds
  // nothing to take back.
  expect(reported).toEqual(['cars.CSV', 'cleared']);
});

describe('search-input', () => {
  async function openSearch(inputs = {}) {
    const drawn = await draw(SearchInputComponent, inputs);
    const reported: string[] = [];
    drawn.component.termChanged.subscribe((term) => reported.push(`term ${term}`));
    drawn.component.searchExecuted.subscribe((term) => reported.push(`search ${term}`));
    // Faked after drawing, because `draw` is awaited and stopped timers could hold it up.
    vi.useFakeTimers();
    return { ...drawn, reported, field: fieldIn(drawn.element) };
  }
  afterEach(() => vi.useRealTimers());

  it('reports the term after a quiet time, and searches at once on Enter', async () => {
    const { field, reported } = await openSearch({ termDebounceTimeInMs: 1000 });
    type(field, '1');
    type(field, '12');
    vi.advanceTimersByTime(999);
    expect(reported).toEqual([]);
    // The text is unchanged, so Enter searches at once and leaves the waiting term to come later.
    type(field, '12', 'Enter');
    expect(reported).toEqual(['search 12']);
    vi.advanceTimersByTime(1000);
    expect(reported).toEqual(['search 12', 'term 12']);
  });

  it('searches for everything when emptied, but not while disabled', async () => {
    const { field, reported, fixture } = await openSearch({ searchTerm: 'a' });
    type(field, '', 'Backspace');
    vi.advanceTimersByTime(0);
    expect(reported).toEqual(['term ', 'search ']);

    paste(field, 'b');
    paste(field, '');
    // Set before the timer runs: the term is still reported, the search isn't. The 'b' doesn't
    // appear, as it was replaced within the same wait.
    fixture.componentRef.setInput('disabled', true);
    vi.advanceTimersByTime(0);
    expect(reported.slice(2)).toEqual(['term ']);
  });

  it('clears with one click, and searches for what was pasted', async () => {
    const { element, field, fixture, reported } = await openSearch();
    // Real timers again, since `whenStable` waits for a rendering that fake ones could hold up.
    vi.useRealTimers();
    paste(field, '1ZZAB1CD2KA100001');
    await fixture.whenStable();
    const click = (qa: string) =>
      element
        .querySelector<HTMLElement>(`[data-qa=search-input-${qa}] :is(button, [role=button])`)
        ?.click();
    click('execute-button');
    click('cancel-icon');
    await fixture.whenStable();
    // One click on the icon both reports the empty term and searches for it.
    expect(reported).toEqual(['search 1ZZAB1CD2KA100001', 'term ', 'search ']);
    expect(field.value).toBe('');
  });
});
