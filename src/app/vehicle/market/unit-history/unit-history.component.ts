/*
 * Frames the two views of a vehicle's history: a header, a price bar if the user's profile asks
 * for it, and tabs above a router outlet. The tabs hold no content; choosing one navigates to a
 * child route, which fills the outlet. The address then decides which tab is marked, so the
 * marking also follows navigation that did not start at a tab.
 */
import { Component, afterNextRender, inject, viewChild } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ComponentName } from '@app/core/common/component-name';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TabComponent } from '@app/ui/display/tab.component';
import { TabsComponent } from '@app/ui/display/tabs.component';
import { AppraisalSubpageNavComponent } from '@app/vehicle/frame/subpage-nav.component';
import { VehicleHeaderSimpleComponent } from '@app/vehicle/frame/vehicle-header-simple.component';
import { PriceBarComponent } from '@app/vehicle/guidebooks/price-bar/price-bar.component';

/** What the market knows of the open vehicle itself. */
@Component({
  selector: 'unit-history',
  imports: [
    AppraisalSubpageNavComponent,
    PriceBarComponent,
    RouterOutlet,
    TabComponent,
    TabsComponent,
    VehicleHeaderSimpleComponent,
  ],
  template: `
    <appraisal-subpage-nav title="unitHistory" />
    <div class="content">
      <vehicle-header-simple />
      @if (vexaService.user?.profile?.show_pricebar) {
        <price-bar hideTrims [navigation]="false" />
      }
      <tabs rounded data-qa="unit-history-tabs">
        <tab title="transactionHistory" id="transactionHistory" (onSelect)="openListing()" />
        <tab title="valuationHistory" id="valuationHistory" (onSelect)="openChart()" />
      </tabs>
      <router-outlet />
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-height: 100%;
      background: var(--color-white);
      font-size: var(--text-normal);
    }

    .content {
      padding: 0 var(--space-4) var(--space-6);
    }

    vehicle-header-simple {
      padding-inline: 0;
    }

    tabs {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class UnitHistoryComponent extends BasePageComponent {
  protected readonly vexaService = inject(VexaService);
  /**
   * Undefined until the view has been rendered, so the first marking has to wait for that.
   */
  private readonly tabs = viewChild(TabsComponent);

  constructor() {
    super(ComponentName.UnitHistoryComponent);
    // The address may open with either tab, and the browser's Back leads from one to the other.
    afterNextRender(() => this.markOpenTab());
    // Covers each later navigation, while the callback above covers the address the page was
    // opened with.
    this.navigationEndEvents$.subscribe(() => this.markOpenTab());
  }

  /**
   * The numbers follow the order of the tabs in the template: an address with '/chart' gives 1,
   * the valuation history, and any other gives 0. Moving a tab means changing them here.
   */
  private markOpenTab(): void {
    this.tabs()?.selectTabIndex(this.router.url.includes('/chart') ? 1 : 0);
  }

  /**
   * Passes on the query parameter for the way back, as openChart does, so that switching tabs does
   * not lose it.
   */
  protected openListing(): void {
    void this.navService.goToUnitHistoryListing(this.navService.preservedBackUrlQueryParam());
  }

  protected openChart(): void {
    void this.navService.goToUnitHistoryChart(this.navService.preservedBackUrlQueryParam());
  }
}
