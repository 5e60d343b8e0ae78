/*
 * Derives what the page's head shows from the page state, the odometer state and the store's
 * trims, all as signals. On creation it fetches the trims if the store has none and starts to
 * listen for completed trim changes. Choosing a trim goes through the data service and leads to
 * two saves, one at once and one when the change has completed.
 */
import { Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { yearMakeModel } from '@app/appraisal/record/vehicle-readers';
import type { VehicleTrim } from '@app/appraisal/record/vehicle';
import { OdometerStateService } from '@app/appraisal/sections/odometer-state.service';
import { AppraisalDataService } from '@app/appraisal/store/appraisal-data.service';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import { logError } from '@app/session/http/errors';
import { VehicleService } from '@app/session/tolvan/vehicle.service';
import { isCompleteVin } from '@app/shell/platform/vin';
import { numberDisplay } from '@app/shell/utils/numbers';
import { MaskedSelectComponent } from '@app/ui/choices/masked-select.component';
import { flag } from '@app/ui/input-transforms';
import { Observable, map } from 'rxjs';
import { PageSectionsComponent } from '../page-sections.component';
import { AppraisalPageState } from '../page-state';
import { AppraisalThumbnailComponent } from './appraisal-thumbnail.component';
import { AppraisalTrimLockedIconComponent } from './appraisal-trim-locked-icon.component';
import { VinEditorComponent } from './vin-editor.component';

/** Which vehicle is appraised: name, trim, VIN, mileage and picture. */
@Component({
  selector: 'appraisal-header',
  imports: [
    AppraisalThumbnailComponent,
    AppraisalTrimLockedIconComponent,
    MaskedSelectComponent,
    PageSectionsComponent,
    VinEditorComponent,
  ],
  templateUrl: './appraisal-header.component.html',
  styleUrl: './appraisal-header.component.scss',
})
export class AppraisalHeaderComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  private readonly vehicleService = inject(VehicleService);
  protected readonly page = inject(AppraisalPageState);

  private readonly trims = this.appraisalStore.selectSignal(({ trims }) => trims);
  private readonly odometer = inject(OdometerStateService).selectSignal((state) => state);

  protected readonly name = computed(() => yearMakeModel(this.page.vehicle()));
  /**
   * Trims that haven't been fetched yet give an empty list, which also keeps mayChooseTrim false.
   */
  protected readonly trimsLabelsValues = computed(() =>
    (this.trims() ?? []).map(({ gid, style }) => ({ label: style, value: gid })),
  );
  /** An inventory vehicle holds the trim. */
  protected readonly hasLinkedInventoryItem = computed(
    () => !!this.page.appraisal()?.inventory_item_id,
  );
  /**
   * A single trim leaves nothing to choose: one entry fails the test, two pass it, unless the
   * header is read-only or an inventory item is linked.
   */
  protected readonly mayChooseTrim = computed(
    () => !this.readOnly() && !this.hasLinkedInventoryItem() && this.trimsLabelsValues().length > 1,
  );
  /**
   * The build's trim wins over the style; an empty build_trim falls through to the style as well,
   * because of the || operator.
   */
  protected readonly trimName = computed(() => {
    const vehicle = this.page.vehicle();
    return vehicle?.build_trim || vehicle?.style;
  });
  protected readonly mileage = computed(() => {
    const { value, abbreviatedUnits } = this.odometer();
    return `${numberDisplay(value)} ${abbreviatedUnits}`;
  });
  /**
   * Within a buyer context the picture shows only in consumer mode; outside it the mode doesn't
   * matter.
   */
  protected readonly hasThumbnail = computed(
    () => !this.page.isBuyerContext() || this.page.mode().isConsumerMode,
  );

  constructor() {
    // An empty list is truthy, so a stored answer without trims isn't asked for again when the
    // header is created anew.
    if (!this.appraisalStore.getState().trims) this.fetchTrims();
    // The prices of the new trim belong to the record too.
    this.dataService.trimChangeComplete
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.appraisalStore.saveAppraisalDebounced());
  }

  protected trimChange(gid: string): void {
    // Not awaited: the save below records the choice at once, and the subscription in the
    // constructor saves again after trimChangeComplete.
    void this.dataService.setNewTrimByGid(gid);
    this.appraisalStore.saveAppraisalDebounced();
  }

  protected logState(): void {
    this.appraisalStore.logState('AppraisalState');
  }

  /**
   * Asks by VIN if there is a complete one and by gid otherwise. Errors are only logged, so the
   * trims in the store stay as they were.
   */
  private fetchTrims(): void {
    const { id, vin, gid } = this.appraisalStore.getAppraisal();
    const trims$ =
      vin && isCompleteVin(vin)
        ? this.vehicleService.getVehiclesByVin(vin)
        : this.trimsByGid(gid ?? '');
    // The id was read before the request, so the reply is tied to the appraisal it was asked for
    // and not to whichever is open when it arrives.
    trims$.pipe(this.appraisalStore.whileOpen(id)).subscribe({
      next: (trims) => this.appraisalStore.setTrims(trims),
      error: logError,
    });
  }

  /**
   * Anything but an array becomes an empty list, since trimsLabelsValues maps over what the store
   * holds.
   */
  private trimsByGid(gid: number | string): Observable<VehicleTrim[]> {
    return this.appraisalStore.api
      .getVehicleTrimsFromGid(gid)
      .pipe(map((reply) => (Array.isArray(reply) ? reply : [])));
  }
}
