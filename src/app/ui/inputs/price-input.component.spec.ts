/*
 * Renders the price and odometer fields and checks what a user would see in them. Inputs are set
 * from outside, and each check waits until the fixture is stable, so that it reads the finished
 * markup.
 */
import { TestBed } from '@angular/core/testing';
import { draw } from '../testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { Countries } from '../countries';
import { OdometerInputComponent } from './odometer-input.component';
import { PriceInputComponent } from './price-input.component';

describe('price-input', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  it('shows 0 only for a value that is missing at the start', async () => {
    const fixture = TestBed.createComponent(PriceInputComponent);
    const field = () => fixture.nativeElement.querySelector('input').value;
    fixture.componentRef.setInput('displayZeroIfNil', true);
    await fixture.whenStable();
    expect(field()).toBe('0');
    fixture.componentRef.setInput('value', 1500);
    await fixture.whenStable();
    expect(field()).toBe('1,500');
    // A value that goes missing later empties the field, although displayZeroIfNil is still on.
    fixture.componentRef.setInput('value', null);
    await fixture.whenStable();
    expect(field()).toBe('');
  });

  it('shows a loss as one', async () => {
    // The minus sign must survive the display, even though no minimum is given here.
    const { element } = await draw(PriceInputComponent, { value: -500 });
    expect(element.querySelector('input')?.value).toBe('-500');
  });
});

describe('odometer-input', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

  // No translations are provided, so the key "milesAbbr" itself is the expected text. An expected
  // undefined means that there is no unit label at all: the optional chain ends at the missing
  // element.
  it.each([
    [Countries.US, null, 'milesAbbr', false],
    [Countries.Canada, null, undefined, true],
    [Countries.Canada, 'km', 'km', true],
  ])('in country %s with unit %s shows %s', async (country, unit, expected, isSmall) => {
    const fixture = TestBed.createComponent(OdometerInputComponent);
    fixture.componentRef.setInput('country', country);
    fixture.componentRef.setInput('unitLabelOverride', unit);
    fixture.componentRef.setInput('hasError', true);
    fixture.componentRef.setInput('hasWarning', true);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const field = element.querySelector('input');
    expect(element.querySelector('.units-label')?.textContent.trim()).toBe(expected);
    expect(field?.classList.contains('small')).toBe(isSmall);
    // Error and warning are both on, and this one colour is expected. The border's width and style
    // are left open, as the browser returns all three in one text.
    expect(field?.style.border).toContain('rgb(188, 62, 18)');
  });
});
