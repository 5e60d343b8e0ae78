/*
 * Renders a native button around a 40px circle, with an icon in it when one is named or the button
 * is selected. Label, disabled state and click handling come from `ButtonClickBase`, and the
 * template only forwards clicks to `handleClick`. A disabled button gets `aria-disabled` instead
 * of the native attribute, so it can still be focused and its clicks still arrive at that method.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ButtonClickBase } from '@app/ui/buttons/button-click.base';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag } from '@app/ui/input-transforms';
import type { StyleRecord } from '@app/ui/ui-text';

/** A round button of one colour. A selected one offers to take it away. */
@Component({
  selector: 'circle-button',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="rim"
      [class.selected]="isSelected()"
      [class.disabled]="disabled()"
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-pressed]="isSelected()"
      [attr.aria-label]="(label() | translate) || null"
      (click)="handleClick()"
    >
      <span class="circle" [style.background-color]="backgroundColor()" [style]="circleStyle()">
        @if (icon(); as look) {
          <bront-icon
            [class]="iconClassName()"
            [name]="look.name"
            [fontSizePx]="look.size"
            [color]="look.color"
            [backgroundColor]="look.background"
            borderRadius="50%"
          />
        }
      </span>
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .rim {
      display: block;
      padding: 3px;
      border-radius: 50%;
      cursor: pointer;
    }

    .selected {
      background: var(--color-gray);
    }

    .disabled {
      cursor: not-allowed;
    }

    .circle {
      display: grid;
      place-content: center;
      width: 40px;
      height: 40px;
      border: 1px solid var(--color-iron);
      border-radius: 50%;
    }
  `,
})
export class CircleButtonComponent extends ButtonClickBase {
  readonly backgroundColor = input<string | null>();
  readonly isSelected = input(false, { transform: flag });
  readonly iconName = input<IconName | null>();
  readonly iconColor = input<string | null>();
  /**
   * Named like the native attribute, so a parent's `[style]` lands here and is applied to the
   * inner circle.
   */
  readonly style = input<StyleRecord | string | null>({});
  readonly iconClassName = input<string | null>();

  /**
   * Null and undefined become an empty record. A colour in `backgroundColor` wins over a
   * background given here, being bound to the single property.
   */
  protected readonly circleStyle = computed(() => this.style() ?? {});
  protected readonly icon = computed(() => {
    // Selection beats `iconName`: with 'add' named and `isSelected` true, the close icon is drawn.
    if (this.isSelected()) return closeIcon;
    const name = this.iconName();
    return name ? { name, size: 23, color: this.iconColor(), background: null } : null;
  });
}

/**
 * Declared below the class yet usable there, because the computed reads it only after the module
 * has run.
 */
const closeIcon = {
  name: 'close',
  size: 18,
  color: BrontideColor.White,
  background: BrontideColor.Black,
} as const;
