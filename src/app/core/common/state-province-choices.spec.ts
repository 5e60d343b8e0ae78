/*
 * Checks the size of the lists, the place of DC and the lookup by code.
 */
import { StateProvinceChoices } from './state-province-choices';

describe('StateProvinceChoices', () => {
  it('knows the states and provinces', () => {
    const usa = StateProvinceChoices.usaChoices().map(({ id }) => id);
    // 52 is the fifty states with DC and PR; the twelve provinces and territories make it 64.
    expect([usa.length, usa.indexOf('DC') - usa.indexOf('DE')]).toEqual([52, 1]);
    expect(StateProvinceChoices.allChoices()).toHaveLength(64);
    expect(StateProvinceChoices.lookupByAbbreviation('DC')?.label).toBe('District Of Columbia');
    expect(StateProvinceChoices.lookupByAbbreviation('ON')?.label).toBe('Ontario');
    expect(StateProvinceChoices.lookupByAbbreviation('YT')).toBeUndefined();
  });
});
