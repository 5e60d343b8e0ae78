/*
 * Provides the editor as lazy functions: the component and its store are imported when `load` or
 * `refreshData` is called, not when the token is injected.
 */
import { InjectionToken, Injector, inject } from '@angular/core';
import type { PricebarEditor } from '@app/people/account/my-profile/pricebar-editor';

/** The editor of a managed user's price bar. Its component takes the `userProfileId`. */
export const USER_PRICEBAR_EDITOR = new InjectionToken<PricebarEditor>(
  'Price bar editor of a managed user',
  {
    providedIn: 'root',
    factory: () => {
      // inject() works only while the factory runs. The injector is kept to fetch the store after
      // the import.
      const injector = inject(Injector);
      return {
        load: async () => {
          const file = await import('../price-bar/user-pricebar-configurator.component');
          return file.UserPricebarConfiguratorComponent;
        },
        refreshData: async () => {
          const { UserPricebarStore } = await import('../price-bar/user-pricebar.store');
          await injector.get(UserPricebarStore).refreshData();
        },
      };
    },
  },
);
