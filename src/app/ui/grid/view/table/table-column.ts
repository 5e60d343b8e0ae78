import { CellDataType, ColumnDefinition } from '../../model/config';
import type { StyleRecord } from '@app/ui/ui-text';

/** A column as its cells need it, worked out once for all of them. */
export interface TableColumn {
  definition: ColumnDefinition;
  id: string;
  class: string;
  style: StyleRecord | null;
  /** The cell is a text and nothing else. Most are, and pages have thousands of them. */
  isPlain: boolean;
}

const plainTypes: readonly CellDataType[] = [
  CellDataType.string,
  CellDataType.number,
  CellDataType.translation,
];

export function toTableColumn(definition: ColumnDefinition, isTruncated: boolean): TableColumn {
  const { id, dataType, width, fontSize, bodyTdClass, bodyTdStyle } = definition;
  const classes = ['cell', dataType, isTruncated && width && 'truncated', bodyTdClass];
  return {
    definition,
    id,
    class: classes.filter(Boolean).join(' '),
    style: fontSize || hasKeys(bodyTdStyle) ? { 'font-size': fontSize, ...bodyTdStyle } : null,
    isPlain: isPlain(definition),
  };
}

function isPlain(column: ColumnDefinition): boolean {
  const { dataType, valueTooltipEnabled, bodyCellClass, bodyTextClass } = column;
  return (
    plainTypes.includes(dataType) &&
    !valueTooltipEnabled &&
    !bodyCellClass &&
    !bodyTextClass &&
    !hasKeys(column.bodyCellStyle) &&
    !hasKeys(column.bodyTextStyle)
  );
}

function hasKeys(style: StyleRecord): boolean {
  return Object.keys(style).length > 0;
}
