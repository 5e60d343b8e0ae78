/*
 * Checks the text and the highlight of the remaining time, on both sides of the two-hour limit and
 * for negative and null input.
 */
import { TestBed } from '@angular/core/testing';
import { ExpirationValueComponent } from './expiration-value.component';

describe('expiration-value', () => {
  it.each([
    [7_200, '2h', true],
    [10_800, '3h', false],
    [90_000, '1d', false],
    [90, '1m', true],
    [-5, '0s', true],
    [null, '0s', true],
  ])('of %s seconds', async (seconds, text, isMarked) => {
    const fixture = TestBed.createComponent(ExpirationValueComponent);
    fixture.componentRef.setInput('initialSecondsRemaining', seconds);
    // The check is repeated until it passes, because the text is set from a subscription and
    // rendered afterwards.
    await vi.waitFor(async () => {
      await fixture.whenStable();
      expect(fixture.nativeElement.textContent).toBe(text);
    });
    expect(fixture.nativeElement.classList.contains('highlight')).toBe(isMarked);
    fixture.destroy();
  });
});
