/*
 * Checks how the read-only flag reacts to store changes, and where the route guard sends a
 * visitor. Each test calls `setUpAppraisal` before it injects anything, since the test module
 * can't be configured once a service has been created from it.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, Router, convertToParamMap } from '@angular/router';
import type { ExtendedListing } from '@app/trade/marketplace/model/extended-listing';
import { appraisalOf, setUpAppraisal } from '../testing/appraisal-test-bed';
import { AppraisalStore } from './appraisal.store';
import { MarketplaceContext } from './marketplace-context';
import { AppraisalReadOnlyService } from './read-only.service';
import { AppraisalRouteGuard } from './route-guard';

describe('AppraisalReadOnlyService', () => {
  it('follows the appraisal and its listing', () => {
    setUpAppraisal();
    const store = TestBed.inject(AppraisalStore);
    const marketplace = TestBed.inject(MarketplaceContext);
    const service = TestBed.inject(AppraisalReadOnlyService);
    const isReadOnly = () => service.getState().isReadOnly;
    expect(isReadOnly()).toBe(true);
    service.init();
    store.setAppraisal(appraisalOf(1));
    expect(isReadOnly()).toBe(false);

    const listing = { isSold: true } as ExtendedListing;
    // The listing is sold already, but it doesn't count until loading ends.
    marketplace.setState({ loadingListing: true, listing });
    expect(isReadOnly()).toBe(false);
    marketplace.setState({ loadingListing: false });
    expect(isReadOnly()).toBe(true);

    // With the sold listing gone, the `true` below has to come from the appraisal itself.
    marketplace.setState({ listing: null });
    store.setPartialAppraisal({ isStartedAppraisal: 0 });
    expect(isReadOnly()).toBe(true);
  });
});

describe('AppraisalRouteGuard', () => {
  const fromList = '/marketplace?fromMarketplaceList=1';

  // The fifth address decodes to a path in the app but lacks the marker text. The sixth has the
  // marker but begins with two slashes. The last breaks off inside an escape, so decoding throws.
  // All three fall back to the appraisal's page.
  it.each([
    { params: { id: '12' }, target: '/appraisal/12' },
    { params: { appraisalId: '12' }, target: '/appraisal/12' },
    { params: {}, target: '/dashboard' },
    { params: { id: '12' }, backUrl: encodeURIComponent(fromList), target: fromList },
    { params: { id: '12' }, backUrl: '%2Freport%2Factive', target: '/appraisal/12' },
    { params: { id: '12' }, backUrl: '//evil.test/fromMarketplaceList', target: '/appraisal/12' },
    { params: { id: '12' }, backUrl: '%E0%A4%A', target: '/appraisal/12' },
  ])('sends $params and $backUrl to $target', ({ params, backUrl, target }) => {
    setUpAppraisal();
    // The guard reads these two maps alone, hence the cast.
    const route = {
      paramMap: convertToParamMap(params),
      queryParamMap: convertToParamMap(backUrl ? { backUrl } : {}),
    } as ActivatedRouteSnapshot;
    const outcome = TestBed.inject(AppraisalRouteGuard).canActivate(route);
    // If the guard let the route through, `true` would be compared with the target and fail.
    expect(outcome === true || TestBed.inject(Router).serializeUrl(outcome)).toBe(target);
  });

  it.each([
    ['the held appraisal', '1', false, true],
    ['another one', '2', false, false],
    ['the held one while another one loads', '1', true, false],
  ])('opens the pages of %s: %s', (_name, id, isLoading, opens) => {
    setUpAppraisal();
    const store = TestBed.inject(AppraisalStore);
    store.setAppraisal(appraisalOf(1));
    // Set after the record, so the guard reads the value of the table row.
    store.setState({ isLoading });
    const route = {
      paramMap: convertToParamMap({ id }),
      queryParamMap: convertToParamMap({}),
    } as ActivatedRouteSnapshot;
    // A `UrlTree` is truthy as well, so only the comparison with `true` tells opening from
    // redirecting.
    expect(TestBed.inject(AppraisalRouteGuard).canActivate(route) === true).toBe(opens);
  });
});
