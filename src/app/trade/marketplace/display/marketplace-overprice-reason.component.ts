/*
 * Draws a coloured box with an error icon, a label and the reason text that the host passes in.
 * The inputs just steer the looks: colour and margin go straight into inline styles, and the
 * inline switch changes both the text layout and the measures of the icon.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconStyle } from '@app/ui/icons/icon-style';
import { flag, or } from '@app/ui/input-transforms';

/** Why a seller asks for more than the vehicle should bring at auction. */
@Component({
  selector: 'marketplace-overprice-reason',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <div class="box" [style.background-color]="backgroundColor()" [style.margin]="margin()">
      <bront-icon name="error" [style]="iconStyle()" />
      <div class="text" [class.inline]="inlineLabelAndReason()">
        <translation class="label" t="marketplace.manageListing.overpriceReason.label" />
        <span class="reason">{{ reason() }}</span>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .box {
      display: flex;
      gap: var(--space-1);
      margin: var(--space-2) 0;
      padding: var(--space-2);
      border-radius: 4px;
      font-size: 12px;
      line-height: 16px;
    }

    .text {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .label {
      font-family: var(--font-medium);
    }

    .text:not(.inline) > * {
      display: block;
    }

    .inline .label {
      margin-right: var(--space-1);
    }
  `,
})
export class MarketplaceOverpriceReasonComponent {
  readonly reason = input<string | null>();
  /**
   * The default stands twice because Angular runs the transform on bound values, not on the
   * initial one.
   */
  readonly backgroundColor = input(BrontideColor.Aquahaze, {
    transform: or<string>(BrontideColor.Aquahaze),
  });
  /**
   * Sets the class that takes the block display away from label and reason, so that they share a
   * line.
   */
  readonly inlineLabelAndReason = input(false, { transform: flag });
  /** Null keeps the margin of the box. */
  readonly margin = input<string | null>(null);

  /**
   * On one line the icon is 16 high, like the line height of the box. Stacked it gets a height of
   * 21 and a line height of 18; width and font size stay the same.
   */
  protected readonly iconStyle = computed<IconStyle>(() => ({
    color: BrontideColor.Red,
    width: 22,
    fontSize: 16,
    height: this.inlineLabelAndReason() ? 16 : 21,
    lineHeight: this.inlineLabelAndReason() ? 16 : 18,
  }));
}
