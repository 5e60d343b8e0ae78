import { draw } from '@app/ui/testing/draw';
import { pass } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal, type } from '../testing/open-appraisal';
import { ConditionEstimateComponent } from './condition-estimate.component';

describe('ConditionEstimateComponent', () => {
  afterEach(() => vi.useRealTimers());

  it('lets grade and amount move each other', async () => {
    const { disclosures } = openAppraisal({ isDetailedCondition: 0, grade: 5 });
    const { element, fixture } = await draw(ConditionEstimateComponent);
    vi.useFakeTimers();
    const [slider, amount] = element.querySelectorAll('input');
    if (!slider || !amount) throw new Error('A field is missing.');
    const held = () => {
      const { grade, gradeAdjustment } = disclosures.getState().grade;
      return [grade, gradeAdjustment];
    };

    type(slider, '4.9');
    await pass(200);
    type(slider, '4.8');
    await pass(249);
    expect(held()).toEqual([5, 0]);
    await pass(1);
    fixture.detectChanges();
    expect([held(), amount.value]).toEqual([[4.8, -250], '-250']);

    amount.dispatchEvent(new Event('focus'));
    fixture.detectChanges();
    expect(amount.value).toBe('');
    type(amount, '-');
    amount.dispatchEvent(new Event('blur'));
    expect([held(), amount.value]).toEqual([[4.8, -250], '-250']);

    type(amount, '100');
    fixture.detectChanges();
    expect([held(), amount.value, slider.value]).toEqual([[4.9, -100], '-100', '4.9']);
  });
});
