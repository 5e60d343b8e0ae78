/*
 * Moves an appraisal from a trim with factor 1 to one with factor 2, so that each amount that came
 * from a table has to double while typed ones stay.
 */
import type { Appraisal, DefectRecord } from '../../model/appraisal';
import { vehicleOf } from '../../testing/appraisal-test-bed';
import { takeAmountsOfTrim } from './amounts-of-trim';

/** A trim on which everything costs this many times as much. */
const trim = (factor: number) =>
  vehicleOf(factor, {
    condition_ext_adjustments: {
      exterioradj: {
        doors: [{ fault: 'dent', amount: -100 * factor }],
        wheel: [{ fault: 'scratch', amount: -30 * factor }],
      },
    },
    condition_int_adjustments: {
      interioradj: { seats: [{ fault: 'tear', amount: -80 * factor }] },
    },
    conditionadj: {
      panelsToRepair: {
        firstPanelAdj: -400 * factor,
        secondPanelAdj: -300 * factor,
        thirdPanelAdj: -200 * factor,
      },
    },
    grade_adjustments: { '5.0': 0, '4.0': -500 * factor, '3.0': -1000 * factor },
  });

const damage = (type: string, part: string, issue: string, amt: number, location = '') =>
  ({ type, defect: { type: part, pics: [] }, issue, location, amt }) as unknown as DefectRecord;

describe('takeAmountsOfTrim', () => {
  it('takes over what the former trim’s tables said, and leaves what somebody typed', () => {
    const appraisal: Appraisal = {
      defect_list: [
        damage('Ext', 'doors', 'dent', -100),
        damage('Ext', 'doors', 'dent', -175),
        damage('Int', 'seats', 'tear', -80),
        damage('Ext', '', 'scratch', -30, 'Front Wheel left'),
        damage('Ext', 'hood', 'hail', -60),
      ],
      damagePanels: [{ amount: 400 }, { amount: 999 }, { amount: 200 }],
    };
    const changed = takeAmountsOfTrim(appraisal, trim(1), trim(2));
    // The wheel scratch goes from -30 to -60 by its location, although its part is empty. The hail
    // amount stays, as neither trim's table lists the hood.
    expect(changed.defect_list?.map(({ amt }) => amt)).toEqual([-200, -175, -160, -60, -60]);
    // Read from the appraisal passed in, since panels are changed in place and the result doesn't
    // carry them.
    expect(appraisal.damagePanels?.map(({ amount }) => amount)).toEqual([800, 999, 400]);
  });

  // In the second case -990 isn't grade 3's -1000, so it was typed; in the doubled table it lies
  // between 0 and -1000, which means grade 4.
  it.each([
    ['a chosen grade', { grade: 4, gradeAdj: -500 }, { grade: 4, gradeAdj: -1000 }],
    ['a typed amount', { grade: 3, gradeAdj: -990 }, { grade: 4, gradeAdj: -990 }],
  ])('keeps %s', (_, before, after) => {
    expect(takeAmountsOfTrim(before, trim(1), trim(2))).toMatchObject(after);
  });
});
