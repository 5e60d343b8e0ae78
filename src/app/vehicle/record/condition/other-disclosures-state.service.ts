/*
 * Ticks, unticks and prices single entries of the `other` category by handing partial entries to
 * its checklist base.
 */
import { Injectable } from '@angular/core';
import { ChecklistStateService, type ManualAdjustment } from './checklist-state-service';

/** The vehicle's history and special damage. Its editors save. */
@Injectable({ providedIn: 'root' })
export class OtherDisclosuresStateService extends ChecklistStateService<'other'> {
  constructor() {
    super('other');
  }

  toggleKey(key: string): void {
    if (this.isTicked(key)) this.untick(key);
    else this.change({ [key]: { value: 1 } });
  }

  /**
   * Sends the amount alone; ticking is left to `toggleKey`.
   */
  setManualAdjustment({ key, value }: ManualAdjustment): void {
    this.change({ [key]: { amount: value } });
  }
}
