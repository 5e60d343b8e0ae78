/*
 * Shows an icon beside a translated text in a colored box, announced to screen readers through its
 * alert role. The parent sets the text, and may replace the icon, its size and both colors.
 */
import { Component, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** A message in the place of what couldn't be shown. */
@Component({
  selector: 'alert-block',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <bront-icon [name]="iconName()" [fontSizePx]="iconFontSizePx()" [color]="iconColor()" />
    <translation [t]="text()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 66px minmax(0, 1fr);
      align-items: center;
      width: 388px;
      max-width: 100%;
      height: 75px;
      margin: var(--space-4) auto;
      border-radius: 6px;
      font-size: 12px;
    }

    bront-icon {
      justify-self: center;
    }
  `,
  host: { role: 'alert', '[style.background-color]': 'backgroundColor()' },
})
export class AlertBlockComponent {
  readonly text = input<UiText>();
  /**
   * The fallback stands twice here and below, because Angular doesn't pass an input's initial
   * value through its transform: the first serves an input left unbound, the second a value that
   * is bound.
   */
  readonly iconName = input('error_outline', { transform: or<IconName>('error_outline') });
  readonly iconFontSizePx = input(26, { transform: or(26) });
  readonly iconColor = input(BrontideColor.Blue, { transform: or<string>(BrontideColor.Blue) });
  /**
   * Bound to the host element itself, as the box has no wrapper.
   */
  readonly backgroundColor = input(BrontideColor.LilyWhite, {
    transform: or<string>(BrontideColor.LilyWhite),
  });
}
