/*
 * Applies the shared fault checklist to the `mechanical` category, with `keepsTableAmount` off,
 * unlike the lights one.
 */
import { Injectable } from '@angular/core';
import { FaultStateService } from './checklist-state-service';

@Injectable({ providedIn: 'root' })
export class MechanicalDisclosuresStateService extends FaultStateService<'mechanical'> {
  protected override readonly keepsTableAmount = false;

  constructor() {
    super('mechanical');
  }
}
