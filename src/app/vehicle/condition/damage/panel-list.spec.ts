/*
 * Follows one group of panels from a bare count to a list and back to nothing, checking the price
 * in the disclosures after each step.
 */
import { TestBed } from '@angular/core/testing';
import { vehicleOf } from '@app/vehicle/record/testing/appraisal-test-bed';
import { openAppraisal } from '../testing/open-appraisal';
import { type PanelGroup, PanelListService } from './panel-list.service';

const toRepair: PanelGroup = { count: 'damagedPanelSliderValue', amounts: 'panelsToRepair' };
const panelsToRepair = { firstPanelAdj: -475, secondPanelAdj: -375, thirdPanelAdj: -275 };

it('lists counted panels at what they cost, and gives nothing back for a description', () => {
  const { store, disclosures } = openAppraisal();
  store.setVehicle(vehicleOf(100, { conditionadj: { panelsToRepair } }));
  const panels = TestBed.inject(PanelListService);
  const price = () => disclosures.getState().body.price;
  const listed = () => store.getAppraisal().damagePanels ?? [];

  panels.setCount(toRepair, 3);
  // -475 - 375 - 275 = -1125.
  expect(price()).toBe(-1125);
  panels.add(toRepair);
  // The three counted panels are now listed with a fourth one, which costs as much as the third:
  // -1125 - 275 = -1400.
  expect(price()).toBe(-1400);

  const others = listed().slice(0, 3);
  panels.remove(toRepair, listed()[3]!);
  expect(listed()).toStrictEqual(others);
  panels.change(toRepair, listed()[0]!, { amount: 500 });
  // The first panel's own 500 replaces the 475 of the table: -500 - 375 - 275 = -1150.
  expect(price()).toBe(-1150);
  expect(store.getAppraisal().damagedPanelSliderValue).toBe(3);
  // Loops over a copy, since each removal changes the list in the store.
  for (const panel of [...listed()]) panels.remove(toRepair, panel);
  expect([price(), store.getAppraisal().damagedPanelSliderValue]).toEqual([0, 0]);
});
