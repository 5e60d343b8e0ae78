/*
 * Checks that a logout during the lazy load of the login services keeps them from starting, and
 * that a later login still starts them.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import type { VexaUser } from '@app/core/session/model/user';
import { provideTranslateService } from '@ngx-translate/core';
import { vi } from 'vitest';
import { ServiceBus } from './service-bus';

it('starts nothing for a user who is gone before the services have loaded', async () => {
  const navService = { onLogin: vi.fn(), onLogout: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: NavService, useValue: navService },
    ],
  });
  const bus = TestBed.inject(ServiceBus);
  const login = bus.onLogin({ id: 1 } as VexaUser);
  // Runs while onLogin still awaits its import, so the user is already cleared when the load
  // completes.
  bus.onLogout();
  await login;
  expect(navService.onLogin).not.toHaveBeenCalled();

  // Shows that the earlier silence came from the logout, not from services that never start.
  await bus.onLogin({ id: 2 } as VexaUser);
  expect(navService.onLogin).toHaveBeenCalledOnce();
}, 20_000);
