/*
 * Tests several services of the application's state, mostly for what they must not do: report a
 * short loss, emit an unchanged value, repeat a running request or forget the first address. Time,
 * the network state, the API and the address are replaced or set by each test as it needs them.
 */
import { TestBed } from '@angular/core/testing';
import { TimezoneService } from '@app/core/session/vexa/timezone.service';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { ConnectionStore } from './connection-store';
import { QueryParamModeFlags } from './query-param-mode-flags';
import { ValuationStateService } from './valuation-state.service';

describe('ConnectionStore', () => {
  afterEach(() => vi.useRealTimers());

  it('ignores losses shorter than 300 ms', () => {
    vi.useFakeTimers();
    const isOnline = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
    const store = TestBed.inject(ConnectionStore);
    const seen: (boolean | null)[] = [];
    store.select$((state) => state.isOnline).subscribe((value) => seen.push(value));
    const change = (value: boolean, time: number) => {
      isOnline.mockReturnValue(value);
      window.dispatchEvent(new Event(value ? 'online' : 'offline'));
      vi.advanceTimersByTime(time);
    };

    store.init();
    // The event at 200 ms restarts the wait, so the reading comes at 500 ms and finds true again:
    // nothing is emitted.
    change(false, 200);
    change(true, 400);
    expect(seen).toEqual([null, true]);
    // One millisecond past the wait, so each of these changes is seen.
    change(false, 301);
    change(true, 301);
    expect(seen).toEqual([null, true, false, true]);
  });
});

describe('ValuationStateService', () => {
  it('hides the header in the gallery only', () => {
    const service = TestBed.inject(ValuationStateService);
    const seen: boolean[] = [];
    service.state$.subscribe((state) => seen.push(state.navElementsVisible));
    for (const address of ['/appraisal/1/gallery', '/appraisal/1/gallery/2', '', '/appraisal/1']) {
      service.evaluateElementVisibility(address);
    }
    // Three values for four addresses: one that leaves the visibility as it was must not emit.
    expect(seen).toEqual([true, false, true]);
  });
});

describe('TimezoneService', () => {
  it('asks once while loading, and again after a failure', async () => {
    const fetchTimezones = vi
      .fn()
      .mockRejectedValueOnce(new Error('offline'))
      .mockResolvedValue(['UTC']);
    TestBed.configureTestingModule({
      providers: [{ provide: VexaApiService, useValue: { fetchTimezones } }],
    });
    const service = TestBed.inject(TimezoneService);

    // The second call starts before the first has its answer. The rejection must not reach the
    // caller, or `Promise.all` would fail the test.
    await Promise.all([service.fetchTimezones(), service.fetchTimezones()]);
    expect(fetchTimezones).toHaveBeenCalledTimes(1);
    expect(service.state).toMatchObject({ isLoading: false, hasLoaded: false });

    // The failure left `hasLoaded` false, so this call asks again; the one after it finds the list
    // loaded.
    await service.fetchTimezones();
    await service.fetchTimezones();
    expect(fetchTimezones).toHaveBeenCalledTimes(2);
    expect(service.state.timezoneChoices).toEqual([{ id: 'UTC', label: 'UTC' }]);
  });
});

describe('QueryParamModeFlags', () => {
  it('keeps the flags of the first address', async () => {
    history.replaceState(null, '', '/?showTools=true&forceDealerMode=1&forceConsumerMode=TRUE');
    // The module reads the first address once, while it loads, so it has to be loaded afresh after
    // the address is set.
    vi.resetModules();
    const first = await import('./query-param-mode-flags');
    history.replaceState(null, '', '/');
    // Other tests in this process load theirs at their own address.
    vi.resetModules();

    // The address is bare by now, so `showTools` can only come from the first one. `1` and `TRUE`
    // count as false, since only the exact `true` sets a flag.
    expect(new first.QueryParamModeFlags().getQueryParams()).toBe(
      '?showTools=true&forceShowModeToggle=false&forceConsumerMode=false&forceDealerMode=false',
    );
    expect(TestBed.inject(QueryParamModeFlags).params.showTools).toBe(false);
  });
});
