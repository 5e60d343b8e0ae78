/*
 * Shows one of two photo strips, chosen by the tabs beneath them. The tabs component decides which
 * kinds exist and which comes first; this one only stores what it emits and switches on it.
 */
import { Component, signal } from '@angular/core';
import { AppraisalPhotosScrollerComponent } from '@app/vehicle/photos/strip/appraisal-photos-scroller.component';
import { InventoryPhotosScrollerComponent } from './inventory-photos-scroller.component';
import { MaSellingPhotoTabs, MaSellingPhotoTabsComponent } from './ma-selling-photo-tabs.component';

/** The photos of a vehicle on sale: those of its appraisal, or those on the lot. */
@Component({
  selector: 'ma-selling-photos',
  imports: [
    AppraisalPhotosScrollerComponent,
    InventoryPhotosScrollerComponent,
    MaSellingPhotoTabsComponent,
  ],
  template: `
    @switch (selectedTab()) {
      @case (Tabs.APPRAISAL) {
        <appraisal-photos-scroller />
      }
      @case (Tabs.INVENTORY) {
        <inventory-photos-scroller />
      }
    }
    <ma-selling-photo-tabs (tabSelect)="selectedTab.set($event)" />
  `,
})
export class MaSellingPhotosComponent {
  /**
   * Templates see only members of the class, so the constant is exposed through one.
   */
  protected readonly Tabs = MaSellingPhotoTabs;
  /**
   * Null until the tabs first emit, and again when there are no tabs; neither strip is created
   * then.
   */
  protected readonly selectedTab = signal<MaSellingPhotoTabs | null>(null);
}
