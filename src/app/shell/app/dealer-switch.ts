import { Injector } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { listInsteadOfRecord } from '@app/core/navigation/vehicle-paths';
import type { VexaUser } from '@app/core/session/model/user';
import { SessionState } from '@app/core/state/session-state';
import { NotificationService } from '@app/ui/notifications/notification.service';

/** Every tab tells of the new dealership, and draws its page anew with that one's records. */
export function openNewDealership(injector: Injector, { profile }: VexaUser): void {
  const notice = { key: 'dealerSwitched', params: { dealer: profile.dealer.name } };
  injector.get(NotificationService).showSuccess(notice);
  // Where the user has chosen it, the page in between stands there already.
  if (injector.get(SessionState).isSwitching()) return;
  // The router knows nothing yet of a page that is still opening.
  const path = listInsteadOfRecord(location.pathname + location.search);
  void injector.get(NavService).goToDealerProfileSwitch(path);
}
