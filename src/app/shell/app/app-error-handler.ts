import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { withoutAddress } from '@app/core/session/http/errors';
import { NotificationService } from '@app/ui/notifications/notification.service';

const MISSING_CODE =
  /Loading chunk .+ failed|dynamically imported module|Importing a module script failed/;

/** Reloads the page when the code of an area is gone, as it is after a new release. */
@Injectable()
export class AppErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    const message = String((error as { message?: unknown } | null)?.message ?? '');
    if (message.includes('ExpressionChangedAfterItHasBeenCheckedError')) {
      return;
    }
    if (MISSING_CODE.test(message)) {
      if (environment.platform !== 'mobile' && isFirstReload()) {
        location.reload();
        return;
      }
      this.injector.get(NotificationService).showError('pageNotLoaded');
    }
    super.handleError(withoutAddress(error));
  }
}

/** Once for each address and visit: code that stays missing would reload the page for ever. */
function isFirstReload(): boolean {
  const key = `reloaded ${location.href}`;
  if (sessionStorage.getItem(key)) {
    return false;
  }
  sessionStorage.setItem(key, 'true');
  return true;
}
