import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, Router, UrlTree } from '@angular/router';
import { vehicleBaseOfUrl } from '@app/core/navigation/vehicle-paths';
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
    const base = route.pathFromRoot.slice(0, -1).flatMap(({ url }) => url.map(({ path }) => path));
    const mainPage = [...base, vin ?? ''];
    const isHeld = vin && this.itemService.getInventoryItem()?.vin === vin;
    const isThere = vehicleBaseOfUrl(this.router.url) === mainPage.join('/');
    if (isHeld && this.holdsOwnAppraisal(isThere)) return true;
    return this.router.createUrlTree(['/', ...mainPage]);
  }

  /**
   * The main page loads it. From there a way back would lead nowhere, also when that takes long or has
   * failed. From elsewhere nobody loads it: it may have been left, or be about to give way to another.
   */
  private holdsOwnAppraisal(isThere: boolean): boolean {
    const { appraisal, hasLoaded } = this.appraisalStore.getState();
    const own =
      this.offerService.offer?.appraisal ?? this.itemService.getInventoryItem()?.appraisal_id;
    return appraisal?.id ? sameId(appraisal.id, own) && (isThere || hasLoaded) : isThere;
  }
}
