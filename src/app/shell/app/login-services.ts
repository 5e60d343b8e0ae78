import { Injector } from '@angular/core';
import type { VexaUser } from '@app/session/model/user';
import { ServiceStatusStateService } from '@app/appraisal/sections/service-status-state.service';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { BrontideModeStateService } from '@app/appraisal/store/mode-state.service';
import { AppraisalReadOnlyService } from '@app/appraisal/store/read-only.service';
import { NavService } from '../navigation/nav.service';
import { AppcuesService } from '../onboarding/appcues.service';
import { GoogleTagManagerService } from '../onboarding/google-tag-manager.service';

/** Each area adds its own services here. The order is fixed: later ones rely on earlier ones. */
export function startLoginServices(injector: Injector, _user: VexaUser): void {
  injector.get(AppraisalReadOnlyService).init();
  injector.get(NavService).onLogin();
  injector.get(AppcuesService).init();
  injector.get(ServiceStatusStateService).init();
  injector.get(AppraisalDataService).init();
  injector.get(BrontideModeStateService).reset();
  injector.get(GoogleTagManagerService).setUp();
}

export function stopLoginServices(injector: Injector): void {
  injector.get(NavService).onLogout();
  injector.get(AppcuesService).tearDown();
  injector.get(GoogleTagManagerService).tearDown();
}
