/*
 * Takes one AppErrorHandler through a missing chunk while offline, the return of the connection,
 * the same failure again and two unrelated errors.
 */
import { TestBed } from '@angular/core/testing';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { vi } from 'vitest';
import { AppErrorHandler } from './app-error-handler';

it('reloads once for missing code as soon as there is a connection, then says that it is missing, and shows every other error', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  sessionStorage.clear();
  const showError = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: NotificationService, useValue: { showError } }],
  });
  const handler = TestBed.inject(AppErrorHandler);
  const missing = new TypeError('Failed to fetch dynamically imported module: /chunk.js');
  const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  handler.handleError(missing);
  // Offline, the handler only waits for "online". The mark is set right before the reload, so a
  // wait that never ends doesn't use up the one attempt.
  expect(sessionStorage).toHaveLength(0);
  isOnline.mockRestore();
  // The test's browser can't reload and says so itself.
  dispatchEvent(new Event('online'));
  log.mockClear();
  handler.handleError(missing);
  expect(showError).toHaveBeenCalledExactlyOnceWith('pageNotLoaded');
  handler.handleError(new Error('ExpressionChangedAfterItHasBeenCheckedError'));
  handler.handleError(new Error('other'));
  // One for the second missing chunk and one for "other". The change detection error returns
  // before anything is logged.
  expect(log).toHaveBeenCalledTimes(2);
});
