/*
 * Wraps a help icon in a real button, so that keyboard focus and clicks need no handling of their
 * own beyond toggling the tooltip. Without a tooltip text nothing is drawn, not even the label. A
 * visible label names the button; where there is none, the tooltip text becomes its aria-label.
 */
import { Component, computed, input } from '@angular/core';
import { MatTooltip, TooltipPosition } from '@angular/material/tooltip';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { or } from '../input-transforms';
import { UiText } from '../ui-text';
import { BrontIconComponent } from './bront-icon.component';
import type { IconStyle } from './icon-style';

/** A help icon that explains itself under the pointer, on a tap and on keyboard focus. */
@Component({
  selector: 'bront-tooltip',
  imports: [BrontIconComponent, MatTooltip, TranslatePipe, TranslationComponent],
  template: `
    @if (tooltipText()) {
      <span class="container" [style.padding]="containerPadding()">
        <button
          #tooltip="matTooltip"
          type="button"
          class="wrapper"
          matTooltipTouchGestures="on"
          [matTooltip]="tooltipText() | translate"
          [matTooltipPosition]="position()"
          [attr.aria-label]="label() ? null : (tooltipText() | translate)"
          (click)="tooltip.toggle()"
        >
          <bront-icon name="help" [style]="iconLook()" />
          @if (label()) {
            <translation class="label" [t]="label()" />
          }
        </button>
      </span>
    }
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .wrapper {
      display: flex;
      align-items: center;
      gap: 4px;
      cursor: pointer;
    }

    .label {
      font-size: 11px;
    }
  `,
})
export class BrontTooltipComponent {
  readonly tooltipText = input<UiText>();
  readonly label = input<UiText>();
  /**
   * Changes the look but not the glyph: the template gives the icon its name, which takes
   * precedence over an iconName in this record.
   */
  readonly iconStyle = input<IconStyle | null>();
  readonly position = input('above', { transform: or<TooltipPosition>('above') });
  readonly containerPadding = input<string | null>();

  /**
   * The given record is spread last, so it overrides key by key: with only a color given, the size
   * stays 14. Null adds nothing, but a key present with an undefined value still replaces the
   * default, and an undefined fontSize would leave the icon without a size.
   */
  protected readonly iconLook = computed<IconStyle>(() => ({
    fontSize: 14,
    color: BrontideColor.Iron,
    ...this.iconStyle(),
  }));
}
