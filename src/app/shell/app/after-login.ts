import { Injector } from '@angular/core';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import type { VexaUser } from '@app/core/session/model/user';
import { TimezoneService } from '@app/core/session/vexa/timezone.service';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { AppraisalApi } from '@app/vehicle/record/api/appraisal.api';
import { TimezonePromptService } from '../timezone-prompt/timezone-prompt.service';
import { LostRights } from './lost-rights';

/** What follows each login, on whatever page it happens. */
export function afterLogin(injector: Injector, user: VexaUser): void {
  // Listens from its creation on to the tool that embeds the application.
  injector.get(PostmessageService);
  injector.get(LostRights);
  void injector.get(TimezoneService).fetchTimezones();
  injector.get(AppraisalApi).logEvent('dealer_login').subscribe();
  injector.get(ConfirmService).preload();
  void injector.get(TimezonePromptService).checkTimezoneMismatch(user);
}
