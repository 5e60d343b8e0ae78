/*
 * Tests `LocationService` with a stubbed browser. `setUp` takes the answers that the device gives
 * in turn, and real `localStorage` carries the last place and the time of the last reminder
 * between calls.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { LocationService } from './location.service';

type Answer = { latitude: number; longitude: number } | null;

/**
 * Each request uses up one answer. Null or an exhausted list counts as a refusal, so `setUp()`
 * refuses every time.
 */
function setUp(...answers: Answer[]) {
  const getCurrentPosition = vi.fn((accept: PositionCallback, refuse: PositionErrorCallback) => {
    const coords = answers.shift();
    if (coords) accept({ coords } as GeolocationPosition);
    else refuse({ code: 1 } as GeolocationPositionError);
  });
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition } });
  vi.stubGlobal('alert', vi.fn());
  for (const level of ['log', 'info', 'warn'] as const) {
    vi.spyOn(console, level).mockImplementation(() => undefined);
  }
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  return { service: TestBed.inject(LocationService), getCurrentPosition };
}

describe('LocationService', () => {
  beforeEach(() => localStorage.clear());
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('asks until a position is accepted, then never again', async () => {
    const montreal = { latitude: 45.501, longitude: -73.567 };
    // The first answer isn't accepted because its latitude is 0, so the second call asks the
    // device again and the third doesn't.
    const { service, getCurrentPosition } = setUp({ latitude: 0, longitude: 5 }, montreal);

    expect(await service.getMyCoordinates()).toBeUndefined();
    expect(await service.getMyCoordinates()).toEqual(montreal);
    expect(await service.getMyCoordinates()).toEqual(montreal);
    expect(getCurrentPosition).toHaveBeenCalledTimes(2);
    expect(JSON.parse(localStorage.getItem('last_known_location') ?? '')).toMatchObject({
      location: montreal,
    });
    // Places are compared by two decimals: 45.503 and 45.501 both give 45.50, while 45.512 gives
    // 45.51 and counts as a move.
    expect(service.updateLocation({ latitude: 45.503, longitude: -73.568 })).toBe(false);
    expect(service.updateLocation({ latitude: 45.512, longitude: -73.567 })).toBe(true);
  });

  it('reminds once a week that positions are refused', async () => {
    const { service } = setUp();
    expect(await service.getMyCoordinates()).toBeUndefined();
    await service.getMyCoordinates();
    // Two refusals, one alert: the first has stored its time.
    expect(alert).toHaveBeenCalledTimes(1);

    // Exactly a week ago is already due.
    const weekAgo = String(Date.now() - service.reminderDuration);
    localStorage.setItem(LocationService.REMINDER_STORAGE_KEY, weekAgo);
    await service.getMyCoordinates();
    expect(alert).toHaveBeenCalledTimes(2);
  });
});
