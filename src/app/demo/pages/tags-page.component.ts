import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { AppraisalTagsSelectComponent } from '@app/forms/tags/appraisal-tags-select.component';
import { InventoryTagsSelectComponent } from '@app/forms/tags/inventory-tags-select.component';
import { OpenInventoryItem } from '@app/forms/tags/open-inventory-item';
import { RecordTagsDisplaysComponent } from '@app/forms/tags/record-tags-displays.component';
import { TagsMultiselectCheckboxesComponent } from '@app/forms/tags/tags-multiselect-checkboxes.component';
import { AuthService } from '@app/session/auth/auth.service';
import { compact } from '@app/shell/utils/lists';
import { firstValueFrom } from 'rxjs';
import { DemoCaseComponent } from '../demo-case.component';
import { DemoGroupComponent } from '../demo-group.component';
import { FirstInventoryItem } from './first-inventory-item';

/** An appraisal of Harbor Point Motors that the local back ends always have. */
const APPRAISAL_ID = 5007;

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
export class TagsPageComponent {
  private readonly auth = inject(AuthService);
  private readonly appraisalData = inject(AppraisalDataService);
  private readonly appraisalStore = inject(AppraisalStore);

  protected readonly appraisal = this.appraisalStore.selectSignal((state) =>
    state.hasLoaded ? state.appraisal : null,
  );
  protected readonly names = computed(() =>
    compact((this.appraisal()?.tags ?? []).map(({ name }) => name)),
  );
  private readonly inventory = inject(FirstInventoryItem);
  protected readonly item = toSignal(this.inventory.inventoryItem$);
  protected readonly filter = signal<string[]>([]);
  protected readonly message = signal('');

  constructor() {
    void this.load();
  }

  private async load(): Promise<void> {
    await this.auth.authenticating();
    if (!this.auth.isAuthenticated()) {
      this.message.set('Log in as manager@quorvane.test to see the tags of an appraisal.');
      return;
    }
    // Some dealerships have no inventory here.
    void this.inventory.load().catch(() => undefined);
    // A blank appraisal is opened at each login.
    await firstValueFrom(this.appraisalData.initializationCompleted$);
    try {
      await this.appraisalStore.loadAppraisalAndVehicle(APPRAISAL_ID);
    } catch {
      this.message.set('This dealership doesn’t have the appraisal.');
    }
  }
}
