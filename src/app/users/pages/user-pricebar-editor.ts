import { InjectionToken } from '@angular/core';
import type { PricebarEditor } from '@app/account/my-profile/pricebar-editor';

/** The editor of a managed user's price bar. Its component takes the `userProfileId`. */
export const USER_PRICEBAR_EDITOR = new InjectionToken<PricebarEditor | null>(
  'Price bar editor of a managed user',
  { providedIn: 'root', factory: () => null },
);
