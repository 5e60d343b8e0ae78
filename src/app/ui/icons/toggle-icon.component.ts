/*
 * Shows a button with an arrow icon between two optional labels and reports presses on it. Data
 * runs one way: isActive picks the icon and aria-expanded, while a press only emits onClick, so
 * the arrow stays as it is until the parent binds a new isActive. With neither label set, a
 * translated text for expanding or collapsing becomes the aria-label.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag, or } from '../input-transforms';
import { StyleRecord, UiText } from '../ui-text';
import { BrontIconComponent } from './bront-icon.component';
import type { IconName } from './icon-names';
import type { IconStyle } from './icon-style';

/** An arrow with labels; the placing view keeps the flag and flips it. */
@Component({
  selector: 'toggle-icon',
  imports: [BrontIconComponent, TranslatePipe, TranslationComponent],
  template: `
    <button
      type="button"
      class="row"
      [class.disabled]="disabled()"
      [attr.aria-expanded]="isActive()"
      [attr.aria-label]="
        labelLeft() || labelRight()
          ? null
          : ((isActive() ? 'ui.collapse' : 'ui.expand') | translate)
      "
      [attr.aria-disabled]="disabled() || null"
      (click)="press()"
    >
      @if (labelLeft()) {
        <translation class="label" [t]="labelLeft()" [style]="labelStyle()" />
      }
      <bront-icon
        [name]="isActive() ? activeIcon() : inactiveIcon()"
        [fontSizePx]="fontSizePx()"
        [style]="iconStyle()"
      />
      @if (labelRight()) {
        <translation class="label" [t]="labelRight()" [style]="labelStyle()" />
      }
    </button>
  `,
  styles: `
    :host {
      display: inline-block;
    }

    .row {
      display: flex;
      align-items: center;
      cursor: pointer;
    }

    .disabled {
      cursor: not-allowed;
    }

    .label {
      font-size: 10px;
    }
  `,
})
export class ToggleIconComponent {
  readonly labelLeft = input<UiText>();
  readonly labelRight = input<UiText>();
  readonly labelStyle = input({}, { transform: or<StyleRecord>({}) });
  /**
   * Only null and undefined fall back to 18; a bound 0 stays 0.
   */
  readonly fontSizePx = input(18, { transform: or(18) });
  readonly isActive = input(false, { transform: flag });
  readonly activeIcon = input('keyboard_arrow_up', {
    transform: or<IconName>('keyboard_arrow_up'),
  });
  readonly inactiveIcon = input('keyboard_arrow_down', {
    transform: or<IconName>('keyboard_arrow_down'),
  });
  readonly disabled = input(false, { transform: flag });
  readonly iconStyle = input<IconStyle | null>();

  readonly onClick = output();

  /**
   * The button carries aria-disabled instead of the native disabled attribute, so it still takes
   * focus and receives clicks. This check alone keeps them from the parent.
   */
  protected press(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
