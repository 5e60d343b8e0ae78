/*
 * Shows an icon and a translated text in a coloured box. The type steers both look and meaning: it
 * becomes a class of the host, which sets the colours, and it picks the role, "alert" for an error
 * and "status" for a warning.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { IconName } from '@app/ui/icons/icon-names';
import { flag, or } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** What is wrong with a VIN, or to be looked at. */
@Component({
  selector: 'vin-message',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <bront-icon [fontSizePx]="20" [name]="icon()" />
    <translation [t]="text()" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--space-2);
      height: 45px;
      padding: 0 var(--space-3);
      border: 1px solid;
      border-radius: 4px;
      font-size: var(--text-normal);
      line-height: 16px;
    }

    translation {
      color: var(--color-black);
    }

    :host(.error) {
      border-color: var(--color-red);
      background: var(--color-blush);
      color: var(--color-red);
    }

    :host(.warning) {
      border-color: var(--color-yellow);
      background: rgb(237 182 36 / 12%);
      color: var(--color-yellow);
    }

    :host(.left) {
      justify-content: flex-start;
    }
  `,
  host: {
    '[class]': 'type()',
    '[class.left]': 'textAlignedLeft()',
    '[attr.role]': "type() === 'error' ? 'alert' : 'status'",
  },
})
export class VinMessageComponent {
  /**
   * The value itself is the class name, so a further type needs a style of the same name.
   */
  readonly type = input('error', { transform: or<'error' | 'warning'>('error') });
  readonly text = input<UiText>();
  /**
   * Doesn't follow from the type: a warning shows the error icon too, unless the caller names
   * another.
   */
  readonly icon = input('error', { transform: or<IconName>('error') });
  /**
   * Adds a class beside that of the type, so the colours stay while the content moves from the
   * centre to the left.
   */
  readonly textAlignedLeft = input(false, { transform: flag });
}
