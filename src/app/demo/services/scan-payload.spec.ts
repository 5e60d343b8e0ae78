import { describe, expect, it } from 'vitest';
import { getPayload, type SampleDiagnostic, type SampleScan } from './scan-payload';

const diagnostic = (values: Partial<SampleDiagnostic>): SampleDiagnostic => ({
  code: 'P0135',
  section: 'Engine',
  codeDescription: 'Heater circuit',
  part: 'Oxygen sensor',
  level: 'Confirmed',
  description: 'Sensor heater',
  partCost: 95,
  selected: true,
  ...values,
});

const dsoOf = (scan: Partial<SampleScan>) =>
  getPayload({
    vin: '',
    deviceId: null,
    gpsCoordinatesEnabled: false,
    diagnostics: [],
    resetLines: null,
    ...scan,
  }).dso;

describe('the payload of a sample scan', () => {
  it('keeps the later of two findings with one code, and counts both for the trade', () => {
    const { diagnosticCodeDisplays: displays } = dsoOf({
      diagnostics: [
        diagnostic({ description: 'first' }),
        diagnostic({ description: 'second' }),
        diagnostic({ code: 'P0141', selected: false }),
      ],
    });
    expect(displays.diagnosticCodes).toEqual({
      P0135: {
        diagnosticLevels: ['Confirmed'],
        description: 'second',
        englishDescription: 'second',
      },
    });
    expect(displays.tradeAnalysisValues.results).toHaveLength(2);
  });

  it('explains codes that nobody knows', () => {
    const { diagnosticCodes } = dsoOf({
      diagnostics: [
        diagnostic({ code: 'X1', section: 'Unknown', description: '' }),
        diagnostic({ code: 'UNMAPPED_2' }),
      ],
    }).diagnosticCodeDisplays;
    expect(diagnosticCodes).toMatchObject({
      X1: { diagnosticMeaning: 'X1', partCost: 95 },
      UNMAPPED_2: { diagnosticMeaning: 'Sensor heater' },
    });
  });

  it('leaves out reset lines without moving the others up', () => {
    const resetLines = ['a', 'b', 'c'].map((value, id) => ({ id, value, selected: id !== 1 }));
    expect(dsoOf({ resetLines }).stories?.assets.DPY_MIL_RESET.lines).toEqual({ 1: 'a', 3: 'c' });
    expect(dsoOf({})).not.toHaveProperty('milReadingPresent');
  });
});
