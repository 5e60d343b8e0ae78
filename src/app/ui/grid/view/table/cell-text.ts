/*
 * Reads a column's value from a record and makes a string of it, translated where the column asks
 * for that.
 */
import type { TextInput, TranslationService } from '@app/core/translation/translation.service';
import { CellDataType, ColumnDefinition } from '../../model/config';
import type { GridRecord } from '../../model/record';

/** What a cell of text shows. */
export function cellText(
  column: ColumnDefinition,
  record: GridRecord,
  texts: TranslationService,
): string {
  const value = ColumnDefinition._value(column, record);
  // `==` covers undefined as well; 0 and false go on to be shown.
  if (value == null) return '';
  const isKey = column.dataType === CellDataType.translation || column.translateValue;
  return isKey ? texts.translateInput(value as TextInput) : String(value);
}
