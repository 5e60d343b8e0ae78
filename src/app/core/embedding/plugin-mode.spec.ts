/*
 * Drives the service through window messages, as an embedding tool would, with the session and the
 * navigation replaced by stubs. Each test sets up, logs in by a value on user$ and then sends,
 * since the service is expected to listen only from the login on. The results are read from the
 * posted messages, the address navigated to or the parameters for a new appraisal.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { BehaviorSubject } from 'rxjs';
import { vi } from 'vitest';
import { PostmessageService } from './plugin-mode';

function setUp(isUnitedStatesUser = true) {
  // null stands for nobody logged in; logIn sends an empty object, which is enough to count as a
  // user.
  const user$ = new BehaviorSubject<object | null>(null);
  const navigateByUrl = vi.fn();
  // Stubbed, so that messages are recorded and not delivered to the window.
  const posted = vi.spyOn(window, 'postMessage').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      { provide: VexaService, useValue: { user$, isUnitedStatesUser } },
      { provide: NavService, useValue: { navigateByUrl } },
    ],
  });
  // Injected after the spy is in place and before anything is sent, so no early message is missed.
  const service = TestBed.inject(PostmessageService);
  // The default origin is the page's own. Passing null as fields sends a message without data.
  const send = (fields: object | null, origin = location.origin) =>
    window.dispatchEvent(
      new MessageEvent('message', {
        origin,
        data: fields && { message_type: 'createAppraisal', ...fields },
      }),
    );
  const logIn = () => user$.next({});
  return { service, posted, navigateByUrl, send, logIn };
}

it('listens only to its own tool, and only once somebody is logged in', () => {
  const { service, posted, send, logIn } = setUp();
  send({});
  expect(posted).not.toHaveBeenCalled();
  logIn();
  expect(posted).toHaveBeenCalledWith({ message_type: 'brontide_ready' }, '*');
  send({}, 'https://elsewhere.example');
  send(null);
  // Still false: neither the foreign origin nor the empty message may switch the mode on.
  expect(service.isPluginApp()).toBe(false);
  send({ type: 'show' });
  expect(service.isPluginApp()).toBe(true);
});

// 100 km become 62 miles for a US user and stay 100 for others. The closing "&" in a US row proves
// that the number ends there, without decimals. Fields that are 'na' or empty leave no trace in
// the address.
it.each([
  [true, { vin: 'na', mileage: '' }, ''],
  [true, { mileage: 100, odometer_unit: 'km' }, '&mileage=62&'],
  [false, { mileage: 100, odometer_unit: 'km' }, '&mileage=100'],
  [true, { mileage: '61,200' }, '&mileage=61200&'],
  [true, { vin: 'V', trim: 'LX & more' }, '&vin=V&trim=LX%20%26%20more'],
])('opens a new appraisal (US %s) of %o', async (isUs, request, query) => {
  const { navigateByUrl, send, logIn } = setUp(isUs);
  logIn();
  send({ type: 'new', ...request });
  // Waits, because the navigation may come after send has returned.
  await vi.waitFor(() => expect(navigateByUrl).toHaveBeenCalled());
  const [url] = navigateByUrl.mock.calls[0] ?? [];
  expect(url).toContain(`/appraisal/new?fromPostmessage=true${query}`);
  expect(url).toMatch(/&attribution=vehicleValuation$/);
});

it('gives the new appraisal what the tool knows', () => {
  const { service, send, logIn } = setUp();
  const silver = { color: 'Silver' };
  const vehicle = {
    conditionadj: { colors: [silver], int_colors: [] },
    grade_adjustments: { '3.50': -400 },
  } as unknown as VehicleValuation;
  logIn();
  // ' SIL ' has to be trimmed and lowered before it names silver. 'plaid' is no known colour, so
  // no interior colour is expected. Grade '3.5' must find the adjustment under '3.50', which is
  // -400.
  send({ ext_color: ' SIL ', int_color: 'plaid', grade: '3.5', odometer_unit: 'km' });
  // Kilometres without a mileage don't count for this US user: is_miles stays 1.
  expect(service.getPostmessageParams(vehicle)).toEqual({
    color: silver,
    grade: 3.5,
    gradeAdj: -400,
    isDetailedCondition: 0,
    is_miles: 1,
    appraisal_origin: 'lumbra',
    appraisal_disposition: 'acquisition',
  });
});

// The unit counts only together with a mileage: miles with 'na' fall back to 0, the usual value
// for Canada.
it.each([
  ['mi', 40000, 1],
  ['km', 40000, 0],
  ['mi', 'na', 0],
])(
  'takes a mileage in %s of %s for Canada, else the usual one',
  (odometer_unit, mileage, is_miles) => {
    const { service, send, logIn } = setUp(false);
    logIn();
    send({ odometer_unit, mileage });
    expect(service.getPostmessageParams({} as VehicleValuation)).toMatchObject({ is_miles });
  },
);
