/*
 * Shows the vehicle's name, style, VIN and mileage, with the cover photo as a button to the
 * gallery. The values are signals of the stores, so the row follows when another vehicle is
 * opened. Without a vehicle it draws no content, and without a cover photo it leaves out the
 * button.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalUtils } from '@app/vehicle/record/model/appraisal-utils';
import { yearMakeModel } from '@app/vehicle/record/model/vehicle-readers';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Names the open vehicle in one row, on the pages beside its appraisal. */
@Component({
  selector: 'vehicle-header-simple',
  imports: [TranslatePipe],
  template: `
    @if (vehicle(); as shown) {
      <div class="text">
        <h2 class="name">{{ name() }}</h2>
        <div>{{ shown.style }}</div>
        <div>
          @if (appraisal()?.vin) {
            {{ appraisal()?.vin }} |
          }
          <strong>{{ mileage() }}</strong>
        </div>
      </div>
      @if (coverImageUrl(); as address) {
        <button
          type="button"
          [attr.aria-label]="'appraisalHeader.openGallery' | translate"
          (click)="goToGallery()"
        >
          <img alt="" [src]="address" />
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      padding: 13px 0;
      border-bottom: 1px solid var(--color-athens-gray);
      font-size: 16px;
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .name {
      font-size: 24px;
    }

    strong {
      font-family: var(--font-bold);
    }

    button {
      flex: none;
      cursor: pointer;
    }

    img {
      display: block;
      height: 66px;
      border-radius: 6px;
    }

    :host(.small) {
      padding: 5px;
      border-bottom: 0;
      background: var(--color-aquahaze);
      font-size: 11px;

      .name {
        font-size: 14px;
      }

      img {
        height: 36px;
      }
    }

    @media (max-width: 767px) {
      :host {
        padding: 13px 12px;
        font-size: 11px;
      }

      .name {
        font-size: 14px;
      }

      img {
        height: 36px;
      }
    }
  `,
  host: { '[class.small]': 'small()' },
})
export class VehicleHeaderSimpleComponent {
  /**
   * Sets the class `small` on the host. Its rules are more specific than those for narrow screens,
   * so the padding stays at 5px there too.
   */
  readonly small = input(false, { transform: flag });

  private readonly store = inject(AppraisalStore);
  private readonly navService = inject(NavService);
  protected readonly appraisal = this.store.selectSignal(({ appraisal }) => appraisal);
  protected readonly vehicle = this.store.selectSignal(({ vehicle }) => vehicle);
  /**
   * Comes ready for display from the odometer's service, so this component does no formatting of
   * its own.
   */
  protected readonly mileage = inject(OdometerStateService).display;

  /**
   * Computed lazily and read only inside the template's check for a vehicle, so it isn't worked
   * out while none is open.
   */
  protected readonly name = computed(() => yearMakeModel(this.vehicle()));
  /**
   * Depends on the appraisal, not on the vehicle. A falsy result removes the whole button, so no
   * empty image can be clicked.
   */
  protected readonly coverImageUrl = computed(() => AppraisalUtils.getCoverImage(this.appraisal()));

  /**
   * Passes the present address along with the request, taken at the click and not when the header
   * was created.
   */
  protected goToGallery(): void {
    void this.navService.goToGallery(this.navService.url);
  }
}
