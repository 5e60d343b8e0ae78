/*
 * Picks the page to return to, and the first rule that applies wins. A back URL in the query comes
 * first; after that, those who aren't buyers go to their last list or the default one, and buyers
 * to the appraisal's detail page or a marketplace list.
 */
import { Injectable, inject } from '@angular/core';
import { MarketplaceListType } from '@app/core/common/list-ids';
import { NavRouteParam, NavService } from '@app/core/navigation/nav.service';
import { MarketplaceContext } from '@app/vehicle/record/store/marketplace-context';

/** Where closing an appraisal leads. */
@Injectable({ providedIn: 'root' })
export class AppraisalNavService {
  private readonly navService = inject(NavService);
  private readonly marketplace = inject(MarketplaceContext);

  navigateBack(): Promise<boolean> {
    if (this.navService.hasBackUrlInQueryParams()) {
      return this.navService.navigateToBackUrlInQueryParams();
    }
    const { isBuyerContext, previousListType } = this.marketplace.getState();
    if (!isBuyerContext) {
      return this.navService.navigateByUrl(
        this.navService.getListUrl() ?? this.navService.DEFAULT_LIST_URL,
      );
    }
    // Only the presence of the parameter counts, not its value. Without a previous list, the
    // active one opens.
    return this.navService.hasQueryParam('fromAppraisalDetail')
      ? this.goToAppraisalDetail()
      : this.navService.goToMarketplaceList(previousListType ?? MarketplaceListType.ACTIVE);
  }

  goToAppraisalDetail(): Promise<boolean> {
    // The id comes from the current route, so this works only on a page whose route carries one.
    return this.navService.goToAppraisalDetail(this.navService.routeParams[NavRouteParam.id] ?? '');
  }
}
