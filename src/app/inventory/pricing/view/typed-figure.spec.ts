/*
 * Runs a TypedFigure through a real price field to see what stands there while it is being typed
 * in and after it is left. The host component plays the owner of the figure and changes what it is
 * given before keeping it, so the typed and the kept figure can differ.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PriceInputComponent } from '@app/ui/inputs/price-input.component';
import { provideTranslateService } from '@ngx-translate/core';
import { TypedFigure } from './typed-figure';

@Component({
  imports: [PriceInputComponent],
  template: `<price-input
    [value]="price.shown()"
    (onKeyup)="price.type($event)"
    (onBlur)="price.leave($event)"
  />`,
})
class PriceFieldComponent {
  readonly kept = signal(24_100);
  /** Keeps whole hundreds. */
  readonly price = new TypedFigure(this.kept, (price) =>
    this.kept.set(Math.round(price / 100) * 100),
  );
}

// An emptied field passes nothing on. 24120 is rounded to the 24100 already kept, so the kept
// signal does not change and the field has to be set back all the same.
it.each([
  ['', '24100'],
  ['24120', '24100'],
  ['25000', '25000'],
])('a field left with "%s" shows %s', async (typed, shown) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(PriceFieldComponent);
  // An element takes focus, and so can lose it, only while it is in the document.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  field.focus();
  field.value = typed;
  field.dispatchEvent(new Event('input'));
  field.dispatchEvent(new KeyboardEvent('keyup'));
  await fixture.whenStable();
  expect(field.value).toBe(typed);
  field.blur();
  await fixture.whenStable();
  expect(field.value).toBe(shown);
});
