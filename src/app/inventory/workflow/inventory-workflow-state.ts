/*
 * Defines the state of the inventory workflow, its numbered steps and a factory for the starting
 * state. The steps serve as keys of the completed ones and as members of the sets that each
 * disposition requires, and comparing those two gives the number of missing steps.
 */
import { InventoryContexts } from '@app/core/common/list-ids';
import type { InventoryDisposition } from '@app/vehicle/inventory-item/inventory-item';

export { InventoryContexts };

/**
 * Value and type share this name: as a value, PHOTOS is 2; as a type, it is the union of the
 * numbers 1 to 6.
 */
export const InventoryWorkflowSteps = {
  OVERVIEW: 1,
  PHOTOS: 2,
  PRICING: 3,
  CONDITION_REPORT: 4,
  SUMMARY: 5,
  VDP: 6,
} as const;
export type InventoryWorkflowSteps =
  (typeof InventoryWorkflowSteps)[keyof typeof InventoryWorkflowSteps];

const { OVERVIEW, PHOTOS, PRICING, CONDITION_REPORT, SUMMARY, VDP } = InventoryWorkflowSteps;

export interface InventoryWorkflowState {
  context: InventoryContexts;
  step: InventoryWorkflowSteps;
  /**
   * A step added above won't compile until create gives it an entry here.
   */
  completedSteps: Record<InventoryWorkflowSteps, boolean>;
  disposition: InventoryDisposition | null;
  /** Of those that the disposition requires. */
  incompleteStepsCount: number;
  dispositionRequiredSteps: Record<InventoryDisposition, Set<InventoryWorkflowSteps>>;
  totalCarCost: number;
  /** The vehicle's details are shown, not being edited. */
  vehicleDetailsReadOnly: boolean;
}

export const InventoryWorkflowState = {
  // Builds new records and sets at each call, so states don't share them. The partial comes last
  // and replaces whole fields: completedSteps given there must name all six steps, as nothing is
  // merged into it.
  create: (partial: Partial<InventoryWorkflowState> = {}): InventoryWorkflowState => ({
    context: InventoryContexts.MAIN,
    step: OVERVIEW,
    completedSteps: {
      [OVERVIEW]: false,
      [PHOTOS]: false,
      [PRICING]: false,
      [CONDITION_REPORT]: false,
      [SUMMARY]: false,
      [VDP]: false,
    },
    disposition: null,
    incompleteStepsCount: 0,
    dispositionRequiredSteps: {
      open: new Set(),
      retail: new Set([PHOTOS, PRICING, CONDITION_REPORT]),
      wholesale: new Set([PHOTOS, CONDITION_REPORT]),
      cpo: new Set([PHOTOS, PRICING, CONDITION_REPORT]),
    },
    totalCarCost: 0,
    vehicleDetailsReadOnly: false,
    ...partial,
  }),
};
