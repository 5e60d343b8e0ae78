/*
 * Shows one of two labels in a pill with a dot, depending on a single flag. Border and dot take
 * currentColor, so the active class has to change only the text colour and the background to
 * recolour the whole tag.
 */
import { Component, input } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

/** Says whether a part of the automation is switched on. */
@Component({
  selector: 'ma-config-status-tag',
  imports: [TranslationComponent],
  template: `<translation [t]="isActive() ? activeLabel() : inactiveLabel()" />`,
  styles: `
    :host {
      display: inline-flex;
      gap: 4px;
      align-items: center;
      padding: 0 6px;
      border: 1px solid currentColor;
      border-radius: 10px;
      color: #bc3e12;
      background: #fff4f0;
      font: 9px / 16px var(--font-medium);
      text-transform: uppercase;
      white-space: nowrap;
    }

    :host::before {
      width: 6px;
      height: 6px;
      border-radius: 50%;
      background: currentColor;
      content: '';
    }

    :host(.active) {
      color: #007a4d;
      background: #eefaf7;
    }
  `,
  host: { '[class.active]': 'isActive()' },
})
export class MaConfigStatusTagComponent {
  readonly isActive = input(false, { transform: flag });
  /**
   * Neither label has a default, so the holder should give both if the flag can change while the
   * tag is shown.
   */
  readonly activeLabel = input<UiText>();
  readonly inactiveLabel = input<UiText>();
}
