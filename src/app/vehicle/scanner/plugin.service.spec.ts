/*
 * Follows the scanner plugin through one user session: no listener for a dealer without a scanner,
 * one after login, and silence once the user scope ends.
 */
import { TestBed } from '@angular/core/testing';
import { UserScope } from '@app/core/state/user-scope';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { user } from '@app/vehicle/record/testing/appraisal-test-bed';
import { CorvaskPluginService } from './plugin.service';
import type { KestrinPluginResponse } from './types';

it('tells what the scanner reports, from a login to its end', () => {
  // Collects a callback for each registration, so its length tells how often the plugin was
  // started.
  const listeners: ((response: KestrinPluginResponse) => void)[] = [];
  const scanKestrinDevice = (listener: (typeof listeners)[number]) => listeners.push(listener);
  Object.assign(window, { nativeShell: { kestrin: { blecentral: { scanKestrinDevice } } } });
  const told: unknown[] = [];
  TestBed.configureTestingModule({
    providers: [
      {
        provide: NotificationService,
        useValue: {
          showCorvaskError: (notice: unknown) => told.push(notice),
          showCorvaskMessage: (notice: unknown) => told.push(notice),
        },
      },
    ],
  });
  const plugin = TestBed.inject(CorvaskPluginService);
  plugin.setUp(user);
  expect(listeners).toHaveLength(0);

  const scanner = structuredClone(user);
  scanner.profile.dealer.obd_enabled = 1;
  plugin.setUp(scanner);
  // The second call must not register again, or each report would be told twice.
  plugin.setUp(scanner);
  expect(listeners).toHaveLength(1);
  listeners[0]?.({ status: 'connected' });
  // The code is looked up in capitals but passed on as it came. C013 has no entry, so nothing is
  // told of it.
  listeners[0]?.({ status: 'error', statusCode: 'c007' });
  listeners[0]?.({ status: 'error', statusCode: 'C013' });
  expect(told).toEqual([
    { message: 'connected' },
    { code: 'c007', category: 'connected', message: 'corvask.error.scanningFailed' },
  ]);

  // Ending the scope registers an empty callback, found at index 1.
  TestBed.inject(UserScope).end();
  listeners[1]?.({ status: 'connected' });
  expect(told).toHaveLength(2);
  // Removed because `window` outlives the test.
  delete window.nativeShell;
});
