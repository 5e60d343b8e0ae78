import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { chunk } from '@app/core/utils/lists';
import type { ExtendedRuleVehicle } from '../model/rule-vehicle';
import { RulesStore } from '../store/rules.store';

const ROWS_AT_ONCE = 40;

/** The vehicles of the set in pieces: a set can hold thousands, drawn as they come into view. */
export function injectVehicleChunks(): Signal<ExtendedRuleVehicle[][]> {
  // The store never changes the list in place: no need to look through it at each key typed.
  const vehicles$ = inject(RulesStore).select$((state) => state.vehicles);
  const vehicles = toSignal(vehicles$, { requireSync: true });
  return computed(() => chunk(vehicles(), ROWS_AT_ONCE));
}
