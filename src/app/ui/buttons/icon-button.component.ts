/*
 * Renders a native button whose look comes from the stylesheet, with inline overrides for single
 * properties. A click passes through press, which drops it while the button is disabled. The
 * disabled state is told through aria-disabled instead of the native attribute, so the button
 * stays focusable and the browser still delivers its clicks.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { flag, flagOr } from '../input-transforms';
import { UiText } from '../ui-text';

/** An outlined chip with an icon and a text, for toolbars. */
@Component({
  selector: 'icon-button',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <button
      type="button"
      class="chip"
      [class.highlighted]="highlighted()"
      [class.highlightOnHover]="highlightOnHover() && !disabled()"
      [class.disabled]="disabled()"
      [style.color]="color()"
      [style.background-color]="backgroundColor()"
      [style.border-radius]="borderRadius()"
      [style.font-size]="fontSize()"
      [style.padding]="padding()"
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-pressed]="pressed()"
      (click)="press($event)"
    >
      @if (icon(); as name) {
        <bront-icon [name]="name" [fontSizePx]="12" />
      }
      @if (text()) {
        <translation [t]="text()" />
      }
    </button>
  `,
  styleUrl: './icon-button.component.scss',
})
export class IconButtonComponent {
  readonly icon = input<IconName | '' | null>();
  readonly text = input<UiText>();
  /**
   * Null or undefined removes the inline style, and the stylesheet's value applies. The same goes
   * for the four style inputs below.
   */
  readonly color = input<string | null>();
  readonly backgroundColor = input<string | null>();
  readonly borderRadius = input<string | null>();
  readonly fontSize = input<string | null>();
  readonly padding = input<string | null>();
  readonly disabled = input(false, { transform: flag });
  /**
   * On unless switched off; the template also suppresses it while the button is disabled.
   */
  readonly highlightOnHover = input(true, { transform: flagOr(true) });
  readonly highlighted = input(false, { transform: flag });
  /** For one of several choices: whether it is the chosen one. */
  readonly pressed = input<boolean | null>(null);

  readonly onClick = output<MouseEvent>();

  protected press(event: MouseEvent): void {
    // This check is what stops a disabled button, since aria-disabled alone blocks nothing.
    if (!this.disabled()) this.onClick.emit(event);
  }
}
