/*
 * Pins down how panels are priced from a list or a slider count, and which defects fall into the
 * body and glass totals.
 */
import type { Appraisal, DefectRecord } from '../../model/appraisal';
import {
  calculateBodyDamageTotal,
  calculateGlassDamageTotal,
  calculatePanelAdjustment,
  getBodyDamages,
} from './damage';

const defect = (
  type: DefectRecord['type'],
  part: string | undefined,
  amt: number,
  location = 'left',
): DefectRecord => ({ type, amt, location, issue: 'crack', defect: { type: part, pics: [] } });

describe('damage totals', () => {
  const panelAmounts = { firstPanelAdj: -400, secondPanelAdj: -300, thirdPanelAdj: -200 };

  // A list with entries wins over the count, so 300 and '200' give -500 despite the 9. Four from
  // the slider cost 400 + 300 + 2 × 200 = 1100, and an empty list leaves the slider in charge.
  it.each([
    { panels: [{ amount: 300 }, { amount: '200' }], count: 9, amounts: panelAmounts, total: -500 },
    { panels: [], count: 1, amounts: panelAmounts, total: -400 },
    { panels: [], count: 4, amounts: panelAmounts, total: -1100 },
    { panels: null, count: 3, amounts: -250, total: -750 },
    { panels: null, count: 0, amounts: panelAmounts, total: 0 },
    { panels: null, count: undefined, amounts: -250, total: 0 },
    { panels: null, count: 2, amounts: undefined, total: 0 },
  ])('$count panels cost $total', ({ panels, count, amounts, total }) => {
    expect(calculatePanelAdjustment(panels, count, amounts)).toBe(total);
  });

  it('counts paint with the body, also on glass, and wheels with neither', () => {
    const appraisal: Appraisal = {
      defect_list: [
        defect('Ext', 'hood', -100),
        defect('Ext', 'windshield', -20),
        defect('Paint', 'windshield', -3),
        defect('Ext', undefined, -5000, 'Rear Wheel left'),
        defect('Int', 'seats', -7000),
      ],
      damagedPanelSliderValue: 2,
    };
    const vehicle = { guid: 1, conditionadj: { panelsToRepair: -50 } };

    expect(getBodyDamages(appraisal).map(({ amt }) => amt)).toEqual([-100]);
    // Hood -100, paint on the windshield -3 and two panels at -50 make -203; the -5000 on a wheel
    // and the -7000 inside stay out.
    expect(calculateBodyDamageTotal(appraisal, vehicle)).toBe(-203);
    expect(calculateGlassDamageTotal(appraisal)).toBe(-20);
  });
});
