/*
 * Checks how Submission shares out a nested refusal between the fields that are drawn and the form
 * around them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Submission } from './submission';

describe('Submission', () => {
  it('gives each field that is drawn what was refused about it, and the form the rest', async () => {
    const submission = new Submission();
    // messagesOf injects a DestroyRef, so it throws outside an injection context.
    const [email, dealer] = TestBed.runInInjectionContext(() =>
      ['email', 'dealer_name'].map((name) => submission.messagesOf(signal(name))),
    );
    const error = {
      user: { email: ['Taken.'], password: ['Weak.'] },
      dealer: { name: ['Missing.'], contact_email: ['Odd.'] },
    };
    await submission.run(() => Promise.reject(new HttpErrorResponse({ status: 400, error })));
    // dealer_name is found as `name` inside `dealer`, by joining the two with an underscore.
    expect([email?.(), dealer?.()]).toEqual([['Taken.'], ['Missing.']]);
    // password and contact_email have no drawn field here, so their messages are left over for the
    // form.
    expect(submission.except()).toEqual(['Weak.', 'Odd.']);
  });
});
