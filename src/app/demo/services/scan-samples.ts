import type { SampleDiagnostic, SampleResetLine } from './scan-payload';

export const sampleDiagnostics = (): SampleDiagnostic[] => [
  {
    code: 'P0135',
    section: 'Engine',
    codeDescription: 'Heater circuit',
    part: 'Oxygen sensor',
    level: 'Confirmed',
    description: 'Oxygen sensor heater circuit',
    partCost: 95,
    selected: true,
  },
  {
    code: 'P0741',
    section: 'Transmission',
    codeDescription: 'Stuck off',
    part: 'Torque converter clutch',
    level: 'Pending',
    description: 'Torque converter clutch does not engage',
    partCost: 640,
    selected: false,
  },
  {
    code: 'UNMAPPED_B1325',
    section: 'Unknown',
    codeDescription: 'Voltage low',
    part: 'Battery',
    level: 'Confirmed',
    description: '',
    partCost: 180,
    selected: false,
  },
];

export const sampleResetLines = (): SampleResetLine[] => [
  { id: 1, value: 'Codes were reset by hand', selected: true },
  { id: 2, value: '12 miles before the scan', selected: true },
  { id: 3, value: '25 minutes before the scan', selected: false },
];
