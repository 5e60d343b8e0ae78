import { Injectable, inject, signal } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { OpenVehicleService } from '@app/core/navigation/open-vehicle';
import { describeFailure, logError } from '@app/core/session/http/errors';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { InventoryItemApi } from '@app/vehicle/inventory-item/inventory-item.api';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { userInAppraisalDealership } from '@app/vehicle/record/model/rules/kind';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Who may not read the stock, or doesn't find the vehicle there, sells by its appraisal alone. */
const NOT_IN_STOCK: readonly unknown[] = [403, 404];

/** Whether a sale of the open vehicle is pending or done: only its record in stock tells. */
@Injectable({ providedIn: 'root' })
export class PendingSaleService {
  private readonly api = inject(InventoryItemApi);
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly items = inject(InventoryItemService);
  private readonly navService = inject(NavService);
  private readonly openVehicle = inject(OpenVehicleService);
  private readonly vexaService = inject(VexaService);

  /** The vehicle of an appraisal's page for which one was found. */
  private readonly soldVin = signal<string | null>(null);

  isPending(): boolean {
    if (this.openVehicle.isInventoryContext()) {
      return this.navService.isSoldVehicle || !!this.items.getInventoryItem()?.read_only;
    }
    const { vin } = this.appraisalStore.getAppraisal();
    return !!vin && vin === this.soldVin();
  }

  /** An appraisal has been opened. The record of a vehicle in stock is at hand on its own page. */
  async onAppraisalLanding(): Promise<void> {
    if (!this.openVehicle.isInventoryContext()) await this.lookAgain().catch(logError);
  }

  /** Rejects where nobody can tell. Costs no call for an appraisal whose vehicle isn't in stock. */
  async lookAgain(): Promise<void> {
    const vin = this.vinInStock();
    const read_only = !!vin && (await this.isLocked(vin));
    this.soldVin.set(read_only ? vin : null);
    const item = this.items.getInventoryItem();
    if (item && item.vin === vin && !!item.read_only !== read_only) {
      this.items.setPartialInvItem({ read_only });
    }
  }

  private vinInStock(): string | null | undefined {
    if (this.openVehicle.isInventoryContext()) return this.items.getInventoryItem()?.vin;
    const appraisal = this.appraisalStore.getAppraisal();
    const isOwn = userInAppraisalDealership(appraisal, this.vexaService.userDealerName);
    return isOwn && appraisal.inventory_item_id ? appraisal.vin : null;
  }

  private async isLocked(vin: string): Promise<boolean> {
    try {
      return !!(await this.api.getInventoryItem(vin)).read_only;
    } catch (error) {
      if (NOT_IN_STOCK.includes(describeFailure(error).status)) return false;
      throw error;
    }
  }
}
