import type { Type } from '@angular/core';
import type { CtaView } from '../engine/cta-view';

export type LazyComponent = () => Promise<Type<unknown>>;

/** What draws the views of the action column, by the names that `CtaView` gives. A view is a line. */
export const registeredComponents: Readonly<Record<string, LazyComponent>> = {
  ActionSyncingContentComponent: () =>
    import('./action-syncing-content.component').then((file) => file.ActionSyncingContentComponent),
  AdjustmentsContentComponent: () =>
    import('./adjustments-content.component').then((file) => file.AdjustmentsContentComponent),
  SendToDiaMarketConfirmationContentComponent: () =>
    import('../sends/send-to-dia-market-confirmation-content.component').then(
      (file) => file.SendToDiaMarketConfirmationContentComponent,
    ),
  SendToIasConfirmationContentComponent: () =>
    import('../sends/send-to-ias-confirmation-content.component').then(
      (file) => file.SendToIasConfirmationContentComponent,
    ),
  SendToVautoConfirmationContentComponent: () =>
    import('../sends/send-to-vauto-confirmation-content.component').then(
      (file) => file.SendToVautoConfirmationContentComponent,
    ),
};

/** False while nobody has written the view yet: nothing may lead there then. */
export const isViewBuilt = ({ component }: CtaView): boolean => component in registeredComponents;
