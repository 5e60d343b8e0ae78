/*
 * Gathers from two stores what the builder has to wait for, as signals that follow them.
 */
import { Signal, computed, inject } from '@angular/core';
import type { YmmtState } from '@app/ui/grid/model/vehicle-filters';
import { RuleVehicleChoicesStore } from '../store/rule-vehicle-choices.store';
import { RulesStore } from '../store/rules.store';

interface BuilderState {
  choices: Signal<YmmtState>;
  isLoadingRule: Signal<boolean>;
  /** Anything that the builder depends on. */
  isLoading: Signal<boolean>;
}

/**
 * Uses `inject`, so it must be called in an injection context, such as a field initialiser of a
 * component.
 */
export function injectBuilderState(): BuilderState {
  const rulesStore = inject(RulesStore);
  const choices = inject(RuleVehicleChoicesStore).selectSignal((state) => state);
  const isLoadingRule = rulesStore.selectSignal((state) => state.isLoadingRule);
  const areVehiclesLoading = rulesStore.selectSignal((state) => state.isLoadingVehicles);
  const isLoading = computed(() => {
    // One part still loading is enough: with years, makes and classes there, models alone keep it
    // true.
    const { yearsLoading, makesLoading, modelsLoading, classesLoading } = choices();
    const isCatalogueLoading = yearsLoading || makesLoading || modelsLoading || classesLoading;
    return isCatalogueLoading || isLoadingRule() || areVehiclesLoading();
  });
  return { choices, isLoadingRule, isLoading };
}
