/*
 * Drives the estimate through its two fields and compares the store with what they show. Each step
 * builds on the one before, so the order of the blocks matters.
 */
import { draw } from '@app/ui/testing/draw';
import { openAppraisal, type } from '../testing/open-appraisal';
import { ConditionEstimateComponent } from './condition-estimate.component';

it('lets grade and amount move each other, and shows the amount that counts', async () => {
  const { disclosures } = openAppraisal({ isDetailedCondition: 0, grade: 5 });
  const { element, fixture } = await draw(ConditionEstimateComponent);
  // Focus and blur take effect only on elements that are attached to the document.
  document.body.append(element);
  const [slider, amount] = element.querySelectorAll('input');
  if (!slider || !amount) throw new Error('A field is missing.');
  // Waits for the rendering to settle, then puts state and fields side by side.
  const held = async () => {
    await fixture.whenStable();
    const { grade, gradeAdjustment } = disclosures.getState().grade;
    return [grade, gradeAdjustment, slider.value, amount.value];
  };

  // While the slider moves, its own value follows but the state stays at 5; the change event below
  // commits it.
  type(slider, '4.9');
  type(slider, '4.8');
  expect(await held()).toEqual([5, 0, '4.8', '$0']);
  slider.dispatchEvent(new Event('change'));
  expect(await held()).toEqual([4.8, -250, '4.8', '-$250']);

  amount.focus();
  // The field is left empty, so the earlier -250 has to come back.
  for (const text of ['1200', '120', '']) type(amount, text);
  amount.blur();
  expect(await held()).toEqual([4.8, -250, '4.8', '-$250']);

  amount.focus();
  type(amount, '100');
  amount.blur();
  expect(await held()).toEqual([4.9, -100, '4.9', '-$100']);
  element.remove();
});
