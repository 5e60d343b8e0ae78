/*
 * Checks that odometer texts come out in the unit asked for.
 */
import { transformRecords } from './rows';

it('shows all readings in the unit of the user, whichever they were entered in', () => {
  const at = (state: string | null, is_miles?: 0 | 1) => {
    return { id: 1, mileage: 12000, dealership: state ? { state } : null, is_miles };
  };
  // `is_miles` goes before the state: Ohio alone means miles (19,312 km), with 0 kilometres.
  // Without either, the unit asked for is assumed.
  const rows = [at('ON'), at('OH'), at('OH', 0), at(null)];
  const shownIn = (unit: 'km' | 'mi') =>
    transformRecords(rows, false, unit).map((row) => row.odometerDisplay);
  expect(shownIn('km')).toEqual(['12,000 km', '19,312 km', '12,000 km', '12,000 km']);
  expect(shownIn('mi')).toEqual(['7,456 mi', '12,000 mi', '7,456 mi', '12,000 mi']);
});
