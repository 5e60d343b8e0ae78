import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { VexaUser } from '@app/session/model/user';
import { vi } from 'vitest';
import { NavService } from '../navigation/nav.service';
import { provideTranslation } from '../translation/provide-translation';
import { ServiceBus } from './service-bus';

it('starts nothing for a user who is gone before the services have loaded', async () => {
  const navService = { onLogin: vi.fn(), onLogout: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslation(),
      { provide: NavService, useValue: navService },
    ],
  });
  const bus = TestBed.inject(ServiceBus);
  const login = bus.onLogin({ id: 1 } as VexaUser);
  bus.onLogout();
  await login;
  expect(navService.onLogin).not.toHaveBeenCalled();

  await bus.onLogin({ id: 2 } as VexaUser);
  expect(navService.onLogin).toHaveBeenCalledOnce();
}, 20_000);
