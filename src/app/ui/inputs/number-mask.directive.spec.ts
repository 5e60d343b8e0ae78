import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NumberMaskInput } from './number-mask';
import { NumberMaskDirective } from './number-mask.directive';

@Component({
  imports: [NumberMaskDirective],
  template: `<input
    [numberMask]="mask()"
    [numberMaskValue]="value()"
    (numberMaskChange)="reported.push($event)"
    (settled)="settled.push($event)"
  />`,
})
class HostComponent {
  mask = signal<NumberMaskInput>({ maxDigits: 6 });
  value = signal<number | null>(null);
  reported: (number | null)[] = [];
  settled: (number | null)[] = [];
}

describe('numberMask', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  async function setUp(mask: NumberMaskInput = { maxDigits: 6 }) {
    const fixture = TestBed.createComponent(HostComponent);
    fixture.componentInstance.mask.set(mask);
    await fixture.whenStable();
    const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
    document.body.append(fixture.nativeElement);
    const type = (keys: string) => {
      field.focus();
      for (const key of keys) {
        const [start, end] = [field.selectionStart ?? 0, field.selectionEnd ?? 0];
        if (key === '<') field.setRangeText('', start - 1, end, 'end');
        else field.setRangeText(key, start, end, 'end');
        const event =
          key === '<'
            ? { inputType: 'deleteContentBackward' }
            : { data: key, inputType: 'insertText' };
        field.dispatchEvent(new InputEvent('input', event));
      }
    };
    return { fixture, field, type, host: fixture.componentInstance };
  }

  it('groups digits while they are typed and refuses more than fit', async () => {
    const { field, type, host } = await setUp();
    type('1x234567');
    expect(field.value).toBe('123,456');
    expect(host.reported).toEqual([1, 12, 123, 1234, 12345, 123456]);
  });

  describe.each(['en', 'fr'])('in %s', (language) => {
    beforeEach(() => document.documentElement.setAttribute('lang', language));
    afterEach(() => document.documentElement.removeAttribute('lang'));

    it.each([
      ['27500.50', 27500.5, 27500],
      ['27500,50', 27500.5, 27500],
      ['27,500', 27500, 27500],
      ['27.500', 27500, 27500],
      ['27.5000', 275000, 275000],
      ['27 500,50', 27500.5, 27500],
      ['27,500.50', 27500.5, 27500],
      ['1.234.567', 1234567, 1234567],
      ['.5', 0.5, 0],
      ['-500', 500, 500],
      ['1e5', 15, 15],
      // One key too many, taken back.
      ['27.500<', 27.5, 27],
      ['27500.50<', 27500.5, 2750],
    ])('takes the keys %s for %s, or %s in whole dollars', async (keys, amount, whole) => {
      for (const [precision, expected] of [
        [2, amount],
        [0, whole],
      ]) {
        const { type, host } = await setUp({ precision, prefix: '$' });
        type(keys);
        expect(host.reported.at(-1)).toBe(expected);
      }
    });
  });

  it('keeps the caret at the digit that was typed', async () => {
    const { field, type } = await setUp();
    type('1234');
    field.setSelectionRange(1, 1);
    type('9');
    expect([field.value, field.selectionStart]).toEqual(['19,234', 2]);

    const remove = (start: number, end: number, inputType: string) => {
      field.setRangeText('', start, end, 'end');
      field.dispatchEvent(new InputEvent('input', { inputType }));
    };
    remove(2, 3, 'deleteContentForward');
    expect([field.value, field.selectionStart]).toEqual(['19,234', 3]);
    remove(2, 3, 'deleteContentBackward');
    expect([field.value, field.selectionStart]).toEqual(['19,234', 2]);
  });

  it('takes back what was entered, and enters it again', async () => {
    const { field, type, host } = await setUp({ prefix: '$' });
    type('1234');
    field.select();
    type('5');
    const press = (init: KeyboardEventInit) => {
      field.dispatchEvent(new KeyboardEvent('keydown', { ctrlKey: true, ...init }));
      return field.value;
    };
    expect([press({ key: 'z' }), press({ key: 'z' })]).toEqual(['$1,234', '$123']);
    expect(press({ key: 'Z', shiftKey: true })).toBe('$1,234');
    expect(host.reported.at(-1)).toBe(1234);
  });

  it('reports an emptied field as null', async () => {
    const { field, type, host } = await setUp({ prefix: '$' });
    type('5');
    expect(field.value).toBe('$5');
    field.value = '$';
    field.dispatchEvent(new Event('input'));
    expect([field.value, host.reported]).toEqual(['', [5, null]]);
  });

  it('takes decimals and a minus only where they are meant', async () => {
    const { field, type, host } = await setUp({ precision: 2, allowNegative: true });
    type('-1234.567');
    expect([field.value, host.reported.at(-1)]).toEqual(['-1,234.56', -1234.56]);
    field.select();
    type('(500)');
    expect([field.value, host.reported.at(-1)]).toEqual(['-500', -500]);
    type('<<<5');
    expect(field.value).toBe('5');
  });

  it('writes French amounts in French and reads those of either language', async () => {
    document.documentElement.lang = 'fr';
    const whole = await setUp({ prefix: '$' });
    whole.type('12345');
    expect(whole.field.value).toBe('12\u00a0345\u00a0$');
    whole.field.value = '12\u00a0345\u00a0';
    whole.field.dispatchEvent(new InputEvent('input', { inputType: 'deleteContentBackward' }));
    expect(whole.field.value).toBe('1\u00a0234\u00a0$');

    const paste = ({ field, host }: typeof whole, text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
      return host.reported.at(-1);
    };
    expect(['$24,592', '24 593,50 $'].map((text) => paste(whole, text))).toEqual([24592, 24593]);

    const broken = await setUp({ precision: 2 });
    broken.type('1234.5,6');
    expect(broken.field.value).toBe('1\u00a0234,56');
    expect(paste(broken, '24,592.50')).toBe(24592.5);
    document.documentElement.lang = '';
  });

  it('takes the number out of whatever was pasted, and tells once it counts', async () => {
    const { field, type, host } = await setUp({ thousands: '', maxDigits: 6 });
    type('1');
    field.value = ' $24,592.50';
    field.dispatchEvent(new Event('input'));
    field.value += '0000';
    field.dispatchEvent(new Event('input'));
    field.blur();
    expect([field.value, host.reported, host.settled]).toEqual(['24592', [1, 24_592], [24_592]]);
  });
});
