/*
 * Checks how a downloaded vehicle is normalised, once with the value settings on and once with
 * them off. Both tests start from the same raw vehicle, built anew for each because normalising
 * changes it in place.
 */
import type { VehicleValuation } from './vehicle';
import { VehicleUtils } from './vehicle';

/**
 * With all three on, no amount is set to zero.
 */
const ON = {
  enable_condition_values: true,
  enable_vehicle_history: true,
  enable_original_owner: true,
};

/**
 * The cast admits raw shapes the type may not allow, such as numeric faults.
 */
const rawVehicle = (): VehicleValuation =>
  ({
    guid: 5,
    year: 2021,
    make: 'Harven',
    model: 'Crest',
    condition_ext_adjustments: {
      exterioradj: {
        windshield: [{ fault: 3, amount: -200, desc: [{ fault: 8, amount: -90 }] }],
        hood: [{ fault: 'Dent', amount: -150 }],
      },
    },
    condition_int_adjustments: { interioradj: { seats: [150, { fault: 'Tear', amount: 80 }] } },
    lights_adjustments: { abs: { adjustment: -300 } },
    conditionadj: {
      badCarfaxAdj: -1200,
      salvage: -4000,
      frame: -700,
      origOwner: { isOriginalOwner: 100, isNotOriginalOwner: -50 },
    },
    grade_adjustments: { '2.00': -3500, '1.90': -4000, '1.50': -1 },
  }) as unknown as VehicleValuation;

describe('a downloaded vehicle', () => {
  it('gets what the sections rely on', () => {
    const vehicle = VehicleUtils.modifyVehicleFromApi(rawVehicle(), ON);

    // The id joins the glass prefix and fault 3; nested faults become text too but get no id.
    expect(VehicleUtils.getBodyDamageData(vehicle)?.['windshield']).toEqual([
      {
        id: '_Windshield_ext3',
        fault: '3',
        amount: -200,
        desc: [{ fault: '8', amount: -90 }],
      },
    ]);
    expect(vehicle.common_problems).toEqual([]);
    // The -4000 of '1.90' replaces the -1 of '1.50' and fills the absent '1.00', while '2.00'
    // keeps its own price.
    expect(vehicle.grade_adjustments).toMatchObject({
      '1.50': -4000,
      '1.00': -4000,
      '2.00': -3500,
    });
    expect(VehicleUtils.ymmt(vehicle)).toBe('2021 Harven Crest');
  });

  it('costs nothing where the user has the values switched off', () => {
    // Empty settings switch everything off; null would leave the amounts alone.
    const { conditionadj, ...vehicle } = VehicleUtils.modifyVehicleFromApi(rawVehicle(), {});

    expect(VehicleUtils.getBodyDamageData(vehicle)?.['windshield']?.[0]).toMatchObject({
      amount: 0,
      desc: [{ amount: 0 }],
    });
    // A bare number becomes 0, an object keeps its fault.
    expect(VehicleUtils.getInteriorDamageData(vehicle)?.['seats']).toEqual([
      0,
      { fault: 'Tear', amount: 0 },
    ]);
    expect(vehicle.lights_adjustments).toEqual({ abs: { adjustment: 0 } });
    // The frame amount isn't among those cleared, so -700 stays.
    expect(conditionadj).toMatchObject({
      badCarfaxAdj: 0,
      salvage: 0,
      frame: -700,
      origOwner: { isOriginalOwner: 0, isNotOriginalOwner: 0 },
    });
  });
});
