/*
 * Defines the shape of the whole condition state and creates its empty start. Each category keeps
 * the state type of its own module, and beside them stand the mode, the calculated totals and the
 * open panel. createDisclosuresState fills the categories from the modules' factories, so nothing
 * is priced until they are seeded from an appraisal. The preferred mode, by contrast, is read from
 * localStorage right away.
 */
import { ConditionDisclosuresMode } from '../../model/codes';
import type { BodyState } from './body';
import {
  type AftermarketState,
  type LightsState,
  type MechanicalState,
  type OtherState,
  createChecklistState,
} from './checklist';
import type { GlassState } from './glass';
import { type GradeState, createGradeState } from './grade';
import type { InteriorState } from './interior';
import { createDamageState } from './severities';
import { type TiresState, createTiresState } from './tires';

export interface DisclosuresModeState {
  mode: ConditionDisclosuresMode;
  isDetail: boolean;
  isEstimate: boolean;
  /** The user's last choice on this device: new appraisals start with it. */
  preferredMode: ConditionDisclosuresMode;
}

/**
 * Covers the categories without grade, and calls tires tiresAndWheels, so its names don't all
 * serve as DisclosureCategory keys.
 */
export interface DisclosuresChildTotals {
  body: number | null;
  glass: number | null;
  interior: number | null;
  tiresAndWheels: number | null;
  lights: number | null;
  mechanical: number | null;
  aftermarket: number | null;
  other: number | null;
}

export interface DisclosuresCalc {
  totalPrice: number | null;
  /** As if the dealer had typed no amount. */
  totalPriceBeforeManualAdjustments: number | null;
  childTotals: DisclosuresChildTotals | null;
  scorecardFit: 1 | 0 | -1 | null;
  scorecardDisplay: string;
}

export interface DisclosuresTotals {
  total: number;
  items: DisclosuresChildTotals;
}

export interface DisclosureCategories {
  aftermarket: AftermarketState;
  body: BodyState;
  grade: GradeState;
  mechanical: MechanicalState;
  tires: TiresState;
  lights: LightsState;
  interior: InteriorState;
  glass: GlassState;
  other: OtherState;
}
/**
 * Follows the interface above: a category added there widens this type and DisclosuresPanel, and
 * createDisclosuresState won't compile until it supplies one.
 */
export type DisclosureCategory = keyof DisclosureCategories;

export type DisclosuresPanel = Exclude<DisclosureCategory, 'grade'>;

export interface DisclosuresState extends DisclosureCategories {
  mode: DisclosuresModeState;
  /**
   * In a new state its prices are null, which differs from a calculated total of 0.
   */
  _calc: DisclosuresCalc;
  /** The category whose editor is open. */
  selectedPanel: DisclosuresPanel;
}

/** Spelled so on every device that has it. */
const PREFERRED_MODE_KEY = 'preferedAppraisalMode';

function readPreferredMode(): ConditionDisclosuresMode {
  // Storage holds text, so the enum value is compared as a string. No entry or an unknown one
  // means DETAILED.
  return localStorage.getItem(PREFERRED_MODE_KEY) === String(ConditionDisclosuresMode.ESTIMATE)
    ? ConditionDisclosuresMode.ESTIMATE
    : ConditionDisclosuresMode.DETAILED;
}

/**
 * Writes the form that readPreferredMode compares with; a mode state created earlier keeps its old
 * preferredMode.
 */
export const storePreferredMode = (mode: ConditionDisclosuresMode): void =>
  localStorage.setItem(PREFERRED_MODE_KEY, String(mode));

export const createModeState = (mode?: ConditionDisclosuresMode | null): DisclosuresModeState => ({
  mode: mode ?? ConditionDisclosuresMode.DETAILED,
  isDetail: mode === ConditionDisclosuresMode.DETAILED,
  isEstimate: mode === ConditionDisclosuresMode.ESTIMATE,
  preferredMode: readPreferredMode(),
});

export const createDisclosuresState = (): DisclosuresState => ({
  aftermarket: { ...createChecklistState(), photos: [] },
  body: createDamageState(),
  grade: createGradeState(),
  mechanical: createChecklistState(),
  tires: createTiresState(),
  lights: createChecklistState(),
  interior: { ...createDamageState(), adjustments: {} },
  glass: createDamageState(),
  mode: createModeState(),
  other: createChecklistState(),
  _calc: {
    totalPrice: null,
    totalPriceBeforeManualAdjustments: null,
    childTotals: null,
    scorecardFit: null,
    scorecardDisplay: '',
  },
  selectedPanel: 'lights',
});
