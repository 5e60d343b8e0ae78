/*
 * Draws the bar at the top of a vehicle's page, with the way back on the left, a title in the
 * middle and the tools on the right. The workflow's mode decides the title: the main view names
 * the inventory and the item's id, the others the marketplace, a selling or buying tag and the
 * offer's id. Mode and offer are signals and keep the title current, while the item's id and the
 * sold mark are read once.
 */
import { Component, inject } from '@angular/core';
import { ToolsComponent } from '@app/appraisal/page/tools/tools.component';
import { NavService } from '@app/core/navigation/nav.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { injectHasAppraisal } from '../ma/inject-has-appraisal';
import { injectMaOffer } from '../ma/inject-ma-offer';
import { InventoryWayBackService } from '../workflow/inventory-way-back.service';
import { InventoryWorkflowStateService } from '../workflow/inventory-workflow-state.service';

/** The bar above a vehicle: the way back, what it is, and what can be done with it. */
@Component({
  selector: 'inventory-nav',
  imports: [BrontIconComponent, ToolsComponent, LabelPipe, TranslatePipe],
  template: `
    <bront-icon
      name="chevron_left"
      label="inventoryItem.backToList"
      isClickable
      [fontSizePx]="28"
      (onClick)="wayBack.goToList()"
    />
    <h1>
      @if (isMain()) {
        <bront-icon name="directions_car" [fontSizePx]="16" />
        <span>{{ 'inventory' | translate }}</span>
        @if (isSold) {
          <span class="tag sold">{{ 'sold' | translate }}</span>
        }
      } @else {
        <span>{{ 'marketplaceAutomation.sidebarTitle' | translate }}</span>
        @if (isSelling()) {
          <span class="tag selling">
            <bront-icon name="local_offer" [fontSizePx]="12" />{{ 'selling' | translate }}
          </span>
        } @else {
          <span class="tag buying">
            <bront-icon name="shopping_cart" [fontSizePx]="12" />{{ 'buying' | translate }}
          </span>
        }
      }
      <span class="slash">/</span>
      <span class="id">{{ 'id' | label }} {{ isMain() ? itemId : offer()?.id }}</span>
    </h1>
    @if (hasAppraisal()) {
      <tools [isMarketplaceBuyerContext]="false" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      gap: var(--space-2);
      align-items: center;
      min-height: 48px;
      padding: 0 var(--space-4);
    }

    h1 {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-2);
      align-items: center;
      justify-content: center;
      font: var(--text-large) / 20px var(--font-medium);
    }

    .slash {
      color: var(--color-gray-chateau);
    }

    .id {
      color: var(--color-dark-grey);
      font: var(--text-normal) / 20px var(--font);
    }

    .tag {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      padding: 0 var(--space-2);
      border-radius: 10px;
      color: var(--color-white);
      font-size: var(--text-small);
      line-height: 20px;
    }

    .selling {
      background: var(--color-green);
    }

    .sold {
      background: var(--color-dark-grey);
    }

    .buying {
      background: var(--color-royal-blue);
    }

    tools {
      justify-self: end;
    }

    @media (max-width: 767px) {
      :host {
        padding: 0 var(--space-2);
      }
    }
  `,
})
export class InventoryNavComponent {
  /**
   * Leaving is left to this service; the bar only reports the click on the arrow.
   */
  protected readonly wayBack = inject(InventoryWayBackService);
  /**
   * Gives the id in the title outside the main view. While there is no offer, the place of the
   * number stays blank.
   */
  protected readonly offer = injectMaOffer();
  /**
   * Read when the bar is created and not followed afterwards, so another item needs a new bar. It
   * is undefined if no item is there by then.
   */
  protected readonly itemId = inject(InventoryItemService).getInventoryItem()?.id;
  /**
   * Counts only in the main view, where it adds the sold tag.
   */
  protected readonly isSold = inject(NavService).isSoldVehicle;
  /**
   * The tools belong to an appraisal and are left out for a vehicle without one.
   */
  protected readonly hasAppraisal = injectHasAppraisal();

  /**
   * Asked before isSelling, which matters only when this is false.
   */
  protected readonly isMain = inject(InventoryWorkflowStateService).isMain;
  /**
   * Outside the main view, false means the buying tag; there is no third case in the template.
   */
  protected readonly isSelling = inject(InventoryWorkflowStateService).isSelling;
}
