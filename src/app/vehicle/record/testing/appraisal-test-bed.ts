import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { SessionNavigation } from '@app/core/session/auth/session-navigation';
import { cacheInterceptor } from '@app/core/session/cache/cache.interceptor';
import { callerInterceptor } from '@app/core/session/http/caller.interceptor';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { vi } from 'vitest';
import { AppraisalApi } from '../api/appraisal.api';
import type { Appraisal } from '../model/appraisal';
import type { VehicleValuation } from '../model/vehicle';

/**
 * One object shared by all tests that import it, so a change made to it in one shows in the next.
 * Its id matches the `user_id` of the sample appraisals.
 */
export const user = {
  id: 1,
  email: 'dana@quorvane.test',
  profile: {
    id: 1,
    user_role: 2,
    contact_name: 'Dana Whitfield',
    settings: {
      enable_condition_values: true,
      enable_vehicle_history: true,
      enable_original_owner: true,
    },
    dealer: { id: 101, name: 'Harbor Point', branding: 1, country: 1, product: {} },
  },
} as unknown as VexaUser;

/**
 * Id 1 gives gid 100 and a VIN of 17 characters ending in 1. Ids 1 and 11 share a VIN but not a
 * gid. Whatever is passed in `fields` wins over these defaults.
 */
export const appraisalOf = (id: number, fields: Partial<Appraisal> = {}): Appraisal => ({
  id,
  vin: `1HGCM82633A00435${id % 10}`,
  gid: id * 100,
  user_id: 1,
  is_miles: 1,
  isStartedAppraisal: 1,
  updated: '2026-01-01 08:00:00',
  ...fields,
});

/**
 * To belong to a sample appraisal, `guid` has to equal its gid: 100 for appraisal 1.
 */
export const vehicleOf = (
  guid: number,
  fields: Partial<VehicleValuation> = {},
): VehicleValuation => ({
  guid,
  year: 2021,
  make: 'Harven',
  model: 'Crest',
  trade: 10_000,
  market: 12_000,
  hasThirdRowSeat: 1,
  ...fields,
});

/**
 * The real services against replies that a test gives when, and as, it likes. The record that is read
 * before each save is what others have made of it: nothing, unless the test says so.
 */
export function setUpAppraisal(
  providers: Provider[] = [],
  changedByOthers: () => Promise<Appraisal> = () => Promise.resolve({}),
) {
  // Both kinds of error message land in this list, in the order shown, and each set-up starts a
  // new one.
  const errors: unknown[] = [];
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([callerInterceptor, cacheInterceptor])),
      provideHttpClientTesting(),
      { provide: SessionNavigation, useExisting: NavService },
      {
        provide: NotificationService,
        useValue: {
          showError: (text: unknown) => errors.push(text),
          showErrorMessageOnAppraisal: (text: unknown) => errors.push(text),
          showSuccess: () => null,
          showSuccessMessageOnAppraisal: () => null,
        },
      },
      {
        provide: TranslationService,
        useValue: {
          // Keys come back untranslated, so a test can expect the key itself.
          translate: (key: string) => key,
          instant: (key: string) => key,
          translateInput: (key: string) => key,
          label: (key: string) => `${key}:`,
        },
      },
      ...providers,
    ],
  });
  TestBed.inject(VexaService).setUser(user);
  const api = TestBed.inject(AppraisalApi);
  // Replaced on the instance that the services share, so these two reads send no request and never
  // turn up in `pending`.
  vi.spyOn(api, 'fetchLatest').mockImplementation(changedByOthers);
  vi.spyOn(api, 'fetchOpen').mockImplementation(changedByOthers);
  const controller = TestBed.inject(HttpTestingController);

  /** The requests to this path that wait for a reply. */
  const pending = (method: string, path: string): TestRequest[] =>
    controller.match((request) => request.method === method && request.url.includes(path));

  // Matching also removes the requests from the controller, so a second call doesn't find them
  // again. The path may be any part of the address: `/appraisal/1` also matches `/appraisal/12`.
  return { errors, pending, take: (method: string, path: string) => single(pending(method, path)) };
}

function single(requests: TestRequest[]): TestRequest {
  const [request, ...others] = requests;
  // None and several both fail, so a missing or doubled request shows up at once, with the number
  // found.
  if (!request || others.length > 0) throw new Error(`${requests.length} requests in place of one`);
  return request;
}

/** Lets promises run, and this much time pass. */
export const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);
