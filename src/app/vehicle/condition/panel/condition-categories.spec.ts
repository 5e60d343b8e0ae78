/*
 * Builds a fresh state, changes the mechanical and the tire entries and checks the menu that
 * describeCategories makes of it. The later checks go by position, so they rest on the order that
 * is checked first.
 */
import { createDisclosuresState } from '@app/vehicle/record/pricing/condition/disclosures-state';
import { createDisclosureEntry } from '@app/vehicle/record/model/disclosures';
import { describeCategories } from './condition-categories';

describe('menu of the condition', () => {
  it('warns of a fault without an amount, and sums up tires with their wheels', () => {
    const state = createDisclosuresState();
    state.mechanical.disclosures = { mechanicalOther: createDisclosureEntry({ value: 1 }) };
    // The two sums differ, so the -450 expected below shows that the wheels are counted in.
    Object.assign(state.tires, { totalPrice: -450, totalTiresPrice: -300 });
    const categories = describeCategories(state);
    expect(categories.map(({ dataQa }) => dataQa).join()).toBe(
      'Lights,Mechanical,Other,Body,Glass,Interior,Tire/Wheel,Aftermarket',
    );
    expect(categories.filter((category) => category.forceWarningStyle)).toHaveLength(1);
    expect(categories[1]?.forceWarningStyle).toBe(true);
    expect(categories[6]?.adjustment).toBe(-450);
  });
});
