/*
 * Renders a button that says where the search looks, in one of three forms: a request to choose a
 * place, all locations, or a distance with a place name. A missing place wins over the radius, and
 * the largest radius wins over the distance. The button holds no state of its own: it emits the
 * click, and the parent decides whether the dropdown is open.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Country } from '@app/core/common/country';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/**
 * Translation keys by country. For a country without an entry the template leaves out the distance
 * as well as the unit and shows the place alone.
 */
const units: Readonly<Record<number, string>> = {
  [Country.USA]: 'milesOf',
  [Country.CANADA]: 'kmOf',
};

/** The radius and the place of the search in words. */
@Component({
  selector: 'radius-location-picker-dropdown-toggle',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [disabled]="readOnly()"
      [attr.aria-expanded]="isOpen()"
      (click)="toggleClicked.emit()"
    >
      @if (isPlaceMissing()) {
        {{ 'localMarket.chooseLocation' | translate }}
      } @else if (radius() === maxRadius()) {
        {{ 'allLocations' | translate }}
      } @else {
        @if (unit) {
          {{ distance() }} {{ unit | translate }}
        }
        {{ locationDisplay() }}
      }
      @if (!readOnly()) {
        <bront-icon name="keyboard_arrow_down" color="var(--color-blue)" [fontSizePx]="13" />
      }
    </button>
  `,
  styles: `
    button {
      display: inline;
      color: var(--color-blue);
      font-family: var(--font-medium);
      text-align: left;
      cursor: pointer;
    }

    button:disabled {
      color: inherit;
      cursor: default;
    }

    bront-icon {
      display: inline-block;
      vertical-align: middle;
    }
  `,
})
export class RadiusLocationPickerDropdownToggleComponent {
  readonly locationDisplay = input<string | null>();
  readonly radius = input<number | null>();
  /**
   * The radius that stands for no limit. It is compared strictly with radius, so both have to be
   * given in the same unit.
   */
  readonly maxRadius = input<number | null>();
  readonly isPlaceMissing = input(false, { transform: flag });
  readonly isOpen = input(false, { transform: flag });
  /**
   * Disables the button and hides its arrow, so toggleClicked can't fire from a click.
   */
  readonly readOnly = input(false, { transform: flag });

  readonly toggleClicked = output();

  private readonly vexaService = inject(VexaService);
  /**
   * Looked up once, when the component is created; a country that changes later isn't noticed.
   */
  protected readonly unit = units[this.vexaService.userDealerCountry ?? 0];
  /**
   * Follows the radius input, with a missing radius counted as 0. The service's isCanadaUser goes
   * along, so that number and unit word suit the same user.
   */
  protected readonly distance = computed(() =>
    LocationFilterUtils.shownRadius(this.radius() ?? 0, this.vexaService.isCanadaUser),
  );
}
