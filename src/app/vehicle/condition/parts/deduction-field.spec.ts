/*
 * Tests the amount field in a real document: what it tells its host when it is left or confirmed
 * with Enter, and how a pending amount holds up leaving the page. The first test runs once for
 * each way to finish. The second wires the field to the question service and keeps the answer back
 * to watch the waiting.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { draw } from '@app/ui/testing/draw';
import { Subject, take } from 'rxjs';
import { openAppraisal, type } from '../testing/open-appraisal';
import { ConditionDisclosuresService } from './condition-disclosures.service';
import { DeductionFieldComponent } from './deduction-field.component';

describe('DeductionFieldComponent', () => {
  it.each([
    ['left', (field: HTMLInputElement) => field.blur()],
    ['confirmed', (field: HTMLInputElement) => field.dispatchEvent(enter())],
  ])(
    'tells the whole amount when it is %s, and shows what the host makes of it',
    async (_, end) => {
      openAppraisal();
      const { element, component, fixture, set } = await draw(DeductionFieldComponent, {
        value: -2450,
      });
      // Only an element within the document can take the focus and lose it again.
      document.body.append(element);
      const told: (number | null)[] = [];
      component.changed.subscribe((amount) => told.push(amount));
      const field = element.querySelector('input')!;
      const typeAll = async (text: string) => {
        field.focus();
        // Enters 3, 35 and 350 in turn; the check below proves that no partial amount gets out.
        // The loop's `end` is a number and hides the outer `end` only inside the loop.
        for (let end = 1; end <= text.length; end++) type(field, text.slice(0, end));
        expect(told).toEqual([]);
        end(field);
        // After Enter this is a second ending, which must not tell the same amount twice.
        field.blur();
        await fixture.whenStable();
        return told.splice(0);
      };

      expect(await typeAll('350')).toEqual([-350]);
      // The host hasn't passed a new value yet, so the old one shows again.
      expect(field.value).toBe('-$2,450');
      await set({ value: -350 });
      field.blur();
      await fixture.whenStable();
      expect(field.value).toBe('-$350');
      // 350 becomes -350, which the field already has, so there is nothing to tell.
      expect(await typeAll('350')).toEqual([]);
      expect(field.value).toBe('-$350');
      field.focus();
      type(field, '');
      end(field);
      expect(told).toEqual([null]);
      element.remove();
    },
  );

  it('has leaving wait for the answer to the question that its amount brings', async () => {
    const { user } = openAppraisal();
    const answer = new Subject<boolean>();
    // `take(1)` completes the answer, and it is on completion that the service resolves
    // `answered`.
    user.answer = () => answer.pipe(take(1));
    const { element, component } = await draw(DeductionFieldComponent, {
      value: -2450,
      asksFirst: true,
    });
    document.body.append(element);
    TestBed.inject(UserScope).begin({ userId: 1, profileId: 1, dealerId: 101 });
    const taken: (number | null)[] = [];
    const questions = TestBed.inject(ConditionDisclosuresService);
    component.changed.subscribe((amount) => questions.overridePrice(() => taken.push(amount)));
    const field = element.querySelector('input')!;
    field.focus();
    type(field, '777');

    const leaving = TestBed.inject(LeavingService).mayLeaveForms();
    const hasLeft = vi.fn();
    void leaving.then(hasLeft);
    await vi.waitFor(() => expect(answer.observed).toBe(true));
    expect(hasLeft).not.toHaveBeenCalled();
    answer.next(true);
    expect(await leaving).toBe(true);
    expect(taken).toEqual([-777]);
    element.remove();
  });
});

const enter = () => new KeyboardEvent('keydown', { key: 'Enter' });
