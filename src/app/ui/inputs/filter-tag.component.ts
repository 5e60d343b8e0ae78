/*
 * Draws a label as a small coloured tag with an icon to remove it. A click on the icon only emits
 * an event; the tag stays until its host takes it out. A fixed tag has no icon, so it can't emit,
 * and it is shown in grey.
 */
import { Component, input, output } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, or } from '../input-transforms';
import type { UiText } from '../ui-text';

/** A chosen value or an active filter that can be taken away. */
@Component({
  selector: 'filter-tag',
  imports: [BrontIconComponent, TranslationComponent],
  template: `
    <div class="filter-tag" [class.fixed]="isFixed()" [style.max-width]="maxWidth()">
      <translation class="text" [t]="label()" />
      @if (!isFixed()) {
        <bront-icon
          class="icon"
          name="cancel"
          label="common.remove"
          isClickable
          [fontSizePx]="16"
          [color]="BrontideColor.White"
          (onClick)="removeClicked.emit()"
        />
      }
    </div>
  `,
  styles: `
    :host {
      max-width: 100%;
    }

    .filter-tag {
      display: flex;
      align-items: center;
      gap: 6px;
      height: 26px;
      margin: var(--tag-margin, 0 5px 5px 0);
      padding: 0 8px;
      border-radius: 4px;
      background: var(--color-blue);
    }

    .text {
      overflow: hidden;
      color: var(--color-white);
      font-size: 11px;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    /* Nobody chose it. */
    .fixed {
      background: var(--color-athens-gray);
    }

    .fixed .text {
      color: var(--color-black);
    }

    .icon {
      flex: none;
    }

    @media (pointer: coarse) {
      .filter-tag {
        margin: var(--tag-margin, 0 5px 14px 0);
      }
    }
  `,
  host: { '[style.display]': 'display()' },
})
export class FilterTagComponent extends BaseComponent {
  readonly label = input<UiText>();
  /**
   * Longer labels are cut off with an ellipsis, as the text stays on one line.
   */
  readonly maxWidth = input('105px', { transform: or('105px') });
  /**
   * Set as an inline style on the host element, so it wins over ordinary stylesheet rules for
   * display.
   */
  readonly display = input('block', { transform: or('block') });

  /** It can't be taken away. */
  readonly isFixed = input(false, { transform: flag });

  /**
   * Carries no value: the host must know from its own binding which tag was meant.
   */
  readonly removeClicked = output();

  /**
   * A template sees only members of its class, so the imported colours need a field here.
   */
  protected readonly BrontideColor = BrontideColor;
}
