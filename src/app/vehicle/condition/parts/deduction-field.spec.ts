import { draw } from '@app/ui/testing/draw';
import { pass } from '@app/vehicle/record/testing/appraisal-test-bed';
import { Subject, of } from 'rxjs';
import { openAppraisal, type } from '../testing/open-appraisal';
import { DeductionFieldComponent } from './deduction-field.component';

describe('DeductionFieldComponent', () => {
  afterEach(() => vi.useRealTimers());

  const drawField = async () => {
    const appraisal = openAppraisal();
    const { element, component } = await draw(DeductionFieldComponent, { value: -200, pause: 700 });
    vi.useFakeTimers();
    const taken: number[] = [];
    component.changed.subscribe((amount) => taken.push(amount));
    const field = element.querySelector('input');
    if (!field) throw new Error('There is no field.');
    return { ...appraisal, field, taken };
  };

  it('asks once for each appraisal before it takes an amount in place of the table’s', async () => {
    const { field, taken, asked, store, user } = await drawField();
    user.answer = () => of(undefined);
    type(field, '350');
    await pass(699);
    expect(asked).toEqual([]);
    await pass(1);
    expect([asked.length, field.value, taken]).toEqual([1, '-200', []]);

    user.answer = () => of(true);
    type(field, '350');
    await pass(700);
    expect([field.value, store.getAppraisal().hasManualDisclosureAdjustment]).toEqual(['-350', 1]);
    type(field, '-');
    await pass(700);
    expect([asked.length, field.value, taken]).toEqual([2, '-', [-350, 0]]);
    expect(Object.is(taken[1], 0)).toBe(true);
  });

  it('takes what was typed as soon as the field is left', async () => {
    const { field, taken } = await drawField();
    type(field, '75');
    field.dispatchEvent(new Event('blur'));
    await pass(700);
    expect(taken).toEqual([-75]);
  });

  it('stays until the question is answered, wherever the tap that left it would lead', async () => {
    const { field, taken, user } = await drawField();
    const answer = new Subject<boolean>();
    user.answer = () => answer;
    const category = document.body.appendChild(document.createElement('button'));
    const leave = vi.fn();
    category.addEventListener('click', leave);
    type(field, '75');
    field.dispatchEvent(new Event('blur'));
    category.click();
    expect(leave).not.toHaveBeenCalled();

    answer.next(true);
    expect(taken).toEqual([-75]);
    category.click();
    expect(leave).toHaveBeenCalledOnce();
    category.remove();
  });
});
