import { Injector } from '@angular/core';
import { AppraisalApi } from '@app/appraisal/api/appraisal.api';
import type { VexaUser } from '@app/session/model/user';
import { ConfirmService } from '@app/ui/dialogs/confirm.service';
import { PostmessageService } from '../embedding/plugin-mode';
import { TimezoneService } from '../state/timezone.service';
import { TimezonePromptService } from '../timezone-prompt/timezone-prompt.service';

/** What follows each login, on whatever page it happens. */
export function afterLogin(injector: Injector, user: VexaUser): void {
  // Listens from its creation on to the tool that embeds the application.
  injector.get(PostmessageService);
  void injector.get(TimezoneService).fetchTimezones();
  injector.get(AppraisalApi).logEvent('dealer_login').subscribe();
  injector.get(ConfirmService).preload();
  void injector.get(TimezonePromptService).checkTimezoneMismatch(user);
}
