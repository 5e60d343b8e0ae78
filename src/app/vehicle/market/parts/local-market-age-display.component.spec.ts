/*
 * Checks the colour and the label of an age together, with the ages chosen around the limits: 7
 * and 8 days, 30 and 31 days, and the singular at 1. Null must give neither colour nor label.
 */
import { draw } from '@app/ui/testing/draw';
import { setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { LocalMarketAgeDisplayComponent } from './local-market-age-display.component';

it.each([
  [null, null, null],
  [0, 'green', '0 daysAgo'],
  [1, 'green', '1 dayAgo'],
  [7, 'green', '7 daysAgo'],
  [8, 'yellow', '8 daysAgo'],
  [30, 'yellow', '30 daysAgo'],
  [31, 'red', 'plusOneMonthAgo'],
])('an age of %s days is %s and reads %s', async (ageInDays, color, label) => {
  setUpAppraisal();
  const { component } = await draw(LocalMarketAgeDisplayComponent, { ageInDays });
  expect([component.colorClass(), component.label()]).toEqual([color, label]);
});
