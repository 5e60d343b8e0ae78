/*
 * Checks the workflow state's count of missing steps, its lock on changing steps during editing,
 * and its sum of costs.
 */
import { TestBed } from '@angular/core/testing';
import {
  type InventoryDisposition,
  InventoryItem,
} from '@app/vehicle/inventory-item/inventory-item';
import { InventoryWorkflowSteps as Step } from './inventory-workflow-state';
import { InventoryWorkflowStateService } from './inventory-workflow-state.service';

describe('InventoryWorkflowStateService', () => {
  let service: InventoryWorkflowStateService;

  beforeEach(() => (service = TestBed.inject(InventoryWorkflowStateService)));

  // Retail requires three steps, and photos done twice count once, so 2 are left. Wholesale
  // requires just the two that are done, open requires none, and cpo lacks all three.
  it.each<[InventoryDisposition, Step[], number]>([
    ['retail', [Step.PHOTOS, Step.PHOTOS], 2],
    ['wholesale', [Step.PHOTOS, Step.CONDITION_REPORT], 0],
    ['open', [], 0],
    ['cpo', [], 3],
  ])('counts what a vehicle for %s lacks after %j', (disposition, done, expected) => {
    service.setDisposition(disposition);
    for (const step of done) service.setStepComplete(step);
    expect(service.getState().incompleteStepsCount).toBe(expected);
    // This counts afresh from the completed steps and must agree with the number that was lowered
    // step by step.
    service.setDisposition(disposition);
    expect(service.getState().incompleteStepsCount).toBe(expected);
  });

  it('changes the step only while nothing is being edited', () => {
    // A new state counts as being edited, so this first attempt is ignored.
    service.goToStep(Step.PHOTOS);
    expect(service.getState().step).toBe(Step.OVERVIEW);
    service.setVehicleDetailsReadOnly(true);
    service.goToStep(Step.PHOTOS);
    expect(service.getState().step).toBe(Step.PHOTOS);
  });

  it('adds up the costs, also those that came as texts', () => {
    // The sum is 10,000 + 500 + 0 + 200. Without conversion, the text would be appended to the
    // digits instead of added.
    const costs = { cost: 10_000, recon_fee: '500', transportation_fee: null, soft_pack_fee: 200 };
    service.initializeForInventoryMain(InventoryItem.fromJson(costs));
    expect(service.getState().totalCarCost).toBe(10_700);
  });
});
