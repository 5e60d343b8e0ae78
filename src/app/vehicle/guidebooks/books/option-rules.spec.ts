/*
 * Checks how two guidebooks treat options that depend on each other, by running the real services
 * against requests answered by hand. Each test moves fake time forward with pass, takes the
 * request expected next and flushes a reply, so the order of these steps mirrors the order in
 * which the services send requests. The KBB tests share load, which brings the book up to its
 * request for values. The last test follows one J.D. Power valuation from the saved options to the
 * totals.
 */
import { TestBed } from '@angular/core/testing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { appraisalOf, pass, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import type { OptionRecord } from '../model/packaged-valuation';
import type { NadaAccessory } from '../model/replies';
import { KbbService } from './kbb.service';
import { NadaService } from './nada.service';

describe('options of the guidebooks', () => {
  let test: ReturnType<typeof setUpAppraisal>;

  beforeEach(() => {
    // Requests go out only after some time has passed, so the clock is faked and pass moves it on.
    // It has to be made real again after each test.
    vi.useFakeTimers();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    test = setUpAppraisal();
    // The odometer decides which row of the mileage table applies in the last test: 15,000 falls
    // in the row that starts at 10,000.
    TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(1, { odometer: 15_000 }));
    TestBed.inject(AppraisalStore).setTrims([]);
    TestBed.inject(AppraisalReadOnlyService).init();
  });
  afterEach(() => vi.useRealTimers());

  // Answers a GET with status 0, the success status that the services check for.
  const take = (path: string, data: unknown) => test.take('GET', path).flush({ status: 0, data });

  describe('KBB', () => {
    const option = (vehicleOptionId: number, isTypical: boolean) => ({
      vehicleOptionId,
      isTypical,
      optionName: `Option ${vehicleOptionId}`,
      hasRelationships: true,
      isVinDecoded: false,
    });
    // Answers the request for values and returns what was sent, so a test can check which options
    // were valued.
    const value = (reply: object) => {
      const request = test.take('POST', 'idws/vehicle/values');
      request.flush(reply);
      return request.request.body;
    };

    // Option 1 is typical but was saved as switched off, and its record has the id 4. The other
    // options have no saved record.
    const stored = { kbb: [{ VehicleOptionId: 1, IsSelected: false, kbbOptionId: 4 }] };

    // Stops just before the request for values is answered, so each test has to flush that itself
    // through value.
    async function load() {
      const book = TestBed.inject(KbbService);
      book.requestValues();
      await pass(1_100);
      take('guidebookOptions/1', stored);
      const vehicleOptions = [option(1, true), option(2, true), option(3, false), option(4, false)];
      take('idws/vehicle/vin', { vinResults: [{ vehicleId: 9, trimName: 'LX', vehicleOptions }] });
      return book;
    }

    it('asks for no vehicle without a VIN, nor offers to try again', async () => {
      TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(1, { vin: null }));
      const book = TestBed.inject(KbbService);
      book.requestValues();
      await pass(1_100);
      expect(book.packagedValuation.value).toMatchObject({ status: 'ERROR', hasFailed: false });
    });

    it('saves what an option brings and takes away, and values the result', async () => {
      const book = await load();
      const prices = [{ priceTypeDisplay: 'Trade-In Value Very Good', configuredValue: 9_500 }];
      // Options 1 and 2 are typical, but the saved state switches 1 off, which leaves only 2.
      expect(value({ status: 0, data: { prices } }).configuration.vehicleOptionIds).toEqual([2]);
      expect(book.getTotalAdjustment('Trade In', 'Very Good')).toBe(9_500);

      const options = book.packagedValuation.value.vehicleInfo?.availableAndSelectedOptions ?? [];
      // Only lastChange carries the click; the options themselves are passed in their old state.
      const lastChange = { ...(options[0] as OptionRecord), isSelected: true };
      void book.updatePackagedViewOptionsChange({ options, lastChange });
      await pass();
      // The reply adds 1, 3 and 4 and no longer contains 2, so one click changes all four options.
      test.take('POST', 'idws/vehicle/configuration').flush({
        status: 0,
        data: { finalConfiguration: { vehicleOptionIds: [1, 3, 4] } },
      });
      await pass();
      take('guidebookOptions/1', stored);
      await pass();
      // Option 1 already has a saved record and is updated under its id 4. The other three have
      // none and are created with a POST each.
      test.take('PUT', 'guidebookOptions/kbb/4').flush({ status: 0 });
      const saved: unknown[] = [];
      for (let count = 0; count < 3; count++) {
        await pass();
        const request = test.take('POST', 'guidebookOptions/kbb');
        saved.push([request.request.body.VehicleOptionId, request.request.body.IsSelected]);
        request.flush({ status: 0, data: { kbbOptionId: 10 + count } });
      }
      expect(saved).toEqual([
        [2, false],
        [3, true],
        [4, true],
      ]);
      await pass();
      // The new valuation uses the result of the configuration, not just the option that was
      // clicked.
      expect(value({ status: 0, data: {} }).configuration.vehicleOptionIds).toEqual([1, 3, 4]);
    });

    it('saves an option for the appraisal on which it was clicked', async () => {
      const book = await load();
      value({ status: 0, data: {} });
      const options = book.packagedValuation.value.vehicleInfo?.availableAndSelectedOptions ?? [];
      const lastChange = { ...(options[0] as OptionRecord), isSelected: true };
      void book.updatePackagedViewOptionsChange({ options, lastChange });
      await pass();
      // The appraisal changes while the configuration is still under way. The save must
      // nevertheless read and update the options of appraisal 1.
      TestBed.inject(AppraisalStore).setAppraisal(appraisalOf(2));
      const data = { finalConfiguration: { vehicleOptionIds: [1, 2] } };
      test.take('POST', 'idws/vehicle/configuration').flush({ status: 0, data });
      await pass();
      take('guidebookOptions/1', stored);
      await pass();
      expect(test.pending('PUT', 'guidebookOptions/kbb/4')).toHaveLength(1);
    });

    it('keeps the appraisal’s zip code when the book refuses the next one', async () => {
      const book = await load();
      value({ status: 0, data: {} });
      const savedArea = () => TestBed.inject(AppraisalStore).getAppraisal().guidebookChoices?.kbb;
      // Sends a zip code and answers either with the given errors or with success, checking on the
      // way that this code was the one requested.
      const tryZipcode = async (zipcode: string, errors?: object[]) => {
        book.updatePackagedViewAreaChange(zipcode);
        await pass();
        expect(value({ status: errors ? 1 : 0, data: { errors } }).zipCode).toBe(zipcode);
      };
      await tryZipcode('43215');
      await tryZipcode('00000', [{ code: book.INVALID_ZIPCODE, message: 'x' }]);
      // The refused code stays visible in the book, while the appraisal keeps 43215, the last one
      // accepted.
      expect(book.packagedValuation.value.bookInfo?.selectedArea).toBe('00000');
      expect(savedArea()?.area).toEqual(['43215']);
    });

    it('tells which part of the request was at fault', async () => {
      const book = await load();
      const error = (code: string) => ({ code: `VehicleService.${code}`, message: code });
      // Of the two errors only the zip code leads to a flag and a message; the one about the
      // vehicle id appears in neither.
      const errors = [error('InvalidZipCode'), error('vehicleId.required')];
      value({ status: 1, data: { errors } });
      const { status, errors: codes, messages } = book.packagedValuation.value;
      expect([status, codes, messages]).toEqual([
        'ERROR',
        { [book.INVALID_ZIPCODE]: true },
        ['InvalidZipCode'],
      ]);
    });
  });

  it('keeps accessories of J.D. Power apart that exclude each other', async () => {
    const book = TestBed.inject(NadaService);
    book.requestValues();
    await pass(1_100);
    const accessory = (AccCode: string, others: Partial<NadaAccessory> = {}) => ({
      AccCode,
      AccDesc: AccCode,
      TradeIn: 100,
      Loan: 90,
      Retail: 120,
      ...others,
    });
    // Trade-in and auction share the same base amounts, so a difference between their totals can
    // come only from options and mileage.
    const byCondition = { rough: 8_000, avg: 9_000, clean: 10_000 };
    const values = {
      Uid: 5,
      TradeIn: byCondition,
      Auction: byCondition,
      Loan: 7_000,
      Retail: 12_000,
    };
    const MileageTable = [
      { From: 0, Adjustment: 500 },
      { From: 10_000, Adjustment: 300 },
      { From: 20_000, Adjustment: -100 },
    ];
    // Both cloth and sound were saved as selected, but cloth is excluded by leather, which the
    // vehicle comes with.
    take('guidebookOptions/1', {
      nada: ['cloth', 'sound'].map((AccCode) => ({ AccCode, isSelected: true })),
    });
    take('nada/regions', [{ code: '3', name: 'Central', states: ['OH'] }]);
    take('nada/valuations', [
      {
        getVehicleAndValueByUidResult: { ...values, MileageTable },
        getAccessoriesResult: {
          Accessory_Struc: [
            accessory('cloth'),
            accessory('leather', { IsIncluded: true }),
            accessory('sound'),
          ],
        },
        getExclusiveAccessoriesResult: {
          AccessoryMultExcl_Struc: { AccCode: 'cloth', AccMultExclCode: 'leather' },
        },
      },
    ]);
    // The mileage request fails, which must not spoil the valuation: the auction simply gets no
    // adjustment.
    test.take('GET', 'nada/mileage').flush(null, { status: 500, statusText: 'Broken' });

    const { availableAndSelectedOptions: options = [] } =
      book.packagedValuation.value.vehicleInfo ?? {};
    // Leather wins over the saved choice of cloth, while sound is in no exclusive pair and keeps
    // its saved state.
    expect(options.map(({ name, isSelected }) => [name, isSelected])).toEqual([
      ['cloth', false],
      ['leather', true],
      ['sound', true],
    ]);
    expect(options[0]?.isDisabled).toBe(true);
    // What the vehicle comes with is in its base value.
    expect(book.getPrintInfo('TradeIn-Average').selectedOptions).toEqual([
      { name: 'leather', amount: 0 },
      { name: 'sound', amount: 100 },
    ]);
    // Trade-in is 9,000 + 100 for sound + 300 for mileage, and the loan 7,000 + 90 + 300. Leather
    // adds nothing, and the auction stays at its base of 9,000.
    expect([
      book.getTotalAdjustment('Trade In', 'Average'),
      book.getTotalAdjustment('Auction', 'Average'),
      book.getTotalAdjustment('Loan'),
    ]).toEqual([9_400, 9_000, 7_390]);
  });
});
