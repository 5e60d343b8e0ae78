/*
 * Tests how photos from inventory, auction and market are merged, and that one vehicle's photos
 * don't appear for another. The inventory goes through the fake back end and answers when a test
 * flushes it, while auction and market are stubs that answer at once. That lets each test look at
 * the list before and after the inventory arrives.
 */
import { TestBed } from '@angular/core/testing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { BehaviorSubject, of } from 'rxjs';
import { AdditionalImagesStateService } from './additional-images-state.service';
import { AUCTION_VEHICLE_PHOTOS, MARKET_PHOTOS } from './outside-photos';

/**
 * They differ in the last digit, which the market stub puts in its link, so 'market 1' and 'market
 * 2' tell whose photos are shown.
 */
const [VIN, OTHER_VIN] = ['1HGCM82633A004351', '1HGCM82633A004352'];

describe('AdditionalImagesStateService', () => {
  // `auctionVin` sets the vehicle of the auction photos; the open appraisal has VIN in every test.
  function setUp(auctionVin = VIN) {
    const auction = { record: { vin: auctionVin }, imageUrls: ['auction'] };
    const backEnd = setUpAppraisal([
      { provide: AUCTION_VEHICLE_PHOTOS, useValue: new BehaviorSubject(auction) },
      {
        provide: MARKET_PHOTOS,
        useValue: (vin: string) => of({ media: { photo_links: [`market ${vin.at(-1)}`] } }),
      },
    ]);
    // The appraisal has to be in place before photos arrive, because its VIN decides whether the
    // auction's are included.
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(1, { vin: VIN }) });
    const service = TestBed.inject(AdditionalImagesStateService);
    service.init();
    const shown = () => service.state.allAdditionalPhotos.map((photo) => photo.org_img);
    return { ...backEnd, service, shown };
  }

  it('lists inventory, auction and market once the first and last have answered', () => {
    const { service, shown, take } = setUp();
    // Too short to be a VIN, so it must not cause a request.
    service.fetchImagesIfValidVin('1HG');
    service.fetchImagesIfValidVin(VIN);
    // The market has answered by now, but nothing shows until the inventory has too.
    expect(shown()).toEqual([]);
    take('GET', `items/${VIN}/images`).flush([{ org_img: 'a' }, { org_img: 'b' }]);
    expect(shown()).toEqual(['a', 'b', 'auction', 'market 1']);
    expect(service.state.allAdditionalPhotos.map(({ imageType }) => imageType)).toEqual([
      'inventory',
      'inventory',
      'auction',
      'retail',
    ]);
  });

  // The auction belongs to OTHER_VIN and the appraisal to VIN, so 'auction' never appears here,
  // even after OTHER_VIN is fetched.
  it('never shows the images of another vehicle', () => {
    const { service, shown, take } = setUp(OTHER_VIN);
    service.fetchImagesIfValidVin(VIN);
    const late = take('GET', `items/${VIN}/images`);
    service.fetchImagesIfValidVin(OTHER_VIN);
    // The earlier request may be cancelled or merely ignored; the test accepts both, as long as
    // 'late' stays hidden.
    if (!late.cancelled) late.flush([{ org_img: 'late' }]);
    expect(shown()).toEqual([]);
    take('GET', `items/${OTHER_VIN}/images`).flush([{ org_img: 'own' }]);
    expect(shown()).toEqual(['own', 'market 2']);
    // Asking again clears the list at once, before any new answer.
    service.fetchImagesIfValidVin(VIN);
    expect(shown()).toEqual([]);
  });

  // A server error must not hold back the photos from the other two sources.
  it('takes a failed inventory for an empty one', () => {
    const { service, shown, take } = setUp();
    service.fetchImagesIfValidVin(VIN);
    take('GET', `items/${VIN}/images`).flush(null, { status: 500, statusText: 'Down' });
    expect(shown()).toEqual(['auction', 'market 1']);
  });
});
