/*
 * Applies the shared fault checklist to the `lights` category, with `keepsTableAmount` on, unlike
 * the mechanical one.
 */
import { Injectable } from '@angular/core';
import { FaultStateService } from './checklist-state-service';

@Injectable({ providedIn: 'root' })
export class LightsDisclosuresStateService extends FaultStateService<'lights'> {
  protected override readonly keepsTableAmount = true;

  constructor() {
    super('lights');
  }
}
