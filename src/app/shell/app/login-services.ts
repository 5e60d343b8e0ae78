import { Injector } from '@angular/core';
import type { VexaUser } from '@app/session/model/user';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { NavService } from '../navigation/nav.service';

/** Each area adds its own services here. The order is fixed: later ones rely on earlier ones. */
export function startLoginServices(injector: Injector, _user: VexaUser): void {
  injector.get(NavService).onLogin();
  injector.get(BrontideModeStateService).reset();
}

export function stopLoginServices(injector: Injector): void {
  injector.get(NavService).onLogout();
}
