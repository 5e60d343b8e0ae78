import { environment } from '@app/core/platform/environment';

const TEST_ENVIRONMENTS = ['qa', 'qa2', 'qa-local', 'dev', 'dev-local'];

/** Parts of the inventory list that a build has or hasn't. */
export const InventoryFeatureFlags = {
  historyColumnEnabled: true,
  profitWaterColumnEnabled: TEST_ENVIRONMENTS.includes(environment.envName),
  photoCountVisible: false,
} as const;
