import { TestBed } from '@angular/core/testing';
import { NavService } from '@app/core/navigation/nav.service';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';
import { AppraisalNavService } from './appraisal-nav.service';

describe('AppraisalNavService', () => {
  // The first row is a buyer's too, which shows that a back URL goes before the buyer's own rules.
  // The last has nothing set and falls through to the default list.
  it.each([
    [{ backUrl: '/inventory-list', isBuyer: true }, 'back'],
    [{ isBuyer: true, fromAppraisalDetail: 'active' }, '/appraisal/5007'],
    [{ isBuyer: true }, '/marketplace/sold'],
    [{ listUrl: '/report/prospects' }, '/report/prospects'],
    [{}, '/report/active'],
  ])('with %j leads to %s', async (from, expected) => {
    // The cast lets rows with different keys be taken apart alike. `isBuyer` is really a boolean,
    // and only its truth is used.
    const { backUrl, isBuyer, fromAppraisalDetail, listUrl } = from as Record<string, string>;
    const navService = {
      DEFAULT_LIST_URL: '/report/active',
      routeParams: { id: '5007' },
      hasBackUrlInQueryParams: () => !!backUrl,
      hasQueryParam: () => !!fromAppraisalDetail,
      getListUrl: () => listUrl ?? null,
      navigateToBackUrlInQueryParams: () => 'back',
      navigateByUrl: (url: string) => url,
      goToAppraisalDetail: (id: string) => `/appraisal/${id}`,
      goToMarketplaceList: (list: string) => `/marketplace/${list}`,
    };
    // The previous list is there in all rows, but only a buyer with neither a back URL nor the
    // detail parameter gets to it.
    const context = { isBuyerContext: !!isBuyer, previousListType: 'sold' };
    TestBed.configureTestingModule({
      providers: [
        { provide: NavService, useValue: navService },
        { provide: MarketplaceContext, useValue: { getState: () => context } },
      ],
    });
    expect(await TestBed.inject(AppraisalNavService).navigateBack()).toBe(expected);
  });
});
