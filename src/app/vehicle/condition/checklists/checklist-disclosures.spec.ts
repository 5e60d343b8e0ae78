/*
 * Checks, with the component drawn over an opened appraisal, how a manual amount is stored when it
 * differs from the vehicle's table and when it equals it.
 */
import { draw } from '@app/ui/testing/draw';
import { vehicleOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal } from '../testing/open-appraisal';
import { ChecklistDisclosuresComponent } from './checklist-disclosures.component';

it('takes the amount of the vehicle’s table for none of the dealer’s own', async () => {
  const { store } = openAppraisal();
  store.setVehicle(vehicleOf(100, { lights_adjustments: { tpms: { adjustment: -150 } } }));
  const { component } = await draw(ChecklistDisclosuresComponent, { category: 'lights' });
  // The order matters: -500 goes first, so the null after -150 shows that an earlier amount of the
  // dealer's own is cleared again. Each result is read right after its change, without waiting.
  const stored = [-500, -150].map((value) => {
    component.valueChanged({ key: 'tpms', value });
    return store.getAppraisal().hasLightsAdjustment2?.[0]?.['tpms']?.details.amount;
  });
  expect(stored).toEqual([-500, null]);
});
