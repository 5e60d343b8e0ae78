/*
 * Hands a cell its row, column, selection and swipe as inputs, and derives from the swipe
 * direction to which side the cell is shifted.
 */
import { Directive, computed, input } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { flag } from '@app/ui/input-transforms';
import type { ColumnDefinition } from '../../model/config';
import type { GridRecord } from '../../model/record';
import { SwipeDirection } from '../../model/swipe-direction';

/** Base of the lists' own cells: a "component" column gives each of them these inputs. */
@Directive()
export abstract class BaseGridCellComponent<Row extends object = GridRecord> extends BaseComponent {
  /**
   * Undefined until bound, and null is allowed too, so a cell must cope with having no row.
   */
  readonly record = input<Row | null>();
  readonly colDef = input<ColumnDefinition | null>();
  readonly isSelected = input(false, { transform: flag });
  readonly swipeDirection = input<SwipeDirection | null>();

  /**
   * Without a swipe direction both this and its counterpart are false.
   */
  readonly isShiftedLeft = computed(() => this.swipeDirection() === SwipeDirection.Left);
  readonly isShiftedRight = computed(() => this.swipeDirection() === SwipeDirection.Right);
}
