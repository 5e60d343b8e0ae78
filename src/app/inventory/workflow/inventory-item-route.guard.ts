import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, Router, UrlTree } from '@angular/router';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';

/** The pages below a vehicle need it loaded: opened directly, its main page comes first. */
@Injectable()
export class InventoryItemRouteGuard implements CanActivate {
  private readonly itemService = inject(InventoryItemService);
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): boolean | UrlTree {
    // Unit histories have a second VIN in their address, which hides the first one.
    const vin = route.url[0]?.path;
    if (vin && this.itemService.getInventoryItem()?.vin === vin) return true;
    return this.router.createUrlTree(['/inventory', vin ?? '']);
  }
}
