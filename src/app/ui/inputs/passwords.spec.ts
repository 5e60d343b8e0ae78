/*
 * Tests the two password components that judge what is typed: one by rules from a service, one by
 * comparison with another password. The service is a fake whose replies are held back until the
 * test releases them, so a test can choose their order. Both tests collect the emitted reports and
 * compare them with what was typed.
 */
import { TestBed } from '@angular/core/testing';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { provideTranslateService } from '@ngx-translate/core';
import { MatchEnforcedPasswordComponent } from './match-enforced-password.component';
import { PasswordReport } from './password-with-tags.component';
import { StrengthEnforcedPasswordComponent } from './strength-enforced-password.component';

describe('password inputs', () => {
  // Holds the resolver of each pending check under its text. Typing the same text again would
  // replace the earlier resolver.
  const replies = new Map<string, (broken: unknown) => void>();
  const vexaService = {
    // Two rules, so the count of met tags below runs from 0 to 2.
    getPasswordComplexityTemplate: async () => [{ name: 'length', length: 8 }, { name: 'digit' }],
    validatPassword: (text: string) => new Promise((resolve) => replies.set(text, resolve)),
  };

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: VexaService, useValue: vexaService }],
    }),
  );

  // Setting value from code fires no event, so the input event is sent by hand.
  const type = (element: HTMLElement, text: string) => {
    const field = element.querySelector('input') as HTMLInputElement;
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };

  it('ends with the verdict on the last text, in whatever order the replies come', async () => {
    const fixture = TestBed.createComponent(StrengthEnforcedPasswordComponent);
    const reports: PasswordReport[] = [];
    fixture.componentInstance.onChange.subscribe((report) => reports.push(report));
    await fixture.whenStable();
    const met = () => [...fixture.nativeElement.querySelectorAll('.tag.valid')].length;
    expect(met()).toBe(0);

    type(fixture.nativeElement, 'abc');
    type(fixture.nativeElement, 'abc1');
    // The reply lists the broken rules: with "length" broken, one of the two remains met.
    replies.get('abc1')?.([{ name: 'length' }]);
    await fixture.whenStable();
    // The late reply for "abc" names no broken rule. If it were taken for the current text, two
    // tags would be met instead of one.
    replies.get('abc')?.([]);
    await fixture.whenStable();
    expect(met()).toBe(1);
    expect(reports.at(-1)).toEqual({ token: 'abc1', valid: false });

    type(fixture.nativeElement, 'abcdefg1');
    // Until its reply is there, a new text must be reported as not valid.
    expect(reports.at(-1)).toEqual({ token: 'abcdefg1', valid: false });
    replies.get('abcdefg1')?.('no list');
    await fixture.whenStable();
    expect(reports.at(-1)).toEqual({ token: 'abcdefg1', valid: true });
    expect(met()).toBe(2);
  });

  it('judges the confirmation again when the first password changes', async () => {
    const fixture = TestBed.createComponent(MatchEnforcedPasswordComponent);
    const reports: PasswordReport[] = [];
    fixture.componentInstance.onChange.subscribe((report) => reports.push(report));
    await fixture.whenStable();
    fixture.componentRef.setInput('match', 'secret');
    await fixture.whenStable();
    type(fixture.nativeElement, 'secret');
    await fixture.whenStable();
    fixture.componentRef.setInput('match', 'Secret');
    await fixture.whenStable();
    // The whole list is compared, so an extra or missing report fails too. The last entry comes
    // without typing, from the changed match alone.
    expect(reports).toEqual([
      { token: '', valid: false },
      { token: '', valid: false },
      { token: 'secret', valid: true },
      { token: 'secret', valid: false },
    ]);
  });
});
