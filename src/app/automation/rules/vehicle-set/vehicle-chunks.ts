import { Signal, computed, inject } from '@angular/core';
import { chunk } from '@app/core/utils/lists';
import type { ExtendedRuleVehicle } from '../model/rule-vehicle';
import { RulesStore } from '../store/rules.store';

const ROWS_AT_ONCE = 40;

/** The vehicles of the set in pieces: a set can hold thousands, drawn as they come into view. */
export function injectVehicleChunks(): Signal<ExtendedRuleVehicle[][]> {
  const vehicles = inject(RulesStore).selectSignal((state) => state.vehicles);
  return computed(() => chunk(vehicles(), ROWS_AT_ONCE));
}
