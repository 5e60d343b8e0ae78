/*
 * Draws a box as a native button with the checkbox role, and keeps neither state nor handlers.
 * Being a real button, it turns Space and Enter into click events, which bubble to the component
 * that placed it. That component changes its own state and passes the new checked value back in.
 */
import { Component, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag } from '../input-transforms';
import type { UiText } from '../ui-text';

/** The box that all check boxes draw. Whoever places it listens to its click, also by keyboard. */
@Component({
  selector: 'drawn-checkbox',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      role="checkbox"
      class="box needsclick"
      [class.checked]="checked()"
      [class.disabled]="disabled()"
      [attr.aria-checked]="checked()"
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-label]="(spoken() | translate) || null"
      [attr.aria-labelledby]="labelledBy()"
    >
      @if (checked()) {
        <bront-icon name="check" [fontSizePx]="16" [color]="BrontideColor.White" />
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
    }

    .box {
      display: grid;
      place-content: center;
      width: 20px;
      height: 20px;
      border: 1px solid #b3bbc4;
      border-radius: 4px;
      background: var(--color-white);
      cursor: pointer;
    }

    .checked {
      border-color: #1569ca;
      background: #1569ca;
    }

    .disabled {
      border-color: #ced4dc;
      background: var(--color-athens-gray);
      cursor: not-allowed;
    }

    .checked.disabled {
      background: #ced4dc;
    }
  `,
})
export class DrawnCheckboxComponent {
  readonly checked = input(false, { transform: flag });
  /**
   * Changes the look and sets aria-disabled, but the button still sends clicks. A component that
   * listens has to check its own disabled flag before it acts.
   */
  readonly disabled = input(false, { transform: flag });
  /**
   * Translated and used as the aria-label; an empty result leaves the attribute out. Where
   * labelledBy points to an element, browsers take the name from there first.
   */
  readonly spoken = input<UiText>();
  /** The id of the element that names the box. */
  readonly labelledBy = input<string | null>(null);

  /**
   * Templates reach only members of their class, so the imported colours are repeated here.
   */
  protected readonly BrontideColor = BrontideColor;
}
