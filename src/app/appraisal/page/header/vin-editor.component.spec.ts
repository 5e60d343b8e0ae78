/*
 * Drives the VIN editor through its own buttons, with scanner and location replaced by stubs and
 * the HTTP answers given by hand. The tests call scan, which leaves the lookup request open; a
 * test may then change the store, flushes an answer, and lets the pending promises run before it
 * looks at the store or the text. Timers are faked, so the delayed save can be reached without
 * real waiting.
 */
import { TestBed } from '@angular/core/testing';
import { VinScannerService } from '@app/core/platform/vin-scanner.service';
import { TranslationService } from '@app/core/translation/translation.service';
import { LocationService } from '@app/vehicle/record/api/location.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { provideTranslateService } from '@ngx-translate/core';
import { VinEditorComponent } from './vin-editor.component';

/**
 * The ninth character, 3, is the check digit and fits the other sixteen.
 */
const VIN = '1HGCM82633A004352';

describe('vin-editor', () => {
  let test: ReturnType<typeof setUpAppraisal>;
  let store: AppraisalStore;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const scanner = { available: true, onReady: async () => undefined, scan: async () => '' };
    const place = { latitude: 40, longitude: -83 };
    test = setUpAppraisal([
      TranslationService,
      provideTranslateService(),
      { provide: VinScannerService, useValue: scanner },
      { provide: LocationService, useValue: { getMyCoordinates: async () => place } },
    ]);
    store = TestBed.inject(AppraisalStore);
    store.setAppraisal(appraisalOf(1, { vin: null, odometer: 10 }));
  });
  afterEach(() => vi.useRealTimers());

  // Returns before the lookup is answered: the pending GET is handed out, so the test decides when
  // it ends and how.
  async function scan(vin = VIN) {
    vi.spyOn(TestBed.inject(VinScannerService), 'scan').mockResolvedValue(vin);
    const fixture = TestBed.createComponent(VinEditorComponent);
    const element: HTMLElement = fixture.nativeElement;
    const press = async (label: string) => {
      // Buttons brought in by the previous press must be in the DOM before the search. A label
      // that no button carries makes the press do nothing.
      fixture.detectChanges();
      const buttons = [...element.querySelectorAll('button')];
      buttons.find((button) => button.textContent?.includes(label))?.click();
      await pass();
    };
    await press('enterVin');
    await press('scanVin');
    return { element, fixture, lookUp: test.take('GET', `vehicleByVIN/${vin}`) };
  }

  it('takes the VIN of the appraised trim and keeps what was edited meanwhile', async () => {
    const { lookUp } = await scan();
    // This edit falls between request and answer. The 20 expected below shows that the VIN is
    // merged into the current appraisal and not into a copy read before the lookup.
    store.setPartialAppraisal({ odometer: 20 });
    lookUp.flush([{ gid: '100', style: 'LX' }]);
    await pass();
    const location = { lat: 40, lon: -83, fromScanner: 1 };
    const expected = { vin: VIN, pricingType: 'gp', odometer: 20, location };
    expect(store.getAppraisal()).toMatchObject(expected);
    await pass(500);
    expect(test.take('PUT', 'quorprice/appraisal/1').request.body).toMatchObject(expected);
  });

  // Both cases answer with gid 7, which is not the appraised trim. The texts differ because the
  // second VIN has a 4 as ninth character, which is not its right check digit.
  it.each([
    [VIN, 'vinMismatch'],
    ['1HGCM82643A004352', 'invalidCheckDigit'],
  ])('refuses the VIN of another trim: %s, %s', async (vin, text) => {
    const { element, fixture, lookUp } = await scan(vin);
    lookUp.flush([{ gid: 7, style: 'EX' }]);
    await pass();
    fixture.detectChanges();
    expect(element.textContent).toContain(text);
    expect(store.getAppraisal().vin).toBeNull();
  });

  // A 503 says nothing about the VIN, while a 404 is an answer about it, so the user reads
  // different texts.
  it.each([
    [503, 'vinNotLookedUp'],
    [404, 'vinUnknown'],
  ])('says of a VIN that gets the answer %s: %s', async (status, text) => {
    const { element, fixture, lookUp } = await scan();
    lookUp.flush(null, { status, statusText: 'No' });
    await pass();
    fixture.detectChanges();
    expect(element.querySelector('[role=alert]')?.textContent).toBe(text);
  });

  it('changes no other appraisal', async () => {
    const { lookUp } = await scan();
    // Appraisal 2 opens while the request of appraisal 1 is under way, and it has the very gid the
    // answer brings. Comparing trims would let the VIN through; only the check of the appraisal's
    // id keeps it out.
    store.setAppraisal(appraisalOf(2, { vin: null, gid: 100 }));
    lookUp.flush([{ gid: 100, style: 'LX' }]);
    await pass();
    expect(store.getAppraisal()).toMatchObject({ id: 2, vin: null });
  });
});
