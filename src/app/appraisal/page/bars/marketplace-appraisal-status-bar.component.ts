/*
 * Draws a single-row bar with an icon, a title and a text button, all taken from one config
 * object. Each of the three is rendered only when its value is set, so an empty config leaves just
 * the coloured strip. The bar keeps no state: a press on the button goes out through its output,
 * and the parent decides what follows.
 */
import { Component, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import type { UiText } from '@app/ui/ui-text';

export interface MarketplaceStatusBarConfig {
  title?: UiText;
  iconName?: IconName | null;
  iconColor?: string;
  buttonText?: UiText;
  backgroundColor?: string;
}

const DEFAULTS = {
  iconColor: BrontideColor.GrayChateau,
  backgroundColor: BrontideColor.AthensGray,
} as const satisfies MarketplaceStatusBarConfig;

/** Where the appraisal's marketplace listing stands, with one thing to do about it. */
@Component({
  selector: 'marketplace-appraisal-status-bar',
  imports: [BrontIconComponent, TextButtonComponent, TranslationComponent],
  template: `
    @if (config().iconName; as name) {
      <bront-icon [name]="name" [color]="config().iconColor" [fontSizePx]="20" />
    }
    @if (config().title; as title) {
      <translation [t]="title" />
    }
    @if (config().buttonText; as label) {
      <text-button fontSize="12px" [label]="label" (onClick)="buttonClicked.emit()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      align-items: center;
      min-height: 36px;
      padding: var(--space-1) var(--space-4);
    }
  `,
  host: { '[style.background-color]': 'config().backgroundColor' },
})
export class MarketplaceAppraisalStatusBarComponent {
  /**
   * The spread fills in only keys that are absent: `{ title }` gets both default colours, while a
   * key passed as undefined still replaces its default. Leave a key out to get the default.
   */
  readonly config = input.required({
    transform: (config: MarketplaceStatusBarConfig) => ({ ...DEFAULTS, ...config }),
  });

  readonly buttonClicked = output();
}
