/*
 * Drives the number field through a small host, as a user would with clicks, keys and typing. The
 * host keeps a log of typed and of settled numbers and writes each settled one back into its
 * price, so the field gets its own number again. The tests cover selecting, undoing, refusing,
 * grouping with the caret, and French notation.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { refusedFields } from '../hold-press';
import { NumberMaskDirective } from './number-mask.directive';

@Component({
  imports: [NumberMaskDirective],
  template: `<input
    [numberMask]="{ maxDigits: 6, prefix: '$' }"
    [numberMaskValue]="price()"
    (numberMaskChange)="typed.push($event)"
    (settled)="price.set($event); counted.push($event)"
  />`,
})
class HostComponent {
  /**
   * Shown as "$13,650", the starting point of the tests.
   */
  readonly price = signal<number | null>(13_650);
  readonly typed: (number | null)[] = [];
  readonly counted: (number | null)[] = [];
}

describe('a number', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  async function open() {
    const fixture = TestBed.createComponent(HostComponent);
    await fixture.whenStable();
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    // Only an element within the document can take the focus.
    document.body.append(fixture.nativeElement);
    const type = (text: string) => {
      // Replaces the selection like real typing, but fires no event by itself, so the input event
      // is sent by hand.
      field.setRangeText(text, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
      field.dispatchEvent(new InputEvent('input', { data: text, inputType: 'insertText' }));
    };
    const press = (key: string) =>
      field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    return { fixture, field, type, press, host: fixture.componentInstance };
  }

  it('takes the place of the one before at the first click, also after Enter', async () => {
    const { fixture, field, type, press, host } = await open();
    expect(field.value).toBe('$13,650');
    // A made-up event doesn't move the caret. It is placed here only if the directive hasn't
    // prevented the press, as the browser would do.
    const pressAt = (place: number) => {
      const event = new MouseEvent('mousedown', { cancelable: true });
      if (field.dispatchEvent(event)) field.setSelectionRange(place, place);
    };
    // Each round types over the whole number: the click selects it, and Enter selects it again for
    // the next round.
    for (const text of ['12995', '12,500']) {
      pressAt(2);
      type(text);
      press('Enter');
      await fixture.whenStable();
    }
    // The first click selects "$12,500", the second places the caret behind the 1, so that a 0
    // makes it 102,500.
    pressAt(2);
    pressAt(2);
    type('0');
    field.blur();
    await fixture.whenStable();
    expect([field.value, host.counted]).toEqual(['$102,500', [12_995, 12_500, 102_500]]);
  });

  it('goes back by Ctrl+Z to what stood there before, also after Enter, and stays there', async () => {
    const { fixture, field, type, press, host } = await open();
    field.focus();
    type('12995');
    press('Enter');
    // Its host may take another amount of it.
    host.price.set(12_990);
    await fixture.whenStable();
    // The second time must change nothing, rather than bring back the amount typed in between.
    for (const _ of [1, 2]) {
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'z', ctrlKey: true }));
      expect(field.value).toBe('$13,650');
    }
    // Leaving the field settles the restored number, so it is logged after the 12,995.
    field.blur();
    expect(host.counted).toEqual([12_995, 13_650]);
  });

  it('is typed over once it has come back by Escape or Ctrl+Z', async () => {
    const { field, type, press } = await open();
    field.focus();
    type('99k');
    // The text is refused, so Escape has something to take back, and it selects what it brings
    // back.
    press('Enter');
    press('Escape');
    type('400');
    expect(field.value).toBe('$400');
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'z', ctrlKey: true }));
    type('500');
    expect(field.value).toBe('$500');
  });

  // Refused are a letter, a minus, seven digits where the mask allows six, and a comma with two
  // digits after it. What is still shown gets the dollar sign, and the minus goes before it.
  it.each([
    ['99k', '$99k'],
    ['-500', '-$500'],
    ['1234567', '$1,234,567'],
    ['13,65', '$13,65'],
  ])('keeps %s, marked, while the former one counts', async (text, shown) => {
    const { fixture, field, type, press, host } = await open();
    field.focus();
    for (const key of text) type(key);
    field.blur();
    await fixture.whenStable();
    expect([field.value, field.ariaInvalid, host.counted]).toEqual([shown, 'true', []]);
    // With a text that can't count, the typed output tells the number that counted before.
    expect([host.typed.at(-1), refusedFields().has(field)]).toEqual([13_650, true]);

    field.focus();
    // Brings back the former number and lifts the mark, without anything being settled.
    press('Escape');
    field.blur();
    await fixture.whenStable();
    expect([field.value, field.ariaInvalid]).toEqual(['$13,650', null]);

    field.focus();
    type(text);
    field.blur();
    // Another record.
    host.price.set(400);
    await fixture.whenStable();
    expect([field.value, field.ariaInvalid, refusedFields().size]).toEqual(['$400', null, 0]);
  });

  it('is grouped while it is typed, with the caret at the same digits', async () => {
    const { field, type } = await open();
    field.focus();
    // Makes one edit at the given place and returns the text with a bar where the caret ends up.
    const edit = (at: number, change: (() => void) | 'Backspace' | 'Delete') => {
      field.setSelectionRange(at, at);
      if (typeof change === 'function') change();
      else {
        const isBack = change === 'Backspace';
        // Backspace takes the character before the caret, Delete the one after it.
        field.setRangeText('', isBack ? at - 1 : at, isBack ? at : at + 1, 'end');
        const inputType = `deleteContent${isBack ? 'Backward' : 'Forward'}`;
        field.dispatchEvent(new InputEvent('input', { inputType }));
      }
      const { value, selectionStart: caret } = field;
      return `${value.slice(0, caret ?? 0)}|${value.slice(caret ?? 0)}`;
    };
    expect(edit(7, () => type('7'))).toBe('$136,507|');
    expect(edit(8, 'Backspace')).toBe('$13,650|');
    expect(edit(7, 'Backspace')).toBe('$1,365|');
    expect(edit(2, () => type('0'))).toBe('$10|,365');
    // Only the comma is removed, and grouping puts it back. The caret stays behind two digits,
    // before the comma.
    expect(edit(4, 'Backspace')).toBe('$10|,365');
    // Here the caret has to get past the restored comma, or Delete would remove it over and over.
    // The next Delete then takes the 3.
    expect(edit(3, 'Delete')).toBe('$10,|365');
    expect(edit(4, 'Delete')).toBe('$1,0|65');
    // A comma of the user's own may divide off the cents.
    field.select();
    for (const key of '1,500') type(key);
    expect(field.value).toBe('$1,500');
    for (const key of ',50') type(key);
    // With the second comma the field drops the one it had put in itself, so "$1,500," turns into
    // "$1500," and the text stays ungrouped.
    expect(field.value).toBe('$1500,50');
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'z', ctrlKey: true }));
    expect(field.value).toBe('$13,650');
  });

  it('is written in French on French pages', async () => {
    document.documentElement.lang = 'fr';
    const { fixture, field, type } = await open();
    // Non-breaking spaces divide the groups and stand before the sign.
    expect(field.value).toBe('13\u00a0650\u00a0$');
    field.focus();
    // Comes in one piece with the user's own spaces and sign. The mask has no decimals, and the 50
    // cents are cut off, not rounded up.
    type('24 592,50 $');
    field.blur();
    await fixture.whenStable();
    document.documentElement.lang = '';
    expect(field.value).toBe('24\u00a0592\u00a0$');
  });
});
