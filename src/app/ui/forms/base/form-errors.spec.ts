/*
 * Checks the way from a failed rule to the message on the screen. The first part needs no
 * component: it runs validators on plain controls and groups, and looks at their errors or at the
 * messages made from them. The second part draws the container and reads its text after the
 * control or the inputs change.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { ValidationPatterns } from '@app/core/common/patterns';
import { draw } from '@app/ui/testing/draw';
import { provideTranslateService } from '@ngx-translate/core';
import { CustomValidators } from './custom-validators';
import { FormControlContainerComponent } from './form-control-container.component';
import { getErrorDisplaysByControlErrors } from './form-errors';

/**
 * They can be taken off the object because none of them uses `this`.
 */
const { phone, email, countryBasedZip, requiredAfterValueTrimmed } = CustomValidators;

describe('error displays', () => {
  // The expected messages stand in the order of the rules. Parameters are compared only where a
  // row names them, so the row for `'9'` checks just the key.
  const cases: [value: unknown, rules: ValidatorFn[], shown: [string, object?][]][] = [
    ['', [Validators.required], [['requiredField']]],
    ['   ', [requiredAfterValueTrimmed()], [['requiredField']]],
    [
      'a b c',
      [
        Validators.maxLength(3),
        Validators.pattern(ValidationPatterns.LetterDigitDashOrUnderscoreFromOneToTwentyTimes),
      ],
      [
        ['formErrorMaxLength', { maxLength: 3 }],
        ['formErrorPattern.NoSpecialCharactersAllowed', { actual: 'a b c' }],
      ],
    ],
    [1e8, [Validators.max(9999999)], [['formErrorMaxValue', { max: '9,999,999' }]]],
    ['9', [Validators.pattern(ValidationPatterns.NoNumbers)], [['formErrorPattern.NoNumbers']]],
    ['x', [Validators.pattern(/^y$/)], [['formErrorPattern.Default', { actual: 'x' }]]],
    ['419555013', [phone()], [['formErrorPattern.Phone']]],
    ['', [phone(), email(), countryBasedZip(1)], []],
    ['ann@', [email()], [['formErrorPattern.Email']]],
    ['43604', [countryBasedZip(null)], [['formErrorPattern.PostalCode']]],
    ['M5V 2T6', [countryBasedZip(2)], []],
  ];
  it.each(cases)('of %j', (value, rules, shown) => {
    // A control runs its validators when it is created, so its errors can be read at once.
    const displays = getErrorDisplaysByControlErrors(new FormControl(value, rules).errors);
    expect(displays.map(({ key }) => key)).toEqual(shown.map(([key]) => key));
    shown.forEach(([, params], index) => {
      if (params) expect(displays[index]?.params).toEqual(params);
    });
  });

  it('compares two dates only when both are there', () => {
    const errorsOf = (start: string | null, end: string | null) =>
      new FormGroup(
        { start: new FormControl(start), end: new FormControl(end) },
        CustomValidators.logicalStartAndEndDates('start', 'end'),
      ).errors;
    // The dates are compared as texts, which works because year, month and day stand in that order
    // with leading zeros.
    expect(errorsOf('2026-05-02', '2026-05-01')).toEqual({
      startDateExceedsEndDate: 'formError.startDateExceedsEndDate',
    });
    // Equal dates pass, as only a later start counts as reversed.
    expect([errorsOf('2026-05-01', '2026-05-01'), errorsOf('2026-05-01', null)]).toEqual([
      null,
      null,
    ]);
  });
});

describe('form-control-container', () => {
  beforeEach(() => {
    // No translations are loaded, so the texts to expect are the keys themselves.
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  });

  it('shows errors once the control was touched, and follows another control', async () => {
    const control = new FormControl('', Validators.required);
    const { element, fixture, set } = await draw(FormControlContainerComponent, { control });
    const shown = () =>
      [...element.querySelectorAll('form-error')].map((line) => line.textContent?.trim());

    expect(shown()).toEqual([]);
    control.markAsTouched();
    // The touch only sets a signal; the page shows it after the next change detection.
    await fixture.whenStable();
    expect(shown()).toEqual(['requiredField']);
    control.setValue('a');
    await fixture.whenStable();
    expect(shown()).toEqual([]);

    // The new control was never touched, so it is the submit that brings its error out.
    await set({ control: new FormControl('x', email()), submitAttempted: true });
    expect(shown()).toEqual(['formErrorPattern.Email']);
  });

  it('can wait for a submit, and adds the group errors that belong to the field', async () => {
    const control = new FormControl('');
    // Touched beforehand, so that only the missing submit can hold the errors back.
    control.markAsTouched();
    const { element, set } = await draw(FormControlContainerComponent, {
      control,
      submitRequiredToShowErrors: true,
      crossFieldErrors: { a: 'first', b: 'second' },
    });
    const shown = () => element.textContent?.trim();
    expect(shown()).toBe('');
    await set({ submitAttempted: true });
    expect(shown()).toBe('firstsecond');
    // `c` has no error in the record and must not add a line.
    await set({ crossFieldErrorKeys: ['b', 'c'] });
    expect(shown()).toBe('second');
  });
});
