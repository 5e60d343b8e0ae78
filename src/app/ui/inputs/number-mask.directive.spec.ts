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
    document.body.append(fixture.nativeElement);
    const type = (text: string) => {
      field.setRangeText(text, field.selectionStart ?? 0, field.selectionEnd ?? 0, 'end');
      field.dispatchEvent(new InputEvent('input'));
    };
    const press = (key: string) =>
      field.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    return { fixture, field, type, press, host: fixture.componentInstance };
  }

  it('takes the place of the one before at the first click, also after Enter', async () => {
    const { fixture, field, type, press, host } = await open();
    expect(field.value).toBe('$13,650');
    const pressAt = (place: number) => {
      const event = new MouseEvent('mousedown', { cancelable: true });
      if (field.dispatchEvent(event)) field.setSelectionRange(place, place);
    };
    for (const text of ['12995', '12,500']) {
      pressAt(2);
      type(text);
      press('Enter');
      await fixture.whenStable();
    }
    pressAt(2);
    pressAt(2);
    type('0');
    field.blur();
    await fixture.whenStable();
    expect([field.value, host.counted]).toEqual(['$120,500', [12_995, 12_500, 120_500]]);
  });

  it.each(['99k', '-500', '1234567'])(
    'keeps %s, marked, while the former one counts',
    async (text) => {
      const { fixture, field, type, press, host } = await open();
      field.focus();
      for (const key of text) type(key);
      field.blur();
      await fixture.whenStable();
      expect([field.value, field.ariaInvalid, host.counted]).toEqual([text, 'true', []]);
      expect([host.typed.at(-1), refusedFields.has(field)]).toEqual([13_650, true]);

      field.focus();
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
      expect([field.value, field.ariaInvalid, refusedFields.size]).toEqual(['$400', null, 0]);
    },
  );

  it('is written in French on French pages', async () => {
    document.documentElement.lang = 'fr';
    const { fixture, field, type } = await open();
    expect(field.value).toBe('13\u00a0650\u00a0$');
    field.focus();
    type('24 592,50 $');
    field.blur();
    await fixture.whenStable();
    document.documentElement.lang = '';
    expect(field.value).toBe('24\u00a0592\u00a0$');
  });
});
