/*
 * Defines the columns of the rules list and which of them each screen size starts with. The column
 * ids tie the parts together: definitions carry them, the default sets pick by them, and the
 * number columns also use them as field names on the record. Each definition is a function that
 * all() calls to hand the grid the complete set. Phones use the checkbox and one column whose cell
 * draws the rest of the row.
 */
import { Injectable } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { numberDisplay } from '@app/core/utils/numbers';
import { BaseColumnFactory } from '@app/ui/grid/list/base-column-factory';
import {
  CellDataType,
  ColumnDefinition,
  ColumnProps,
  GridCellClass,
  GridColumnIds,
} from '@app/ui/grid/model/config';

/**
 * For columns built with number() the value here is also the field that is read, so changing it
 * changes the data shown and not just an identifier.
 */
export const RulesListColumnId = {
  SELECTION_CHECKBOX: GridColumnIds.SELECTION_CHECKBOX,
  NAME: 'name',
  VEHICLE_COUNT: 'vehicle_count',
  DURATION: 'duration',
  PURCHASE_COUNT: 'purchase_count',
  ENABLED: 'enabled',
  TRIGGERED_SUM_7D: 'triggered_sum_7d',
  TRIGGERED_WON_COUNT_7D: 'triggered_won_count_7d',
  TRIGGERED_WON_RATE_7D: 'triggered_won_rate_7d',
  MOBILE_ROW: 'rules_list_mobile_row',
} as const;

const Id = RulesListColumnId;
/**
 * Spread into the two columns that show prepared results and so don't go through number().
 */
const rightAligned = {
  headerCellClass: GridCellClass.rightAligned,
  bodyTdClass: GridCellClass.rightAligned,
};

/**
 * Takes the name used in the texts, not the column id: 'vehicleCount' gives
 * 'rulesList.columns.vehicleCount.label', while the id is 'vehicle_count'.
 */
const label = (name: string): string => `rulesList.columns.${name}.label`;

@Injectable({ providedIn: 'root' })
export class RulesListColumns extends BaseColumnFactory {
  override readonly DEFAULT_DESKTOP_COLUMNS = [
    Id.SELECTION_CHECKBOX,
    Id.NAME,
    Id.VEHICLE_COUNT,
    Id.DURATION,
    Id.PURCHASE_COUNT,
    Id.ENABLED,
    Id.TRIGGERED_SUM_7D,
    Id.TRIGGERED_WON_COUNT_7D,
    Id.TRIGGERED_WON_RATE_7D,
  ];

  selectionCheckbox = this.define({
    id: Id.SELECTION_CHECKBOX,
    dataType: CellDataType.checkbox,
    valuePath: 'title',
    width: '36px',
    dragEnabled: false,
  });
  name = this.define({
    id: Id.NAME,
    label: label('name'),
    valuePath: 'title',
    isSortable: true,
    minWidth: '200px',
    bodyTextStyle: { fontFamily: 'var(--font-medium)' },
  });
  vehicleCount = this.number(Id.VEHICLE_COUNT, 'vehicleCount', {
    isSortable: true,
    bodyTextStyle: {
      backgroundColor: BrontideColor.Iron,
      borderRadius: '10px',
      padding: '0 8px',
      lineHeight: '20px',
    },
  });
  /**
   * The cell shows a text prepared on the record, so sorting names the two date fields behind it
   * instead of the value path.
   */
  duration = this.define({
    id: Id.DURATION,
    label: label('duration'),
    valuePath: '_ext.durationDisplay',
    apiSortKey: 'start_date,end_date',
    isSortable: true,
    width: '200px',
  });
  purchaseCount = this.number(Id.PURCHASE_COUNT, 'purchaseCount', { isSortable: true });
  /**
   * The component is named as text, which must match a key of the components that the list
   * component passes to provideGrid.
   */
  enabled = this.define({
    id: Id.ENABLED,
    label: label('enabled'),
    valuePath: 'enabled',
    isSortable: true,
    dataType: CellDataType.component,
    componentName: 'RuleEnabledToggleCellComponent',
    width: '80px',
  });
  triggeredSumLast7Days = this.number(Id.TRIGGERED_SUM_7D, 'triggeredSumLast7Days');
  triggeredWonCountLast7Days = this.define({
    id: Id.TRIGGERED_WON_COUNT_7D,
    label: label('triggeredWonCountLast7Days'),
    valuePath: '_ext.triggeredWonCountDisplay',
    ...rightAligned,
    width: '104px',
  });
  triggeredWonRate7Days = this.define({
    id: Id.TRIGGERED_WON_RATE_7D,
    label: label('triggeredWonRate7Days'),
    valuePath: '_ext.triggeredWonRateDisplay',
    dataType: CellDataType.translation,
    ...rightAligned,
    bodyTextStyle: { padding: '2px 4px', borderRadius: '4px' },
    width: '120px',
  });
  /**
   * One cell draws the row's whole content, hence no header label and no padding around it.
   */
  mobileRow = this.define({
    id: Id.MOBILE_ROW,
    headerLabelHidden: true,
    dataType: CellDataType.component,
    componentName: 'RulesListMobileRowComponent',
    bodyTdClass: GridCellClass.zeroPadding,
    dragEnabled: false,
  });

  /**
   * The mobile row has to be included although no desktop set names it, because the mobile set
   * refers to it by id.
   */
  all(): ColumnDefinition[] {
    return [
      this.selectionCheckbox(),
      this.name(),
      this.vehicleCount(),
      this.duration(),
      this.purchaseCount(),
      this.enabled(),
      this.triggeredSumLast7Days(),
      this.triggeredWonCountLast7Days(),
      this.triggeredWonRate7Days(),
      this.mobileRow(),
    ];
  }

  /**
   * One group with the eight desktop columns other than the checkbox, which is thus not among the
   * columns offered for choice.
   */
  override standardColumnSelectors(): string[][] {
    return [this.DEFAULT_DESKTOP_COLUMNS.filter((id) => id !== Id.SELECTION_CHECKBOX)];
  }

  /**
   * Desktop and tablet get separate copies, so a change to one set reaches neither the other nor
   * the shared default.
   */
  override defaultColumnsByScreenSize() {
    return {
      desktop: [...this.DEFAULT_DESKTOP_COLUMNS],
      tablet: [...this.DEFAULT_DESKTOP_COLUMNS],
      mobile: [Id.SELECTION_CHECKBOX, Id.MOBILE_ROW],
    };
  }

  /**
   * Builds a count column whose id must equal the record's field, since both the path and getValue
   * read by it. Overrides are spread last and win: vehicleCount adds sorting and a style but keeps
   * the width of 104px.
   */
  private number(id: string, name: string, overrides: Partial<ColumnProps> = {}) {
    return this.define({
      id,
      label: label(name),
      valuePath: id,
      getValue: (rule) => numberDisplay(rule[id]),
      dataType: CellDataType.number,
      width: '104px',
      ...overrides,
    });
  }
}
