/*
 * Draws a label above its value, with a picture beside them that moves above the texts on screens
 * up to 767px wide. The name 'circle' is not passed on as an icon but drawn as a bordered span;
 * other names go to bront-icon, and without a name there is no picture.
 */
import { Component, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag, or } from '@app/ui/input-transforms';

/** One fact of the vehicle, with a picture; that of a color is a circle filled with it. */
@Component({
  selector: 'vdp-header-metric',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (iconName() === 'circle') {
      <span class="circle" [style.background]="iconColor()"></span>
    } @else if (iconName() && iconColor()) {
      <bront-icon [name]="iconName()" [color]="iconColor()" [fontSizePx]="26" />
    }
    <div class="texts">
      <div class="label">{{ label() | translate }}</div>
      <div [class.lowercase]="hasLowercaseValue()">{{ value() | translate }}</div>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-width: 0;
    }

    .circle {
      flex: none;
      width: 26px;
      height: 26px;
      border: 1px solid var(--color-gray-chateau);
      border-radius: 50%;
    }

    .texts {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .label {
      color: var(--color-dark-grey);
      font-size: var(--text-small);
    }

    .lowercase {
      text-transform: lowercase;
    }

    @media (max-width: 767px) {
      :host {
        flex-direction: column;
        text-align: center;
      }
    }
  `,
})
export class VdpHeaderMetricComponent {
  readonly label = input.required<string>();
  /**
   * Runs through the translate pipe just as the label does, so a caller may pass a translation key
   * here.
   */
  readonly value = input<string | null>();
  readonly iconName = input<IconName | null>();
  /**
   * Angular uses the initial value as long as nothing is bound, while a bound undefined goes
   * through the transform. That is why black is named in both places.
   */
  readonly iconColor = input(BrontideColor.Black, { transform: or<string>(BrontideColor.Black) });
  readonly hasLowercaseValue = input(false, { transform: flag });
}
