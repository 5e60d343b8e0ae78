import { Component, computed, inject, output, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { MaOfferService } from '@app/trade/automated-offers/ma-offer.service';
import { MaOfferStates } from '@app/trade/automated-offers/model/ma-offer';
import { InventoryItemService } from '@app/vehicle/inventory-item/inventory-item.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { filter, merge, tap } from 'rxjs';
import { MaTabsComponent } from './ma-tabs.component';

export const MaSellingPhotoTabs = { APPRAISAL: 1, INVENTORY: 2 } as const;
export type MaSellingPhotoTabs = (typeof MaSellingPhotoTabs)[keyof typeof MaSellingPhotoTabs];

@Component({
  selector: 'ma-selling-photo-tabs',
  imports: [MaTabsComponent],
  template: `
    @if (loaded() && tabs().length) {
      <ma-tabs [tabs]="tabs()" [selected]="selectedTab()" (tabSelect)="select($event)" />
    }
  `,
})
export class MaSellingPhotoTabsComponent extends BaseComponent {
  readonly tabSelect = output<MaSellingPhotoTabs | null>();

  private readonly itemService = inject(InventoryItemService);
  private readonly offerService = inject(MaOfferService);

  protected readonly loaded = signal(false);
  protected readonly selectedTab = signal<MaSellingPhotoTabs | null>(MaSellingPhotoTabs.APPRAISAL);
  private readonly appraisalTabVisible = signal(false);
  private readonly inventoryTabVisible = signal(false);
  protected readonly tabs = computed(() =>
    [
      {
        id: MaSellingPhotoTabs.APPRAISAL,
        label: 'appraisalPhotos',
        isShown: this.appraisalTabVisible(),
      },
      {
        id: MaSellingPhotoTabs.INVENTORY,
        label: 'inventoryPhotos',
        isShown: this.inventoryTabVisible(),
      },
    ].filter(({ isShown }) => isShown),
  );

  constructor() {
    super();
    const appraisalLoaded$ = inject(AppraisalStore).state$.pipe(
      filter(({ hasLoaded }) => hasLoaded),
      tap(() => this.loaded.set(true)),
    );
    this.takeUntilDestroyed(merge(this.offerService.offer$, appraisalLoaded$)).subscribe(() =>
      this.updateTabVisibility(),
    );
  }

  protected select(tab: MaSellingPhotoTabs): void {
    if (tab === this.selectedTab()) return;
    this.selectedTab.set(tab);
    this.tabSelect.emit(tab);
  }

  private updateTabVisibility(): void {
    const { offer } = this.offerService;
    this.appraisalTabVisible.set(!!offer && offer.state !== MaOfferStates.PENDING);
    this.inventoryTabVisible.set(!!this.itemService.getInventoryItem()?.inventory_images?.length);
    this.selectedTab.set(this.tabs()[0]?.id ?? null);
    this.tabSelect.emit(this.selectedTab());
  }
}
