/*
 * Draws one overlay as a list row with a checkbox, a thumbnail and its texts. The row keeps no
 * state: the parent passes in whether it is checked and whether it is selected, two separate
 * things, and hears of a tick through `isCheckedChanged`. A click on the row's body has no handler
 * here and bubbles up to whoever listens outside.
 */
import { Component, input, output } from '@angular/core';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';
import type { PhotoOverlay } from './photo-overlay';

/**
 * The checkbox stops its own click, or ticking a row would also reach the click listeners around
 * it. `isSelected() || null` removes `aria-current` from rows that aren't selected, where false
 * would be written out as text.
 */
@Component({
  selector: 'photo-overlay-browser-row',
  imports: [GridCheckboxComponent],
  template: `
    <div class="row" [class.selected]="isSelected()">
      <grid-checkbox
        [isChecked]="isChecked()"
        [disabled]="checkboxDisabled()"
        [aria-label]="record().title"
        (onChange)="isCheckedChanged.emit($event)"
        (click)="$event.stopPropagation()"
      />
      <button type="button" class="body" [attr.aria-current]="isSelected() || null">
        <img alt="" [src]="record().image?.thum_img" />
        <span class="texts">
          <span class="title">{{ record().title }}</span>
          <span class="notes">{{ record().notes }}</span>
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
    }

    .title {
      overflow-wrap: anywhere;
      font-family: var(--font-medium);
    }

    .notes {
      overflow: hidden;
      color: var(--color-dark-grey);
      font-size: var(--text-small);
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  styleUrl: '../../../ui/records/list-row.scss',
})
export class PhotoOverlayBrowserRowComponent {
  readonly record = input.required<PhotoOverlay>();
  readonly isChecked = input(false, { transform: flag });
  readonly isSelected = input(false, { transform: flag });
  readonly checkboxDisabled = input(false, { transform: flag });

  readonly isCheckedChanged = output<boolean>();
}
