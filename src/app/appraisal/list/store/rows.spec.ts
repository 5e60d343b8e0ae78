import { transformRecords } from './rows';

it('gives each reading the unit of where the appraisal is, or else of the user', () => {
  const at = (state?: string) => ({ id: 1, mileage: 12000, dealership: state ? { state } : null });
  const rows = transformRecords([at('ON'), at('YT'), at('OH'), at()], false, 'km');
  expect(rows.map((row) => row.odometerDisplay)).toEqual([
    '12,000 km',
    '12,000 km',
    '12,000 mi',
    '12,000 km',
  ]);
});
