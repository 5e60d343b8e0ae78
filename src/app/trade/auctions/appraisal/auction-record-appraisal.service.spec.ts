/*
 * Checks how auction vehicles are opened as appraisals when something else happens in the middle:
 * another appraisal is opened, the vehicle is left, or the user logs out. The stubs cause these
 * interruptions from within the very call that the service is waiting for, so the order of events
 * is fixed and needs no timers. Work that has been overtaken is expected to reject with
 * LOAD_SUPERSEDED, which the tests tell apart from a real failure. The last test covers matching a
 * colour by name.
 */
import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { UserScope } from '@app/core/state/user-scope';
import { settled } from '@app/core/testing/settled';
import { AppraisalCreateService } from '@app/vehicle/record/opening/appraisal-create.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore, LOAD_SUPERSEDED } from '@app/vehicle/record/store/appraisal.store';
import {
  appraisalOf,
  setUpAppraisal,
  vehicleOf,
} from '@app/vehicle/record/testing/appraisal-test-bed';
import { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { Auction_Status } from '@app/vehicle/record/model/codes';
import type { VehicleValuation } from '@app/vehicle/record/model/vehicle';
import { AuctionsApiService } from '../api/auctions-api.service';
import { AuctionRecordAppraisalService } from './auction-record-appraisal.service';

describe('AuctionRecordAppraisalService', () => {
  it('leaves alone what was opened while the new appraisal was being saved', async () => {
    const created = appraisalOf(7);
    const generateNewAppraisal = () => {
      // Opens appraisal 5 while 7 is still being saved. The store is declared further down, which
      // works because this runs only once the service calls it.
      store.setAppraisal(appraisalOf(5));
      return Promise.resolve({ saveResponse: { status: 0 }, appraisal: created });
    };
    // Has to come before the first inject, as the test bed takes no more providers after that.
    setUpAppraisal([{ provide: AppraisalCreateService, useValue: { generateNewAppraisal } }]);
    const store = TestBed.inject(AppraisalStore);
    vi.spyOn(TestBed.inject(AppraisalDataService), 'newVinAppraisalSetup').mockResolvedValue(
      vehicleOf(700),
    );
    const record = { id: 1, ph_guid: '700', vin: created.vin };
    const service = TestBed.inject(AuctionRecordAppraisalService);
    const told = vi.fn();
    service.appraisalCreated$.subscribe(told);
    expect(await service.generateAppraisalFromAuctionRecord(record)).toBe(7);
    // The new id is returned and announced to listeners, yet the store keeps the appraisal that
    // was opened last.
    expect(store.getAppraisal().id).toBe(5);
    expect(told).toHaveBeenCalledWith({ ...record, appraisal: expect.objectContaining({ id: 7 }) });
  });

  it('makes none for a vehicle that was left while its mileage was looked up', async () => {
    const generateNewAppraisal = vi.fn();
    const lookupOdometerAdjustment = async () => {
      // The load is started but not awaited: its start alone must be enough to overtake the
      // creation.
      void TestBed.inject(AppraisalDataService).loadAppraisalAndVehicle(5);
      return {};
    };
    const useValue = { generateNewAppraisal, lookupOdometerAdjustment };
    setUpAppraisal([{ provide: AppraisalCreateService, useValue }]);
    vi.spyOn(TestBed.inject(AppraisalDataService), 'newVinAppraisalSetup').mockResolvedValue(
      vehicleOf(700),
    );
    // The mileage is given so that the adjustment lookup is reached, which is where this test
    // interrupts.
    const record = { id: 1, ph_guid: '700', vin: appraisalOf(7).vin, mileage: 41_000 };
    const service = TestBed.inject(AuctionRecordAppraisalService);
    await expect(service.generateAppraisalFromAuctionRecord(record)).rejects.toBe(LOAD_SUPERSEDED);
    // The check for being overtaken has to come before the save, or an unwanted appraisal would be
    // made.
    expect(generateNewAppraisal).not.toHaveBeenCalled();
  });

  // Each row gives the test's name, whether the user is on the loading page, and how often the
  // vehicle is to be prepared.
  it.each([
    ['prepares an appraisal anew for who has come back from another one to wait for it', true, 2],
    ['leaves the open appraisal alone once the user has gone on to it', false, 0],
  ])('%s', async (_, isOnLoadingPage, times) => {
    setUpAppraisal();
    const prepare = vi.spyOn(TestBed.inject(AppraisalDataService), 'newVinAppraisalSetup');
    // The first attempt is overtaken, the second fails for another reason. On the loading page the
    // first leads to a new attempt and the second ends it, hence 2 calls.
    prepare.mockRejectedValueOnce(LOAD_SUPERSEDED).mockRejectedValueOnce('gone');
    const nav = TestBed.inject(NavService);
    vi.spyOn(nav, 'goToAuctionsLoading').mockResolvedValue(true);
    vi.spyOn(nav, 'goToAuctionNotFound').mockResolvedValue(true);
    const service = TestBed.inject(AuctionRecordAppraisalService);
    // The getter is replaced, so the answer stays the same however often the service asks.
    vi.spyOn(service, 'isOnLoadingPage', 'get').mockReturnValue(isOnLoadingPage);
    const record = AuctionVehicle.fromRaw({ id: 1, ph_guid: '700', vin: '1ZZAB1CD2KA100001' });
    vi.spyOn(TestBed.inject(AuctionsApiService), 'fetchVehicle').mockResolvedValue(record);
    await service.open(record);
    expect(prepare).toHaveBeenCalledTimes(times);
  });

  it('takes it for no failure when a vehicle is left while it is being loaded', async () => {
    setUpAppraisal();
    const { api } = TestBed.inject(AppraisalStore);
    vi.spyOn(api, 'fetchVehicle').mockImplementation(async () => {
      // Resets the data while the vehicle is on its way, so the reply arrives for something that
      // has been left.
      TestBed.inject(AppraisalDataService).reset();
      return vehicleOf(700);
    });
    const service = TestBed.inject(AuctionRecordAppraisalService);
    const creation = service.generateAppraisalFromAuctionRecord({ id: 1, ph_guid: '700' });
    await expect(creation).rejects.toBe(LOAD_SUPERSEDED);
  });

  it('opens a vehicle after a logout while another one was being opened', async () => {
    setUpAppraisal();
    vi.spyOn(TestBed.inject(AppraisalDataService), 'loadAppraisalAndVehicle').mockReturnValue(
      new Promise(() => undefined),
    );
    const nav = TestBed.inject(NavService);
    vi.spyOn(nav, 'goToAuctionsLoading').mockResolvedValue(true);
    const open = vi.spyOn(nav, 'goToAppraisalDetail').mockResolvedValue(true);
    const service = TestBed.inject(AuctionRecordAppraisalService);
    const press = (id: number, auction_status: Auction_Status) =>
      service.attemptCreateAppraisalFromAuctionRecord({ id, appraisal: { id, auction_status } });
    // Not awaited, since this press can't finish.
    void press(1, Auction_Status.AUCTION);
    await settled();
    // Ends the user's scope as a logout does. An opening still marked as running would otherwise
    // block the next press.
    TestBed.inject(UserScope).end();
    void press(2, Auction_Status.APPRAISAL);
    await settled();
    // The second press reaches the detail page of appraisal 2, although the first is still
    // pending.
    expect(open).toHaveBeenCalledWith(2, expect.anything(), false);
  });

  it('finds the colour of a vehicle also where there is but one blue', () => {
    setUpAppraisal();
    const service = TestBed.inject(AuctionRecordAppraisalService);
    const pick = (...names: string[]) => {
      const colors = names.map((color, id) => ({ id, color, hexcode: null, adj: 0 }));
      // Only the colours matter here, hence the cast for the otherwise incomplete condition data.
      const vehicle = { ...vehicleOf(700), conditionadj: { colors } };
      return service.getColorObject('Blue', vehicle as unknown as VehicleValuation)?.color;
    };
    // With two blues the expected match is 'Dark Blue', not the exact name; a lone 'Blue' must
    // still be found.
    expect(pick('Blue', 'Dark Blue')).toBe('Dark Blue');
    expect(pick('Red', 'Blue')).toBe('Blue');
  });
});
