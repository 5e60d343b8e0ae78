/*
 * Combines tabs for the kind of inventory, a bar chart, a count and a list of similar vehicles.
 * Choosing a tab only writes to the shared performance state; the list's data service watches that
 * state, searches, and stores the reply there for the chart. The response of the same search comes
 * back through searchResponse$ and gives the count. The parts therefore meet in the two services
 * and pass each other no inputs.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TabComponent } from '@app/ui/display/tab.component';
import { TabsComponent } from '@app/ui/display/tabs.component';
import { InventoryTypes } from '@app/vehicle/record/model/codes';
import { InventoryPerformanceStateService } from '@app/vehicle/record/sections/inventory-performance-state.service';
import { WidgetComponent } from '../sidebar/widget.component';
import { InventoryPerformanceBarchartComponent } from './inventory-performance-barchart.component';
import { InventoryPerformanceWidgetListDataService } from './inventory-performance-widget-list-data.service';
import { InventoryPerformanceWidgetListComponent } from './inventory-performance-widget-list.component';

/** How vehicles like this one do at the dealership itself. */
@Component({
  selector: 'appraisal-widget-inventory-performance',
  imports: [
    InventoryPerformanceBarchartComponent,
    InventoryPerformanceWidgetListComponent,
    TabComponent,
    TabsComponent,
    TranslatePipe,
    WidgetComponent,
  ],
  template: `
    <widget title="inventoryPerformance" [allowOpen]="false">
      <tabs rounded [selectedIndex]="state().inventory_type" [readOnly]="state().isLoading">
        <tab title="current" (onSelect)="choose(InventoryTypes.CURRENT)" />
        <tab title="sold" (onSelect)="choose(InventoryTypes.SOLD)" />
      </tabs>
      <inventory-performance-barchart />
      @if (count(); as found) {
        <p [class.none]="!found.vehicles">
          {{ found.vehicles }} {{ 'similarVehiclesFoundInventory' | translate }}
        </p>
      }
      <inventory-performance-widget-list [hidden]="count()?.vehicles === 0" />
    </widget>
  `,
  styles: `
    tabs {
      display: flex;
      justify-content: flex-end;
      margin-bottom: var(--space-2);
    }

    p {
      padding: var(--space-2) 0;
      border-bottom: 1px solid var(--color-iron);
    }

    .none {
      border-bottom: 0;
      text-align: center;
    }

    [hidden] {
      display: none;
    }
  `,
})
export class AppraisalWidgetInventoryPerformanceComponent {
  /**
   * Templates reach only members of the class, so the enum needs a field for the tab handlers to
   * name its values.
   */
  protected readonly InventoryTypes = InventoryTypes;
  private readonly performance = inject(InventoryPerformanceStateService);

  /**
   * The template takes the selected tab from here, not from the click, and keeps the tabs
   * read-only while isLoading holds, so that a second choice does not overtake a running search.
   */
  protected readonly state = this.performance.selectSignal((state) => state);
  /**
   * Undefined until the first response is emitted, since toSignal gets no initial value.
   */
  private readonly response = toSignal(
    inject(InventoryPerformanceWidgetListDataService).searchResponse$,
  );
  /** Null while nobody knows it. */
  protected readonly count = computed(() => {
    // A response that carries an httpCode does not count as an answer and yields null. An answer
    // without records yields { vehicles: 0 }, which is still an object: the template then prints
    // the line with 0, centred and without its border, and hides the list. With null the line is
    // left out, but the list stays visible, because undefined is not 0.
    const response = this.response();
    return response && response.httpCode === undefined
      ? { vehicles: response.records.length }
      : null;
  });

  /**
   * No search is started here. The data service reacts to the state once it reads isLoading.
   */
  protected choose(type: InventoryTypes): void {
    this.performance.setInventoryType(type);
  }
}
