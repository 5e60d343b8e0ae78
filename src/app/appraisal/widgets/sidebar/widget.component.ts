/*
 * Draws a box with a translated title, a button for opening and, below them, whatever the parent
 * projects. It holds no state of its own, and the button only emits.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flagOr } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** The frame that every widget draws itself in. */
@Component({
  selector: 'widget',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <header>
      <h3>{{ title() | translate }}</h3>
      @if (allowOpen()) {
        <button
          type="button"
          [attr.aria-label]="('widgets.open' | translate) + ' ' + (title() | translate)"
          (click)="open.emit()"
        >
          <bront-icon name="open_in_new" [fontSizePx]="18" />
        </button>
      }
    </header>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4) var(--space-4);
      border: 1px solid var(--color-iron);
      border-radius: 6px;
      background: var(--color-white);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 28px;
      margin-bottom: var(--space-2);
    }

    h3 {
      font-family: var(--font-medium);
    }

    button {
      display: flex;
      padding: var(--space-1);
      color: var(--color-blue);
      cursor: pointer;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class WidgetComponent {
  /**
   * The host clears the HTML attribute of this name, so a title written as a plain attribute gives
   * no tooltip over the whole widget.
   */
  readonly title = input<UiText>();
  /**
   * True by default: a widget with nothing to open has to pass false, or the button shows without
   * effect.
   */
  readonly allowOpen = input(true, { transform: flagOr(true) });

  readonly open = output();
}
