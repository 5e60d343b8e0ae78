import { ErrorHandler, Injectable } from '@angular/core';
import { environment } from '../platform/environment';

const MISSING_CODE =
  /Loading chunk .+ failed|dynamically imported module|Importing a module script failed/;

/** Reloads the page when the code of an area is gone, as it is after a new release. */
@Injectable()
export class AppErrorHandler extends ErrorHandler {
  override handleError(error: unknown): void {
    const message = String((error as { message?: unknown } | null)?.message ?? '');
    if (message.includes('ExpressionChangedAfterItHasBeenCheckedError')) {
      return;
    }
    if (environment.platform !== 'mobile' && MISSING_CODE.test(message) && isFirstReload()) {
      location.reload();
      return;
    }
    super.handleError(error);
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
