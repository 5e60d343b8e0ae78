/*
 * Checks that the page state gives out a marketplace listing only while the appraisal it belongs
 * to is open.
 */
import { TestBed } from '@angular/core/testing';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { appraisalOf, setUpAppraisal } from '@app/vehicle/record/testing/appraisal-test-bed';
import { AppraisalPageState } from './page-state';

it('knows no listing of the vehicle that was open before', () => {
  setUpAppraisal();
  // Only the appraisal's id is filled in, as that is what ties a listing to a vehicle here.
  const listing = { listing: { appraisal: 7 } } as ExtendedListing;
  TestBed.inject(MarketplaceContext).setState({ listing });
  const page = TestBed.inject(AppraisalPageState);
  const open = (id: number) =>
    TestBed.inject(AppraisalStore).setState({ appraisal: appraisalOf(id) });
  open(7);
  expect(page.listing()).toEqual(listing);
  // The listing isn't touched in between: opening 8 alone has to make the one for 7 disappear.
  open(8);
  expect(page.listing()).toBeNull();
});
