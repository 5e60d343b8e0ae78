import type { Choice } from '@app/core/common/choices';
import { toNumberOrNull } from '@app/core/utils/numbers';

/** The filters that most vehicle lists share. */
export const VehicleFilterId = {
  YEAR: 'year',
  MAKE: 'make',
  MODEL: 'model',
  TRIM: 'trim',
  MILEAGE: 'mileage',
  PRICE: 'price',
  LOCATION: 'location',
  TAGS: 'tags',
} as const;
export type VehicleFilterId = (typeof VehicleFilterId)[keyof typeof VehicleFilterId];

const { YEAR, MAKE, MODEL, TRIM } = VehicleFilterId;

/** A make is chosen among those of the years, and so on. */
export const VEHICLE_CASCADE: Record<string, string[]> = {
  [YEAR]: [MAKE, MODEL, TRIM],
  [MAKE]: [MODEL, TRIM],
  [MODEL]: [TRIM],
};

export type YmmtChoice = Choice<string, string>;

export interface SelectedYears {
  min: string | null;
  max: string | null;
}

/** The vehicles that a user chose by year, make, model and trim. */
export interface YmmtSelections {
  yearRange: SelectedYears;
  makes: string[];
  models: string[];
  trims: YmmtChoice[];
  classes: string[];
}

export const YmmtSelections = {
  create(partial?: Partial<YmmtSelections> | null): YmmtSelections {
    return {
      yearRange: { min: null, max: null },
      makes: [],
      models: [],
      trims: [],
      classes: [],
      ...partial,
    };
  },

  fetchMakesProps: ({ yearRange, classes }: YmmtSelections) => ({ yearRange, classes }),

  fetchModelsProps: ({ yearRange, classes, makes }: YmmtSelections) => ({
    yearRange,
    classes,
    makes,
  }),
};

export type YmmtLevel = 'years' | 'makes' | 'models' | 'trims';

/** The choices on offer, each list depending on the ones before it. */
export interface YmmtState {
  years: YmmtChoice[];
  makes: YmmtChoice[];
  models: YmmtChoice[];
  trims: YmmtChoice[];
  classes: YmmtChoice[];
  yearsLoading: boolean;
  makesLoading: boolean;
  modelsLoading: boolean;
  trimsLoading: boolean;
  classesLoading: boolean;
  /** The list that could not be loaded. */
  failedLevel: YmmtLevel | null;
  selections: YmmtSelections;
  hasValidYearSelections: boolean;
  hasValidMakeSelections: boolean;
  hasValidModelSelections: boolean;
  hasValidTrimSelections: boolean;
}

export const YmmtState = {
  create(partial?: Partial<YmmtState> | null): YmmtState {
    return {
      years: [],
      makes: [],
      models: [],
      trims: [],
      classes: [],
      yearsLoading: false,
      makesLoading: false,
      modelsLoading: false,
      trimsLoading: false,
      classesLoading: false,
      failedLevel: null,
      selections: YmmtSelections.create(partial?.selections),
      hasValidYearSelections: false,
      hasValidMakeSelections: false,
      hasValidModelSelections: false,
      hasValidTrimSelections: false,
      ...partial,
    };
  },
};

/** From the lowest to the highest year on offer, in whatever order the choices stand. */
export function widestYearRange(choices: readonly Choice[]): SelectedYears {
  const years = choices.map(({ id }) => toNumberOrNull(id)).filter((year) => year !== null);
  if (!years.length) return { min: null, max: null };
  return { min: String(Math.min(...years)), max: String(Math.max(...years)) };
}
