import { InjectionToken, Type } from '@angular/core';

/** The editor of the logged-in user's price bar, which its own area gives. */
export interface PricebarEditor {
  load(): Promise<Type<unknown>>;
  /** Reads the price bar again, after settings that it depends on were saved. */
  refreshData(): void;
}

export const MY_PRICEBAR_EDITOR = new InjectionToken<PricebarEditor | null>('My price bar editor', {
  providedIn: 'root',
  factory: () => null,
});
