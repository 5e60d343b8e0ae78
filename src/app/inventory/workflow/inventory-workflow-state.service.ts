/*
 * Holds the context and step of the open vehicle, the number of steps it still lacks and its total
 * cost. An item comes in through one of the initialize methods, which also set the context; the
 * main and selling ones compute the cost as well. The count of missing steps has two writers:
 * completing a step lowers it, and setting a disposition works it out afresh.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { UserScope } from '@app/core/state/user-scope';
import type {
  InventoryDisposition,
  InventoryItem,
} from '@app/vehicle/inventory-item/inventory-item';
import { COSTS } from '@app/vehicle/inventory-item/inventory-item-utils';
import {
  InventoryContexts,
  InventoryWorkflowState,
  type InventoryWorkflowSteps,
} from './inventory-workflow-state';

const {
  MAIN,
  MARKETPLACE_AUTOMATION_SELLING: SELLING,
  MARKETPLACE_AUTOMATION_BUYING: BUYING,
} = InventoryContexts;

/** How far the open vehicle of the inventory has come on its way to a buyer. */
@Injectable({ providedIn: 'root' })
export class InventoryWorkflowStateService extends BaseStore<InventoryWorkflowState> {
  /** The dealership's own stock, or one of the sides of an automated offer. */
  readonly isMain = this.selectSignal(({ context }) => context === MAIN);
  readonly isSelling = this.selectSignal(({ context }) => context === SELLING);
  readonly isBuying = this.selectSignal(({ context }) => context === BUYING);

  /**
   * Kept beside the state, so assigning it notifies nobody; updateComputedValues turns it into a
   * cost.
   */
  private item: InventoryItem | null = null;

  constructor() {
    super(InventoryWorkflowState.create());
    // A root service outlives the user's session, so the vehicle has to be dropped when that ends.
    inject(UserScope).onEnd(() => this.reset());
  }

  initializeForInventoryMain(item: InventoryItem): void {
    this.setContext(MAIN);
    this.save(item);
  }

  initializeForMaSelling(item: InventoryItem): void {
    this.setContext(SELLING);
    this.save(item);
  }

  /** What the vehicle cost its seller is no matter of the buyer's. */
  initializeForMaBuying(item: InventoryItem): void {
    // Without save, totalCarCost stays as it was, which is 0 after a reset. A later call of
    // updateComputedValues would fill it from this item.
    this.item = item;
    this.setContext(BUYING);
  }

  setContext(context: InventoryContexts): void {
    this.setState({ context });
  }

  save(item: InventoryItem): void {
    this.item = item;
    this.updateComputedValues();
  }

  updateComputedValues(): void {
    // With no item held, the former total stays.
    if (this.item) this.setState({ totalCarCost: this.getTotalCarCost(this.item) });
  }

  getTotalCarCost(costs: Pick<InventoryItem, (typeof COSTS)[number]>): number {
    // A missing cost counts as 0 and a text such as '500' as its number; a text that is no number
    // would turn the whole sum into NaN.
    return COSTS.reduce((sum, field) => sum + Number(costs[field] ?? 0), 0);
  }

  goToStep(step: InventoryWorkflowSteps): void {
    // During editing the call is dropped without a sign, so a caller that wants to move on must
    // set the details to read-only first.
    if (this.state.vehicleDetailsReadOnly && step !== this.state.step) this.setState({ step });
  }

  setStepComplete(step: InventoryWorkflowSteps): void {
    const { completedSteps, incompleteStepsCount } = this.state;
    // Completing a step twice would otherwise lower the count twice.
    if (completedSteps[step]) return;
    this.setState({
      completedSteps: { ...completedSteps, [step]: true },
      incompleteStepsCount: incompleteStepsCount - 1,
    });
  }

  setDisposition(disposition: InventoryDisposition | null): void {
    const { completedSteps, dispositionRequiredSteps } = this.state;
    // No disposition requires no steps and gives a count of 0. For wholesale with photos done, two
    // are required and 1 is left.
    const required = disposition ? [...(dispositionRequiredSteps[disposition] ?? [])] : [];
    this.setState({
      disposition,
      incompleteStepsCount: required.filter((step) => !completedSteps[step]).length,
    });
  }

  setVehicleDetailsReadOnly(vehicleDetailsReadOnly: boolean): void {
    this.setState({ vehicleDetailsReadOnly });
  }

  reset(): void {
    // The item has to go too, or the next updateComputedValues would bring its cost back.
    this.item = null;
    this.setState(InventoryWorkflowState.create());
  }
}
