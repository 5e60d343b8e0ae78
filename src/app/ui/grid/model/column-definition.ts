import { getByPath } from '@app/core/utils/records';
import type { StyleRecord } from '@app/ui/ui-text';
import type { OfRecord } from './record';
import { SortingDirection } from './sorting';

/** How a column draws its values. */
export const CellDataType = {
  checkbox: 'checkbox',
  image: 'image',
  string: 'string',
  number: 'number',
  translation: 'translation',
  component: 'component',
} as const;
export type CellDataType = (typeof CellDataType)[keyof typeof CellDataType];

/** Class names for the cells of a column. */
export const GridCellClass = {
  rightAligned: 'right-aligned',
  zeroPadding: 'zero-padding',
  uppercase: 'uppercase',
  lowercase: 'lowercase',
  capitalize: 'capitalize',
  /** A pale background on phones, for the selection column. */
  powderBlueBgMobile: 'powder-blue-bg-mobile',
} as const;
export type GridCellClass = (typeof GridCellClass)[keyof typeof GridCellClass];

export const GridColumnIds = { SELECTION_CHECKBOX: 'selection_checkbox' } as const;

export type TooltipPosition = 'above' | 'below' | 'left' | 'right' | 'before' | 'after';

export interface ColumnDefinition {
  id: string;
  label: string | null;
  /** Where the value is in the record, such as "vehicle.make". */
  valuePath: string | null;
  isSortable: boolean;
  /** The back end's sort key, or several separated by commas; the value path unless given. */
  apiSortKey: string | null;
  defaultSortDirection: SortingDirection;
  /** For columns of which "ascending" doesn't say what comes first. */
  directionLabels: Record<SortingDirection, string> | null;
  headerLabelHidden: boolean;
  fontSize: string | null;
  valueTooltipEnabled: boolean;
  tooltipPosition: TooltipPosition;
  /** Gives the value; a text names a field of the record. */
  getValue: string | OfRecord<[column: ColumnDefinition], unknown> | null;
  translateValue: boolean;
  width: string | null;
  minWidth: string | null;
  maxWidth: string | null;
  flex: string | number | null;
  headerCellStyle: StyleRecord;
  bodyCellStyle: StyleRecord;
  bodyTdStyle: StyleRecord;
  bodyTextStyle: StyleRecord;
  headerCellClass: string | null;
  bodyCellClass: string | null;
  bodyTdClass: string | null;
  bodyTextClass: string | null;
  /** The cell draws its value anew when a refresh event for its record arrives. */
  refreshEnabled: boolean;
  dragEnabled: boolean;
  dataType: CellDataType;
  /** Columns that are switched off when this one is switched on. */
  mutuallyExclusiveColumns: string[] | null;
  /** The component of a "component" column, by the name its list gives it. */
  componentName: string | null;
  /** Inputs of the component and where their values are in the record. */
  componentPropsFromPropertyPaths: Record<string, string>;
  /** Inputs of the component that are the same in every row. */
  componentProps: Record<string, unknown>;
}

export type ColumnProps = Partial<ColumnDefinition> & Pick<ColumnDefinition, 'id'>;

const defaults: Omit<ColumnDefinition, 'id'> = {
  label: null,
  valuePath: null,
  isSortable: false,
  apiSortKey: null,
  defaultSortDirection: SortingDirection.Ascending,
  directionLabels: null,
  headerLabelHidden: false,
  fontSize: null,
  valueTooltipEnabled: false,
  tooltipPosition: 'above',
  getValue: null,
  translateValue: false,
  width: null,
  minWidth: null,
  maxWidth: null,
  flex: null,
  headerCellStyle: {},
  bodyCellStyle: {},
  bodyTdStyle: {},
  bodyTextStyle: {},
  headerCellClass: null,
  bodyCellClass: null,
  bodyTdClass: null,
  bodyTextClass: null,
  refreshEnabled: false,
  dragEnabled: true,
  dataType: CellDataType.string,
  mutuallyExclusiveColumns: null,
  componentName: null,
  componentPropsFromPropertyPaths: {},
  componentProps: {},
};

export const ColumnDefinition = {
  create(props: ColumnProps): ColumnDefinition {
    checkColumn(props);
    return { ...defaults, ...props, apiSortKey: props.apiSortKey || props.valuePath || null };
  },

  createMany(columns?: readonly (ColumnProps | null | undefined)[] | null): ColumnDefinition[] {
    return (columns ?? []).filter((column) => column != null).map(ColumnDefinition.create);
  },

  isCheckbox: (column: Pick<ColumnDefinition, 'dataType'>) =>
    column.dataType === CellDataType.checkbox,

  _sortKey: (column: ColumnDefinition) => column.apiSortKey || column.valuePath,

  _value(column: ColumnDefinition, record: Parameters<OfRecord<[], unknown>>[0]): unknown {
    const { getValue, valuePath } = column;
    if (typeof getValue === 'function') return getValue(record, column);
    if (getValue) return record[getValue];
    return valuePath ? getByPath(record, valuePath) : undefined;
  },
};

function checkColumn(props: ColumnProps): void {
  if (!props) throw new Error('props is required.');
  const { id, dataType, isSortable, componentName, valuePath, getValue, apiSortKey } = props;
  if (!id) throw new Error('id is required');
  if (dataType === CellDataType.image && isSortable !== false) {
    throw new Error(`isSortable must be false for dataType "${dataType}".`);
  }
  if (dataType === CellDataType.component && !componentName) {
    throw new Error("componentName is required when dataType is 'component'");
  }
  const needsValue = dataType === 'image' || dataType === 'number' || dataType === 'string';
  if (needsValue && !valuePath && !getValue) {
    throw new Error('at least one of valuePath and getValue are required');
  }
  if (isSortable && !apiSortKey && !valuePath) {
    throw new Error('sortable column declared without a sort key');
  }
}
