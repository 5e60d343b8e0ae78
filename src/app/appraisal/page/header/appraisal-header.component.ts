/*
 * Gathers what the header shows from the page state, the store and the odometer's state, and lets
 * the user change the trim. A chosen trim is held in `pickedTrim` while the data service works on
 * it, so the list shows the choice at once although the appraisal still has the old one. When that
 * is done the pick is dropped, and the appraisal's own `gid` counts again.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { joinNonEmpty } from '@app/core/utils/texts';
import { AfterPictureDirective } from '@app/ui/after-picture.directive';
import { MaskedSelectComponent } from '@app/ui/choices/masked-select.component';
import { PhoneDisplayPipe } from '@app/ui/display/phone-display.pipe';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { flag } from '@app/ui/input-transforms';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { PageSectionsComponent } from '@app/vehicle/frame/page-sections.component';
import { AppraisalPageState } from '@app/vehicle/frame/page-state';
import { yearMakeModel } from '@app/vehicle/record/model/vehicle-readers';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalDataService } from '@app/vehicle/record/opening/appraisal-data.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { VehicleTrimsService } from '@app/vehicle/record/store/vehicle-trims.service';
import { AppraisalThumbnailComponent } from './appraisal-thumbnail.component';
import { AppraisalTrimLockedIconComponent } from './appraisal-trim-locked-icon.component';
import { VinEditorComponent } from './vin-editor.component';

/** Which vehicle is appraised: name, trim, VIN, mileage and picture. */
@Component({
  selector: 'appraisal-header',
  imports: [
    AfterPictureDirective,
    AppraisalThumbnailComponent,
    AppraisalTrimLockedIconComponent,
    MaskedSelectComponent,
    MissingAmountComponent,
    PageSectionsComponent,
    PhoneDisplayPipe,
    SimpleSpinnerComponent,
    TranslatePipe,
    VinEditorComponent,
  ],
  templateUrl: './appraisal-header.component.html',
  styleUrl: './appraisal-header.component.scss',
})
export class AppraisalHeaderComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly dataService = inject(AppraisalDataService);
  protected readonly page = inject(AppraisalPageState);

  private readonly trims = this.appraisalStore.selectSignal(({ trims }) => trims);
  protected readonly isNotSavedYet = this.appraisalStore.selectSignal(
    (state) => state.isNotSavedYet,
  );
  protected readonly mileage = inject(OdometerStateService).selectSignal(
    ({ commaSeparatedLowercaseUnitsDisplay }) => commaSeparatedLowercaseUnitsDisplay,
  );

  protected readonly name = computed(() => yearMakeModel(this.page.vehicle()));
  /**
   * The trim's `gid` is the value and its `style` the text. Before the trims have come the list is
   * empty, which also keeps `mayChooseTrim` false.
   */
  protected readonly trimsLabelsValues = computed(() =>
    (this.trims() ?? []).map(({ gid, style }) => ({ label: style, value: gid })),
  );
  /** An inventory vehicle holds the trim. */
  protected readonly hasLinkedInventoryItem = computed(
    () => !!this.page.appraisal()?.inventory_item_id,
  );
  /**
   * A list of one leaves nothing to choose, so it takes at least two trims, a page that may be
   * edited and no linked inventory vehicle.
   */
  protected readonly mayChooseTrim = computed(
    () => !this.readOnly() && !this.hasLinkedInventoryItem() && this.trimsLabelsValues().length > 1,
  );
  /** Picked, but its vehicle hasn't come yet. If it doesn't, the list goes back to the held trim. */
  protected readonly pickedTrim = signal<string | null>(null);
  /**
   * The pick goes before the appraisal's trim. With G1 held and G2 just picked it gives G2; once
   * the pick is null again it gives whatever the appraisal holds by then.
   */
  protected readonly selectedTrim = computed(
    () => this.pickedTrim() ?? this.page.appraisal()?.gid ?? null,
  );
  protected readonly trimName = computed(() => {
    const vehicle = this.page.vehicle();
    // An empty `build_trim` gives way to the style too, not just a missing one.
    return vehicle?.build_trim || vehicle?.style;
  });
  /**
   * A buyer sees no thumbnail, except in consumer mode.
   */
  protected readonly hasThumbnail = computed(
    () => !this.page.isBuyerContext() || this.page.mode().isConsumerMode,
  );

  protected readonly customer = computed(() => {
    const { firstname, lastname, phone } = this.page.appraisal() ?? {};
    const name = joinNonEmpty([firstname, lastname], ' ');
    // A name or a phone number is enough, and with neither there is no customer to show. A buyer
    // never gets this data, whatever the appraisal holds.
    return !this.page.isBuyerContext() && (name || phone) ? { name, phone } : null;
  });

  constructor() {
    // Asked for once, when the header is created. `inject` works here because a constructor runs
    // in an injection context.
    inject(VehicleTrimsService).fetchMissing();
  }

  protected async trimChange(gid: string): Promise<void> {
    this.pickedTrim.set(gid);
    await this.dataService.setNewTrimByGid(gid);
    // Another trim may have been picked during the wait. If G2 was picked and then G3, the end of
    // G2 finds G3 here and leaves it alone; the end of G3 clears it.
    if (this.pickedTrim() === gid) this.pickedTrim.set(null);
  }

  protected logState(): void {
    this.appraisalStore.logState('AppraisalState');
  }
}
