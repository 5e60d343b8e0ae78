/*
 * Defines the columns of the trade list and which of them are shown. A definition ties a column id
 * to the record field it displays and to the key the server sorts by. Selectors and defaults refer
 * to columns by id, so an id has to be renamed in both places.
 */
import { Injectable } from '@angular/core';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import type { ColumnDefinition, ColumnProps } from '@app/ui/grid/model/config';

/** Label keys are the columns' own names, but for the price. */
@Injectable({ providedIn: 'root' })
export class TradeListColumns extends BaseColumnFactory {
  /**
   * The path is the record's name for a field and the sort key the server's: price shows
   * valueDisplay but sorts by market. History has no path, as its cell reads the record itself.
   */
  readonly all = (): ColumnDefinition[] => [
    this.column('date', 'date', '90px', 'date', 'date'),
    this.column('price', 'price', '90px', 'valueDisplay', 'market'),
    this.column('odometer', 'odometer', '100px', 'odometerDisplay', 'mileage'),
    this.column('exterior_color', 'exteriorColor', '110px', 'exteriorColor', 'color', {
      dataType: 'component',
      componentName: 'TradeRecordColorDisplayComponent',
    }),
    this.column('history', 'history', '80px', null, 'vhr_damage', {
      dataType: 'component',
      componentName: 'TradeRecordVhrStatusComponent',
    }),
    this.column('options', 'options', '350px', 'optionsDisplay', 'options', {
      valueTooltipEnabled: true,
      tooltipPosition: 'before',
    }),
  ];

  override standardColumnSelectors(): string[][] {
    return [['date', 'price', 'odometer', 'options', 'exterior_color', 'history']];
  }

  override defaultColumnsByScreenSize() {
    const [columns = []] = this.standardColumnSelectors();
    return { desktop: columns, tablet: columns, mobile: columns };
  }

  private column(
    id: string,
    label: string,
    width: string,
    valuePath: string | null,
    apiSortKey: string,
    others?: Partial<ColumnProps>,
  ): ColumnDefinition {
    // The extras are spread last, so they win over the common settings.
    return this.createColDef({
      id,
      width,
      valuePath,
      apiSortKey,
      label: this.translate(label),
      isSortable: true,
      ...others,
    });
  }
}
