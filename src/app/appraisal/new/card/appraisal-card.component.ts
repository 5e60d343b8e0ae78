/*
 * Derives what a card shows from a partial appraisal and from vehicle details that the host passes
 * separately. The derived texts are computed signals, so they follow when the host passes another
 * record. A press is first reported to the host and then, unless something forbids it, leads to
 * the detail page.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import type { SourcedRecord } from '@app/appraisal/list/cells/appraisal-source-display.service';
import { SourceLogoComponent } from '@app/appraisal/list/cells/source-logo.component';
import { NavService } from '@app/core/navigation/nav.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { numberDisplay, toNumberOrNull } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { GridPhotoComponent } from '@app/ui/grid/view/table/grid-photo.component';
import { flag } from '@app/ui/input-transforms';
import { VhrIconsComponent } from '@app/vehicle/history/vhr-icons.component';
import { priceDisplay, unitsOf } from '@app/vehicle/rows/record-display';
import type { AppraisalListRow } from '@app/vehicle/record/api/appraisal-list-row';
import { SightService } from '@app/vehicle/record/store/sight.service';

const defaultImage = 'assets/images/car-placeholder2.svg';

/** One appraisal, or another record of a vehicle, to choose from a short list. */
@Component({
  selector: 'appraisal-card',
  imports: [GridPhotoComponent, LabelPipe, SourceLogoComponent, TranslatePipe, VhrIconsComponent],
  templateUrl: './appraisal-card.component.html',
  styleUrl: './appraisal-card.component.scss',
})
export class AppraisalCardComponent {
  readonly appraisal = input.required<Partial<AppraisalListRow>>();
  readonly vin = input<string | null>();
  readonly year = input<number | string | null>();
  readonly make = input<string | null>();
  readonly model = input<string | null>();
  readonly style = input<string | null>();
  readonly mileage = input<number | null>();
  readonly disableNavigation = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });
  /** The host's element with the attribute `customContent` takes the footer's place. */
  readonly hasCustomContent = input(false, { transform: flag });

  readonly onClick = output<boolean>();

  private readonly navService = inject(NavService);

  /** In the showroom, whoever brings the vehicle may not be the one it was appraised for. */
  protected readonly isForStaff = inject(SightService).ofDealing;
  /**
   * The cast is for the compiler only; the record itself stays the same.
   */
  protected readonly source = computed(() => this.appraisal() as SourcedRecord);
  protected readonly appraisalImage = computed(() => {
    const photos = this.appraisal().vehicle_images ?? [];
    // The flag may be 1 or '1', hence `Number`. Without a flagged cover the first photo serves.
    // Without photos, or with an empty thumbnail path, the placeholder is shown, which is why `||`
    // is used below and not `??`.
    const cover = photos.find(({ coverImage }) => Number(coverImage) === 1) ?? photos[0];
    return cover?.thum_img || defaultImage;
  });
  protected readonly appraisalType = computed(() => {
    const { isStartedAppraisal } = this.appraisal();
    // The loose comparison catches undefined as well: a record that doesn't tell has no type,
    // while 0 makes it a 'prospect'.
    if (isStartedAppraisal == null) return null;
    return Number(isStartedAppraisal) === 1 ? 'appraisal' : 'prospect';
  });
  protected readonly yearMakeModel = computed(() =>
    joinNonEmpty([this.year(), this.make(), this.model()], ' '),
  );
  /**
   * Read once when the card is created, and used only for records that don't tell their own unit.
   */
  private readonly userUnit = inject(VexaService).odometerUnits;
  protected readonly unit = computed(() => unitsOf(this.appraisal()) ?? this.userUnit);
  protected readonly mileageText = computed(() => numberDisplay(this.mileage()));
  protected readonly targetTrade = computed(() => priceDisplay(this.appraisal().trade));
  /**
   * Unlike the trade value, this one is converted to a number before it is formatted.
   */
  protected readonly targetAuction = computed(() =>
    priceDisplay(toNumberOrNull(this.appraisal().auction)),
  );
  protected readonly customer = computed(() => {
    const { first_name, last_name } = this.appraisal();
    // Both names are needed, since the template string would spell out a missing one as 'null' or
    // 'undefined'.
    return first_name == null || last_name == null ? null : `${first_name} ${last_name}`;
  });
  protected readonly place = computed(() => {
    const { city, state } = this.appraisal().dealership ?? {};
    return joinNonEmpty([city, state], ', ');
  });

  protected press(): void {
    // Emitted ahead of the checks, so the host hears of a press even if the card is disabled, has
    // no id or doesn't navigate.
    this.onClick.emit(true);
    const { id } = this.appraisal();
    if (this.disableNavigation() || this.disabled() || !id) return;
    void this.navService.goToAppraisalDetail(id);
  }
}
