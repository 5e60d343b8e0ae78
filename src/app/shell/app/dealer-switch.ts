import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { listInsteadOfVehicle } from '@app/core/navigation/vehicle-paths';
import type { VexaUser } from '@app/core/session/model/user';
import { NotificationService } from '@app/ui/notifications/notification.service';

const SWITCH_PAGE = '/dealer-switch';

/** Every tab tells of the new dealership, and draws its page anew with that one's records. */
export async function openNewDealership(injector: Injector, { profile }: VexaUser): Promise<void> {
  const router = injector.get(Router);
  const notice = { key: 'dealerSwitched', params: { dealer: profile.dealer.name } };
  injector.get(NotificationService).showSuccess(notice);
  // Where the user has chosen it, that page leads on by itself.
  if (router.url.startsWith(SWITCH_PAGE)) return;
  const target = listInsteadOfVehicle(router.url);
  // On a slow line it may lead on before the next step does: to the same page.
  const between = router.createUrlTree([SWITCH_PAGE], { queryParams: { path: target } });
  await router.navigateByUrl(between, { skipLocationChange: true });
  await router.navigateByUrl(target, { replaceUrl: true });
}
