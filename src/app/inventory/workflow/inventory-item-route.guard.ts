import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, Router, UrlTree } from '@angular/router';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { sameId } from '@app/vehicle/record/model/loose';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/**
 * The pages below a vehicle draw from the one that is held, and from its appraisal. Unless both are
 * those of their own address, the vehicle's main page comes first.
 */
@Injectable()
export class InventoryItemRouteGuard implements CanActivate {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly itemService = inject(InventoryItemService);
  private readonly offerService = inject(MaOfferService);
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): boolean | UrlTree {
    // Unit histories have a second VIN in their address, which hides the first one.
    const vin = route.url[0]?.path;
    if (vin && this.itemService.getInventoryItem()?.vin === vin && !this.lacksOwnAppraisal()) {
      return true;
    }
    const base = route.pathFromRoot.slice(0, -1).flatMap(({ url }) => url.map(({ path }) => path));
    return this.router.createUrlTree(['/', ...base, vin ?? '']);
  }

  /** Whoever leaves an appraisal by its arrow leaves none behind: the main page loads the own one. */
  private lacksOwnAppraisal(): boolean {
    const { appraisal, isLoading, hasError } = this.appraisalStore.getState();
    const own =
      this.offerService.offer?.appraisal ?? this.itemService.getInventoryItem()?.appraisal_id;
    if (appraisal?.id) return !sameId(appraisal.id, own);
    // From the main page itself a way back there would lead nowhere.
    return !!own && !isLoading && !hasError;
  }
}
