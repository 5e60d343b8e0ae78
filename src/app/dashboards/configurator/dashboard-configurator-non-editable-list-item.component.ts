/*
 * Renders one entry as a full-width button and emits that entry when clicked. Long titles are cut
 * with an ellipsis, so the tooltip repeats the full text. For an entry that is not selected,
 * aria-current becomes null, which removes the attribute.
 */
import { Component, input, output } from '@angular/core';
import { flag } from '@app/ui/input-transforms';

/** One entry that can be picked. */
@Component({
  selector: 'dashboard-configurator-non-editable-list-item',
  template: `
    <button
      type="button"
      [class.selected]="isSelected()"
      [title]="dashboard().title"
      [attr.aria-current]="isSelected() || null"
      (click)="onSelect.emit(dashboard())"
    >
      {{ dashboard().title }}
    </button>
  `,
  styles: `
    button {
      display: block;
      overflow: hidden;
      width: 100%;
      padding: var(--space-2) var(--space-3);
      font-size: var(--text-normal);
      line-height: 16px;
      text-align: start;
      text-overflow: ellipsis;
      white-space: nowrap;

      &:hover {
        background: var(--color-alabaster);
      }
    }

    .selected {
      background: var(--color-lily-white);
      color: var(--color-blue);
      font-family: var(--font-medium);
    }

    @media (pointer: coarse) {
      button {
        padding-block: 12px;
      }
    }
  `,
})
export class DashboardConfiguratorNonEditableListItemComponent<T extends { title: string }> {
  /**
   * Only a title is required, so entries other than dashboards fit; the click returns the same
   * object with its full type.
   */
  readonly dashboard = input.required<T>();
  readonly isSelected = input(false, { transform: flag });

  readonly onSelect = output<T>();
}
