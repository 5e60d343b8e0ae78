import type { UserConfig } from './user';

/** A fresh record each time: what one user saved must never reach the next one's defaults. */
export function defaultUserConfig(): UserConfig {
  return {
    cr: {
      dealerValue: null,
      options: {
        commonProblems: true,
        itemizedAdjustmentValues: true,
        localMarket: false,
        factoryOptions: true,
        obdDtcInformation: true,
        showFactoryOptionsCheckbox: true,
        hideMissingOptions: false,
      },
      pricebar: {
        'target-trade': true,
        'target-auction': true,
        'black-book': true,
        'canadian-black-book': true,
        kbb: true,
        nada: true,
        retail: true,
        mmr: true,
      },
    },
    localMarket: {},
    widgets: null,
  };
}
