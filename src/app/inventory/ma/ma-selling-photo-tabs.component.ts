/*
 * Offers a choice between appraisal and inventory photos, listing only the kinds that apply to the
 * vehicle, and reports the selection to its parent. The tabs follow from the offer's state and the
 * item's photos, the first tab becomes the default, and an effect passes on each new selection.
 */
import { Component, computed, effect, inject, linkedSignal, output } from '@angular/core';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { injectMaOffer } from './inject-ma-offer';
import { MaTabsComponent } from './ma-tabs.component';

export const MaSellingPhotoTabs = { APPRAISAL: 1, INVENTORY: 2 } as const;
export type MaSellingPhotoTabs = (typeof MaSellingPhotoTabs)[keyof typeof MaSellingPhotoTabs];

@Component({
  selector: 'ma-selling-photo-tabs',
  imports: [MaTabsComponent],
  template: `
    @if (hasLoaded() && tabs().length) {
      <ma-tabs [tabs]="tabs()" [selected]="selectedTab()" (tabSelect)="selectedTab.set($event)" />
    }
  `,
})
export class MaSellingPhotoTabsComponent {
  readonly tabSelect = output<MaSellingPhotoTabs | null>();

  private readonly offer = injectMaOffer();
  private readonly hasPhotos = inject(InventoryItemService).selectSignal(
    ({ invItem }) => !!invItem?.inventory_images?.length,
  );
  protected readonly hasLoaded = inject(AppraisalStore).selectSignal(({ hasLoaded }) => hasLoaded);

  /**
   * The order matters, because the first entry is the default: with both kinds present the
   * appraisal photos are selected. A pending offer or none at all leaves out the appraisal tab.
   */
  protected readonly tabs = computed(() => {
    const offer = this.offer();
    const isAppraised = !!offer && offer.state !== MaOfferStates.PENDING;
    return [
      ...(isAppraised ? [{ id: MaSellingPhotoTabs.APPRAISAL, label: 'appraisalPhotos' }] : []),
      ...(this.hasPhotos() ? [{ id: MaSellingPhotoTabs.INVENTORY, label: 'inventoryPhotos' }] : []),
    ];
  });
  /**
   * Reduced to the id because tabs() makes a new array on each run. As long as the first id is the
   * same, selectedTab isn't reset.
   */
  private readonly firstTab = computed(() => this.tabs()[0]?.id ?? null);
  /** What the user has chosen stays, whatever becomes of the appraisal. */
  protected readonly selectedTab = linkedSignal<MaSellingPhotoTabs | null>(() => this.firstTab());

  constructor() {
    // Also emits the starting selection, or null without tabs, so the parent learns the default
    // without a click. It doesn't wait for hasLoaded, which only holds back the strip.
    effect(() => this.tabSelect.emit(this.selectedTab()));
  }
}
