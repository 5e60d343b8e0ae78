/*
 * Shows the tag selects with real records: the sample appraisal and the first inventory item.
 * Loading starts in the constructor and runs in order, login and appraisal first and then
 * inventory. The template follows the resulting signals, so each group appears once its record is
 * there, and a message takes the place of the appraisal until then.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { compact } from '@app/core/utils/lists';
import { AppraisalTagsSelectComponent } from '@app/vehicle/tags/appraisal-tags-select.component';
import { InventoryTagsSelectComponent } from '@app/vehicle/tags/inventory-tags-select.component';
import { OpenInventoryItem } from '@app/vehicle/tags/open-inventory-item';
import { RecordTagsDisplaysComponent } from '@app/vehicle/tags/record-tags-displays.component';
import { TagsMultiselectCheckboxesComponent } from '@app/vehicle/tags/tags-multiselect-checkboxes.component';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { FirstInventoryItem } from './first-inventory-item';
import { SampleAppraisal } from './sample-appraisal';

/**
 * With useExisting, both tokens give the same instance, so the item this page loads is the one
 * that components injecting OpenInventoryItem see. Using useClass would create a second instance
 * that nobody loads. Being provided here, the instance lives and ends with the page, while
 * SampleAppraisal is shared by the whole app.
 */
@Component({
  imports: [
    AppraisalTagsSelectComponent,
    DemoCaseComponent,
    DemoGroupComponent,
    InventoryTagsSelectComponent,
    RecordTagsDisplaysComponent,
    TagsMultiselectCheckboxesComponent,
  ],
  providers: [FirstInventoryItem, { provide: OpenInventoryItem, useExisting: FirstInventoryItem }],
  template: `
    <demo-group name="appraisal-tags-select, record-tags-displays">
      @if (appraisal(); as car) {
        <demo-case width="320px" [of]="car.year + ' ' + car.make + ' ' + car.model">
          <div class="row">
            <appraisal-tags-select />
            <record-tags-displays isPurchased [tagNames]="names()" />
          </div>
        </demo-case>
      } @else {
        <p>{{ message() }}</p>
      }
    </demo-group>
    @if (item(); as car) {
      <demo-group name="inventory-tags-select">
        <demo-case width="320px" [of]="car.year + ' ' + car.make + ' ' + car.model">
          <div class="row">
            <inventory-tags-select />
            <record-tags-displays [tagNames]="car.tags ?? []" />
          </div>
        </demo-case>
      </demo-group>
    }
    @if (appraisal()) {
      <demo-group name="tags-multiselect-checkboxes">
        <demo-case width="220px">
          <tags-multiselect-checkboxes
            [selectedTagNames]="filter()"
            (onChange)="filter.set($event)"
          />
        </demo-case>
      </demo-group>
    }
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }
  `,
})
export default class TagsPageComponent {
  private readonly sample = inject(SampleAppraisal);
  private readonly inventory = inject(FirstInventoryItem);

  protected readonly appraisal = this.sample.appraisal;
  protected readonly message = this.sample.message;
  /**
   * Recomputed when the appraisal changes. With no appraisal, or one without tags, it gives an
   * empty list, so the template needs no null check.
   */
  protected readonly names = computed(() =>
    compact((this.appraisal()?.tags ?? []).map(({ name }) => name)),
  );
  /**
   * Undefined until the first item arrives, which keeps the inventory group hidden. toSignal
   * unsubscribes when the page is destroyed; it needs an injection context, which a field
   * initializer provides.
   */
  protected readonly item = toSignal(this.inventory.inventoryItem$);
  protected readonly filter = signal<string[]>([]);

  /**
   * A constructor cannot await, so loading carries on in the background; void marks the promise as
   * deliberately not awaited.
   */
  constructor() {
    void this.load();
  }

  /**
   * Inventory is requested only after open() answers true, as it does when somebody is logged in,
   * even if the sample appraisal could not be loaded. A failed inventory load is swallowed, so the
   * page just goes without that group.
   */
  private async load(): Promise<void> {
    // Some dealerships have no inventory here.
    if (await this.sample.open()) await this.inventory.load().catch(() => undefined);
  }
}
