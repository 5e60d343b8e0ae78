/*
 * Draws lists of column checkboxes side by side, under a heading with an optional button. It keeps
 * no ticks of its own: each checkbox takes its label and state from allColumns, and a tick is only
 * reported through onChange, so the parent has to pass changed columns back for it to last.
 */
import { Component, input, output } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { flag } from '@app/ui/input-transforms';
import type { ColumnChange, GridColumn } from '../../store/grid-store';

/** A group of columns to tick, under a heading. */
@Component({
  selector: 'column-toggler-section',
  imports: [GridCheckboxComponent, TextButtonComponent, TranslationComponent],
  template: `
    <div class="heading">
      <translation [t]="label()" />
      @if (headerButtonText(); as text) {
        <text-button
          fontSize="11px"
          [label]="text"
          [disabled]="headerButtonDisabled()"
          (onClick)="headerButtonClicked.emit()"
        />
      }
    </div>
    <div class="lists">
      @for (ids of columnIdsList(); track $index) {
        <div class="list">
          @for (id of ids; track id) {
            @let column = columnOf(id);
            <grid-checkbox
              [isChecked]="column?.isActive"
              [label]="column?.label"
              [disabled]="!!disabledSelectors()?.[id]"
              [attr.data-qa]="column?.label"
              (onChange)="onChange.emit({ id, isActive: $event })"
            />
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .heading {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-4);
      min-height: 24px;
      margin-bottom: var(--space-1);
      font-family: var(--font-medium);
    }

    .lists {
      display: flex;
      gap: var(--space-4);
    }

    .list {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: 6px;
      min-width: 0;
    }

    @media (pointer: coarse) {
      .list {
        gap: 20px;
      }
    }
  `,
})
export class ColumnTogglerSectionComponent {
  readonly label = input<string | null>();
  /**
   * Each inner array becomes one vertical list, in the order given: [['year', 'make'], ['price']]
   * draws two lists. Null draws none.
   */
  readonly columnIdsList = input<readonly (readonly string[])[] | null>();
  readonly allColumns = input<readonly GridColumn[]>([]);
  /**
   * Keyed by column id. True or a number other than 0 disables the checkbox; false, 0 or a missing
   * id leaves it enabled.
   */
  readonly disabledSelectors = input<Record<string, boolean | number> | null>();
  /**
   * Without a text the button isn't drawn, so headerButtonClicked can't fire.
   */
  readonly headerButtonText = input<string | null>(null);
  readonly headerButtonDisabled = input(false, { transform: flag });

  readonly onChange = output<ColumnChange>();
  readonly headerButtonClicked = output();

  /**
   * An id without a matching column gives undefined. The template allows for that, and still draws
   * the checkbox, without a label.
   */
  protected columnOf(id: string): GridColumn | undefined {
    return this.allColumns().find((column) => column.id === id);
  }
}
