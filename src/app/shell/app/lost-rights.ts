import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AuthService } from '@app/core/session/auth/auth.service';
import { ConditionalRoutesGuard } from '@app/core/session/auth/conditional-routes.guard';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { Subject, exhaustMap, pairwise, throttleTime } from 'rxjs';

const PAUSE_BETWEEN_QUESTIONS = 30_000;

/** Leads away from a page whose right the user has lost while it was open. */
@Injectable({ providedIn: 'root' })
export class LostRights {
  private readonly router = inject(Router);
  private readonly authService = inject(AuthService);
  private readonly guard = inject(ConditionalRoutesGuard);
  private readonly notificationService = inject(NotificationService);

  private readonly refusals$ = new Subject<void>();

  constructor() {
    inject(VexaService)
      .user$.pipe(pairwise())
      .subscribe(([former, user]) => {
        // Who logs in or changes the dealership is led by others.
        if (former && user && isSame(former, user)) this.check(former, user);
      });
    this.refusals$
      .pipe(
        throttleTime(PAUSE_BETWEEN_QUESTIONS),
        exhaustMap(() => this.authService.reauthenticate().catch(() => null)),
      )
      .subscribe();
  }

  /** A back end has refused a call: the rights may be others than those known here. */
  noteRefusal(): void {
    this.refusals$.next();
  }

  private check(former: VexaUser, user: VexaUser): void {
    const { url } = this.router;
    const target = this.guard.pageInstead(user, url);
    if (!target || this.guard.pageInstead(former, url)) return;
    this.notificationService.showWarning('pageNotYoursAnyMore');
    void this.router.navigateByUrl(target, { replaceUrl: true });
  }
}

function isSame(former: VexaUser, user: VexaUser): boolean {
  return former.id === user.id && former.profile.dealer?.id === user.profile.dealer?.id;
}
