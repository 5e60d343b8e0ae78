/*
 * Turns a flavour key, style overrides and state inputs into the values a pill button's template
 * can bind. The key is looked up once in flavor, and the class and merged style are derived from
 * the result. Loading blocks the button in the same way as disabling does, both in isBlocked and
 * in handleClick. CancelPillButtonComponent inherits all of this.
 */
import { Component, computed, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { SimpleSpinnerComponent } from '../display/simple-spinner.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import type { IconName } from '../icons/icon-names';
import { flag, flagOr, or } from '../input-transforms';
import { StyleRecord, textKey } from '../ui-text';
import { ButtonClickBase } from './button-click.base';
import { PillButtonFlavorKey, PillButtonFlavors } from './pill-button-flavors';

/** The ordinary action button. Its look is a named flavour, never colours of the caller's own. */
@Component({
  selector: 'pill-button',
  imports: [BrontIconComponent, SimpleSpinnerComponent, TranslationComponent],
  templateUrl: './pill-button.component.html',
  styleUrl: './pill-button.component.scss',
  host: {
    '[style.width]': 'width()',
    '[style.min-width]': 'minWidth()',
    '[style.max-width]': 'maxWidth()',
  },
})
export class PillButtonComponent extends ButtonClickBase {
  readonly flavorKey = input<PillButtonFlavorKey | null>();
  readonly isBoxy = input(false, { transform: flag });
  /**
   * An object is merged with the flavour's style, while a string replaces it.
   */
  readonly style = input<StyleRecord | string | null>();
  /** True keeps the label on one line; false lets it wrap. */
  readonly wrapLabelText = input(true, { transform: flagOr(true) });
  readonly iconLeftName = input<IconName | '' | null>();
  readonly iconRightName = input<IconName | '' | null>();
  readonly iconContainerStyle = input<StyleRecord | null>();
  /**
   * The initial value covers an unbound input, and the transform gets the same fallback for bound
   * values.
   */
  readonly iconFontSizePx = input(24, { transform: or(24) });
  readonly iconColor = input(BrontideColor.Black, { transform: or<string>(BrontideColor.Black) });
  readonly isLoading = input(false, { transform: flag });
  /** For a pill that is one of several choices: what a screen reader says of it. */
  readonly isPressed = input<boolean | null>(null);
  readonly width = input<string | null>();
  readonly minWidth = input<string | null>();
  readonly maxWidth = input<string | null>();
  /**
   * Unlike the three widths above, this one is not bound on the host element.
   */
  readonly height = input<string | null>();

  /**
   * Null for a missing or unknown key; the class then becomes an empty string.
   */
  private readonly flavor = computed(() => PillButtonFlavors.getByKey(this.flavorKey()));

  protected readonly flavorClass = computed(() => this.flavor()?.cssClass ?? '');
  protected readonly pillStyle = computed(() => {
    const style = this.style();
    // The caller's properties come last and win over the flavour's. Spreading null or undefined
    // adds nothing, so neither side has to be present.
    return typeof style === 'string' ? style : { ...this.flavor()?.style, ...style };
  });
  protected readonly mark = computed(() => textKey(this.label()));
  /**
   * Disabled comes from the base class, loading from this one.
   */
  protected readonly isBlocked = computed(() => this.disabled() || this.isLoading());

  override handleClick(): void {
    // Swallows clicks while loading, so an action under way is not started again. In other states
    // the base class decides.
    if (!this.isLoading()) super.handleClick();
  }
}
