import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/platform/environment';
import { LocaleService } from '@app/core/translation/locale.service';
import { firstValueFrom } from 'rxjs';
import { BrontideService } from '../brontide/brontide.service';
import { cacheInterceptor } from '../cache/cache.interceptor';
import { PlatformService } from '../vexa/platform.service';
import { VexaService } from '../vexa/vexa.service';
import { VehicleService } from './vehicle.service';

describe('VehicleService', () => {
  let vehicles: VehicleService;
  let backEnd: HttpTestingController;

  beforeEach(() => {
    const user = { username: 'jo', profile: { tolvan_key: 'k' } };
    const settings = { enable_condition_values: true, enable_original_owner: true };
    const vexa = { user, isAuthenticated: () => true, getUserSettings: () => settings };
    // BrontideService is an empty object, so writing a log entry would throw: the paths asked for
    // in these tests have to be whitelisted.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([cacheInterceptor])),
        provideHttpClientTesting(),
        { provide: VexaService, useValue: vexa },
        { provide: BrontideService, useValue: {} },
        { provide: PlatformService, useValue: { client: 'web' } },
        { provide: LocaleService, useValue: { getLanguageCode: () => 'fr_fr' } },
      ],
    });
    vehicles = TestBed.inject(VehicleService);
    backEnd = TestBed.inject(HttpTestingController);
  });

  // Matches by path, as the query varies. The closing "?" keeps vehicle/12 from matching
  // vehicle/12/VIN1.
  const expectRequest = (path: string) =>
    backEnd.expectOne(({ url }) => url.startsWith(`${environment.tolvan.baseApiUrl}/${path}?`));

  it('reads a vehicle without the API key and gives it in normal form', async () => {
    // firstValueFrom subscribes at once, so the request is already waiting when expectRequest
    // looks for it.
    const vehicle = firstValueFrom(vehicles.getVehicle(12, 'VIN1', null, { vhr_damage: 900 }));
    const sent = expectRequest('vehicle/12/VIN1');
    const query = Object.fromEntries(new URL(sent.request.urlWithParams).searchParams);
    expect(query).toMatchObject({ vin: 'VIN1', lang: 'fr_fr', vhr_damage: '900', apiKey: '' });
    // The appraisal id was null, and such a parameter is left out.
    expect(query).not.toHaveProperty('apprid');
    sent.flush({ guid: 12, grade_adjustments: { '1.90': -500 } });
    // The recall list and the key "1.00" come from the normalizing step, not from the flushed
    // answer.
    expect(await vehicle).toMatchObject({ recall: [], grade_adjustments: { '1.00': -500 } });
  });

  it('asks anew for each odometer adjustment', () => {
    for (const adjustment of [-100, -200]) {
      let reply: unknown;
      vehicles.getOdometerAdjustment(12, 40_000, 3).subscribe((value) => (reply = value));
      // Both rounds ask for the same path, so a reply kept from the first would leave no second
      // request to find.
      expectRequest('vehicle/12/mileage/40000').flush({ adjustment });
      expect(reply).toEqual({ adjustment });
    }
  });
});
