/** A finding that the made-up scanner can report. */
export interface SampleDiagnostic {
  code: string;
  section: string;
  codeDescription: string;
  part: string;
  level: string;
  description: string;
  partCost: number;
  selected: boolean;
}

export interface SampleResetLine {
  id: number;
  value: string;
  selected: boolean;
}

export interface SampleScan {
  vin: string;
  deviceId: string | null;
  gpsCoordinatesEnabled: boolean;
  diagnostics: readonly SampleDiagnostic[];
  /** Null without reset information. */
  resetLines: readonly SampleResetLine[] | null;
}

/** The scan as the scanner's maker reports it. */
export function getPayload(scan: SampleScan) {
  const found = scan.diagnostics.filter(({ selected }) => selected);
  return {
    vin: scan.vin,
    moduleId: scan.deviceId,
    location: scan.gpsCoordinatesEnabled ? { latitude: 39.99, longitude: -83.03 } : null,
    dso: {
      diagnosticCodeDisplays: {
        diagnosticCodes: Object.fromEntries(found.map((each) => [each.code, toCode(each)])),
        tradeAnalysisValues: {
          results: found.map(({ code, description, section }) => ({
            baseCode: code,
            deductDescr: description,
            system: section,
          })),
        },
      },
      ...(scan.resetLines && {
        milReadingPresent: true,
        stories: { assets: { DPY_MIL_RESET: { lines: numbered(scan.resetLines) } } },
      }),
    },
  };
}

function toCode({ code, section, level, description, partCost }: SampleDiagnostic) {
  const isUnmapped = code.includes('UNMAPPED') || section === 'Unknown';
  return {
    diagnosticLevels: [level],
    description,
    englishDescription: description,
    ...(isUnmapped && { diagnosticMeaning: description || code, partCost }),
  };
}

/** Lines keep their number, also when those before them are left out. */
function numbered(lines: readonly SampleResetLine[]): Record<string, string> {
  return Object.fromEntries(
    lines.flatMap(({ value, selected }, index) => (selected ? [[String(index + 1), value]] : [])),
  );
}
