/*
 * Draws a checkbox beside a button that holds the texts and the picture. A tick leaves through
 * `isCheckedChanged`, while a click on the button has no output and simply bubbles up to whoever
 * listens on the row. That is why clicks on the checkbox are stopped: a tick would otherwise count
 * as choosing the record as well.
 */
import { Component, input, output } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';

/** A record in its list: its name, how its text begins, and its picture if it has one. */
@Component({
  selector: 'record-browser-row, photo-overlay-browser-row, vdp-template-browser-row',
  imports: [GridCheckboxComponent],
  template: `
    <div class="row" [class.selected]="isSelected()">
      <grid-checkbox
        [isChecked]="isChecked()"
        [aria-label]="name()"
        (onChange)="isCheckedChanged.emit($event)"
        (click)="$event.stopPropagation()"
      />
      <button type="button" class="body" [attr.aria-current]="isSelected() || null">
        @if (picture(); as address) {
          <img alt="" [src]="address" />
        }
        <span class="texts">
          <span class="name">{{ name() }}</span>
          <span class="text">{{ text() }}</span>
        </span>
      </button>
    </div>
  `,
  styles: `
    .row {
      height: auto;
      padding: var(--space-2) var(--space-5);
    }

    .body {
      text-align: left;
    }

    img {
      flex: none;
      width: 64px;
      height: 48px;
      background: var(--color-athens-gray);
      object-fit: contain;
    }

    .texts {
      display: grid;
      gap: 4px;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .name {
      font-family: var(--font-medium);
    }

    .text {
      display: -webkit-box;
      overflow: hidden;
      color: var(--color-dark-grey);
      font-size: var(--text-small);
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
  `,
  styleUrl: './list-row.scss',
})
export class RecordBrowserRowComponent {
  /**
   * Also names the checkbox for screen readers, which would otherwise meet a column of boxes that
   * sound alike.
   */
  readonly name = input.required<string>();
  readonly text = input<string | null>();
  /**
   * Null, undefined and an empty string all leave the image out.
   */
  readonly picture = input<string | null>();
  /**
   * The row keeps no tick of its own; the parent has to bind the new value after
   * `isCheckedChanged`.
   */
  readonly isChecked = input(false, { transform: flag });
  readonly isSelected = input(false, { transform: flag });

  readonly isCheckedChanged = output<boolean>();
}
