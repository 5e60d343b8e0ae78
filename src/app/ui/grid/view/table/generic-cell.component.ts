/*
 * Draws one cell: the column's data type picks a checkbox, a photo, a component of the list's own
 * or plain text. What is shown is computed from the inputs, so a new record or column updates the
 * cell, and only a change of the checkbox goes out. The text has three uses: it is printed, serves
 * as the photo's address and names the record in the checkbox's label.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { Translatable } from '@app/core/common/translatable';
import { TranslationService } from '@app/core/translation/translation.service';
import { getByPath } from '@app/core/utils/records';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { CellDataType, ColumnDefinition } from '../../model/column-definition';
import { GridRecord, recordId } from '../../model/record';
import type { SwipeDirection } from '../../model/swipe-direction';
import { cellText } from './cell-text';
import { GridPhotoComponent } from './grid-photo.component';
import { ListsDynamicRendererComponent } from './lists-dynamic-renderer.component';

export interface RecordCheck {
  /**
   * Can be null, so whoever listens must deal with a record without an id.
   */
  id: string | null;
  isSelected: boolean;
}

/** One value of a record, drawn as its column says. */
@Component({
  selector: 'generic-cell',
  imports: [GridCheckboxComponent, GridPhotoComponent, ListsDynamicRendererComponent, MatTooltip],
  template: `
    @let column = columnDefinition();
    @switch (column.dataType) {
      @case ('checkbox') {
        <grid-checkbox
          [aria-label]="checkLabel()"
          [isChecked]="isSelected()"
          (onChange)="onChecked.emit({ id: id(), isSelected: $event })"
        />
      }
      @case ('image') {
        <grid-photo showPlaceholderOnError [src]="text()" />
      }
      @case ('component') {
        <lists-dynamic-renderer
          [componentName]="column.componentName"
          [componentProps]="componentProps()"
        />
      }
      @case (null) {}
      @default {
        @if (column.valueTooltipEnabled) {
          <span
            [class]="column.bodyTextClass"
            [style]="textStyle()"
            [matTooltip]="text()"
            [matTooltipPosition]="tooltipPosition()"
            >{{ text() }}</span
          >
        } @else if (column.bodyTextClass || hasTextStyle()) {
          <span [class]="column.bodyTextClass" [style]="textStyle()">{{ text() }}</span>
        } @else {
          {{ text() }}
        }
      }
    }
  `,
  styleUrl: './cell-classes.scss',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      text-overflow: ellipsis;
    }
  `,
})
export class GenericCellComponent {
  readonly columnDefinition = input.required<ColumnDefinition>();
  readonly record = input.required<GridRecord>();
  readonly isSelected = input(false);
  readonly swipeDirection = input<SwipeDirection | null>(null);

  /**
   * The cell doesn't change its own `isSelected`; the new state has to come back through the
   * input.
   */
  readonly onChecked = output<RecordCheck>();

  private readonly translationService = inject(TranslationService);

  protected readonly id = computed(() => recordId(this.record()));

  /**
   * Computed only when read, so a column that draws a component doesn't pay for it.
   */
  protected readonly text = computed(() =>
    cellText(this.columnDefinition(), this.record(), this.translationService),
  );

  /** The value of a column of boxes is the name of its record. */
  protected readonly checkLabel = computed(() => {
    const name = this.text();
    return name ? this.translationService.label('grid.selectRow', name) : 'grid.selectRow';
  });

  /** A text can bring its own look: it holds over that of the column. */
  protected readonly textStyle = computed(() => {
    const column = this.columnDefinition();
    if (column.dataType !== CellDataType.translation) return column.bodyTextStyle;
    const value = ColumnDefinition._value(column, this.record());
    // The later spread wins: a column's red colour and bold weight with a value's blue colour give
    // blue and bold. A plain key has no style and keeps the column's.
    return value instanceof Translatable
      ? { ...column.bodyTextStyle, ...value.style }
      : column.bodyTextStyle;
  });
  /**
   * Lets the template leave out the span around a text that has neither class nor style.
   */
  protected readonly hasTextStyle = computed(() => Object.keys(this.textStyle()).length > 0);

  protected readonly tooltipPosition = computed(() => this.columnDefinition().tooltipPosition);

  /** The column's own properties hold over those that every cell gets. */
  protected readonly componentProps = computed(() => {
    const colDef = this.columnDefinition();
    const record = this.record();
    // Each entry pairs a property with a path in the record: `city` with `address.city` hands the
    // component that value as `city`.
    const paths = Object.entries(colDef.componentPropsFromPropertyPaths);
    // Later entries replace earlier ones of the same name: first what every cell gets, then values
    // read by path, then the fixed `componentProps`. A fixed `isSelected` would thus hide the real
    // selection from the component.
    return {
      record,
      colDef,
      swipeDirection: this.swipeDirection(),
      isSelected: this.isSelected(),
      ...Object.fromEntries(paths.map(([name, path]) => [name, getByPath(record, path)])),
      ...colDef.componentProps,
    };
  });
}
