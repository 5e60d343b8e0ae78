/*
 * Draws a small card with a competitor's photo, name, price, mileage and distance. The texts
 * arrive ready to show, apart from the distance, which is translated here. The position decides
 * where the card stands in its parent and where the arrow stands on the card. The card's size is
 * fixed in the styles, so whoever calculates the position has to use the same 261 by 99 pixels. It
 * ignores the pointer, so the chart beneath still gets its events.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { cssUrl } from '@app/core/platform/image-url';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { UiText } from '@app/ui/ui-text';
import type { PopupPosition } from './pricing-plot.service';

/**
 * Lies beneath the photo and shows through while that is loading, fails or is absent.
 */
const PLACEHOLDER = 'assets/images/car-placeholder.png';

/** Tells about the competitor under the pointer. */
@Component({
  selector: 'vehicle-popup',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (position(); as place) {
      @if (place.leftArrowVisible || place.rightArrowVisible) {
        <span
          class="arrow"
          [class.right]="place.rightArrowVisible"
          [style.left.px]="place.arrowLeftPosition"
          [style.top.px]="place.arrowTopPosition"
          [style.width.px]="place.arrowSize"
          [style.height.px]="2 * place.arrowSize"
        ></span>
      }
    }
    <div class="photo" [style.background-image]="image()"></div>
    <div class="text">
      @if (titleDisplay()) {
        <div>{{ titleDisplay() }}</div>
      }
      <strong>{{ year() }} {{ make() }}</strong>
      <div>{{ model() }} {{ trim() }}</div>
      <strong>{{ priceDisplay() }}</strong>
      <div>{{ odometerDisplay() }}</div>
      <div class="distance">
        <bront-icon name="near_me" [fontSizePx]="11" [color]="BrontideColor.Malibu" />
        {{ distanceDisplay() | translate }}
      </div>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      position: absolute;
      z-index: var(--layer-dropdown);
      gap: var(--space-2);
      width: 261px;
      height: 99px;
      padding: var(--space-2);
      border-radius: 6px;
      background: var(--color-white);
      box-shadow: var(--shadow-popup);
      font-size: var(--text-small);
      line-height: 16px;
      pointer-events: none;
    }

    .photo {
      flex: 0 0 110px;
      border-radius: 4px;
      background: center / cover no-repeat;
    }

    .text {
      min-width: 0;
    }

    .text > * {
      display: block;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .text > .distance {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }

    .arrow {
      position: absolute;
      background: var(--color-white);
      clip-path: polygon(100% 0, 0 50%, 100% 100%);
    }

    .right {
      scale: -1 1;
    }
  `,
  host: {
    '[style.left.px]': 'position()?.popupLeftPosition',
    '[style.top.px]': 'position()?.popupTopPosition',
  },
})
export class VehiclePopupComponent {
  readonly photo = input<string | null>();
  readonly year = input<number | null>();
  readonly make = input<string | null>();
  readonly model = input<string | null>();
  readonly trim = input<string | null>();
  /**
   * May need translating, unlike the other texts, as it carries a unit and wording around the
   * number.
   */
  readonly distanceDisplay = input<UiText>();
  readonly odometerDisplay = input<string | null>();
  readonly priceDisplay = input<string | null>();
  /**
   * Takes a line above the year and make only when there is one. Points built by toExtendedPoints
   * have null here, so they go without.
   */
  readonly titleDisplay = input<string | null>();
  /**
   * Without a position the card gets no left or top and no arrow. The arrow's shape points left,
   * and the right-hand one is the same shape mirrored.
   */
  readonly position = input<PopupPosition | null>();

  /**
   * A template sees only members of its class, so the imported colours need a field.
   */
  protected readonly BrontideColor = BrontideColor;
  /**
   * CSS paints the first image of the list on top, so the photo must come before the placeholder.
   * An address for which cssUrl gives null is dropped by flatMap; left in, it would spoil the
   * list, and the browser would ignore the whole property.
   */
  protected readonly image = computed(() =>
    [this.photo(), PLACEHOLDER].flatMap((url) => cssUrl(url) ?? []).join(', '),
  );
}
