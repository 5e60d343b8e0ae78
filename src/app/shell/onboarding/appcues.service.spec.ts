/*
 * Runs the real AppcuesService against a real router, with stubbed user and plugin services and a
 * hand-made client in place of the one the script would install. setUp builds the injector, init
 * adds the script tag, and finishLoading then plays the load event, so the three must run in that
 * order. Both tests end with tearDown, because the script tag and window.Appcues belong to the
 * shared document and would leak into the next test.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { PostmessageService } from '@app/core/embedding/plugin-mode';
import { environment } from '@app/core/platform/environment';
import type { VexaUser } from '@app/core/session/model/user';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { provideTranslateService } from '@ngx-translate/core';
import { AppcuesService } from './appcues.service';

@Component({ selector: 'test-page', template: '' })
class PageComponent {}

const user = {
  username: 'dana',
  created: '2024-03-05T10:00:00Z',
  profile: { id: 7, user_role: 2, user_type: 3, dealer: { name: 'Harbor', country: 1 } },
} as unknown as VexaUser;

const scripts = () => document.querySelectorAll(`script[src="${environment.appcues.script}"]`);

function setUp() {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: PageComponent }]),
      provideTranslateService(),
      { provide: VexaService, useValue: { user } },
      { provide: PostmessageService, useValue: { isPluginApp: () => true } },
    ],
  });
  return { service: TestBed.inject(AppcuesService), router: TestBed.inject(Router) };
}

/** The script itself never runs here: the client appears as if it had. */
function finishLoading() {
  const client = { identify: vi.fn(), reset: vi.fn(), loadLaunchpad: vi.fn() };
  // The client must be on window before the load event, since the service looks for it once
  // loading resolves.
  window.Appcues = client;
  scripts()[0]?.dispatchEvent(new Event('load'));
  return client;
}

describe('AppcuesService', () => {
  it('loads the client once and names the user at each page, until logout', async () => {
    const { service, router } = setUp();
    service.init();
    service.init();
    expect(scripts()).toHaveLength(1);
    const client = finishLoading();
    // Loading resolves asynchronously, so the first identify call has to be waited for.
    await vi.waitFor(() => expect(client.identify).toHaveBeenCalledTimes(1));
    expect(client.identify).toHaveBeenCalledWith(
      7,
      expect.objectContaining({ created_string: '03/05/2024', extension_in_use: true }),
    );

    await router.navigateByUrl('/report/active');
    expect(client.identify).toHaveBeenCalledTimes(2);
    // Switching off resets the client once, and the navigation after it leaves the count at two.
    service.enabled = false;
    expect(client.reset).toHaveBeenCalledTimes(1);
    await router.navigateByUrl('/report/archived');
    expect(client.identify).toHaveBeenCalledTimes(2);

    service.tearDown();
    expect(scripts()).toHaveLength(0);
    expect(window.Appcues).toBeUndefined();
  });

  it('stays away for the rest of the login after an address with "appcues"', async () => {
    const { service, router } = setUp();
    service.init();
    const client = finishLoading();
    await router.navigateByUrl('/report/active?appcues');
    expect(scripts()).toHaveLength(0);
    // Drops the calls made so far, so that the check below sees only the second navigation.
    client.identify.mockClear();
    await router.navigateByUrl('/report/archived');
    expect(client.identify).not.toHaveBeenCalled();

    // A new init, as at the next login, adds the script again.
    service.init();
    expect(scripts()).toHaveLength(1);
    service.tearDown();
  });
});
