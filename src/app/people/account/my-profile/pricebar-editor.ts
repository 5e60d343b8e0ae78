import { InjectionToken, Injector, Type, inject } from '@angular/core';

/** The editor of a price bar, whose area loads apart. */
export interface PricebarEditor {
  load(): Promise<Type<unknown>>;
  /** Reads the price bar again, after settings that it depends on were saved. */
  refreshData(): unknown;
}

export const MY_PRICEBAR_EDITOR = new InjectionToken<PricebarEditor>('My price bar editor', {
  providedIn: 'root',
  factory: () => {
    const injector = inject(Injector);
    return {
      load: async () => {
        const file = await import('../price-bar/my-pricebar-configurator.component');
        return file.MyPricebarConfiguratorComponent;
      },
      refreshData: async () => {
        const { MyPricebarStore } = await import('../price-bar/my-pricebar.store');
        await injector.get(MyPricebarStore).refreshData();
      },
    };
  },
});
