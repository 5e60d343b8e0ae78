/*
 * Wraps projected content in a full button and reports presses through onClick, with an optional
 * arrow at the end.
 */
import { Component, input, output } from '@angular/core';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, or } from '../input-transforms';

/** One clickable row of a plain list. */
@Component({
  selector: 'list-item',
  imports: [BrontIconComponent],
  template: `
    <button
      type="button"
      class="list-item"
      [class.disabled]="disabled()"
      [style.background-color]="backgroundColor()"
      [attr.aria-disabled]="disabled() || null"
      (click)="press()"
    >
      <span class="content-container" [style.margin-left]="marginLeft()">
        <ng-content />
        @if (nextArrow()) {
          <bront-icon class="arrow" name="chevron_right" color="#ced4dc" />
        }
      </span>
    </button>
  `,
  styleUrl: './list-item.component.scss',
})
export class ListItemComponent {
  /**
   * Sets only a class and aria-disabled, not the native attribute, so the button keeps its focus
   * and still receives clicks.
   */
  readonly disabled = input(false, { transform: flag });
  readonly backgroundColor = input('#fff', { transform: or('#fff') });
  readonly nextArrow = input(false, { transform: flag });
  readonly marginLeft = input('0', { transform: or('0') });

  readonly onClick = output();

  /**
   * This check is what keeps a disabled row silent. The native click still bubbles, so holders
   * should listen to onClick, not to click.
   */
  protected press(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
