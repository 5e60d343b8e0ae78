/** Column ids that the user can switch on and off, in side-by-side lists. */
export interface ColumnSelectorGroup {
  label: string | null;
  columns: string[][];
  isActive: boolean;
}

/** The column chooser. */
export interface ColumnSelectorsConfig {
  standard: ColumnSelectorGroup;
  special: ColumnSelectorGroup;
  /**
   * Null if none was given and the number of lists has no width of its own.
   */
  dropdownWidth: string | null;
  dropdownTopArrowPositionFromRight: string;
  /** Columns that are never shown. */
  disabled: Record<string, boolean>;
  /** For back ends that send the values of shown columns only. */
  triggerExecutionOnChange: boolean;
}

export interface ColumnSelectorGroupProps {
  label?: string | null;
  /** One list of ids, or several that stand side by side. */
  columns?: readonly string[] | readonly (readonly string[])[] | null;
  /**
   * Unless given, a group is active when at least one of its lists holds an id. An explicit false
   * wins even over filled lists.
   */
  isActive?: boolean | null;
}

export interface ColumnSelectorsProps {
  standard?: ColumnSelectorGroupProps | null;
  special?: ColumnSelectorGroupProps | null;
  dropdownWidth?: string | null;
  dropdownTopArrowPositionFromRight?: string | null;
  /**
   * An array disables each id in it; a record can also hold false or 0 for ids that stay enabled.
   */
  disabled?: readonly string[] | Readonly<Record<string, boolean | number>> | null;
  triggerExecutionOnChange?: boolean | null;
}

/**
 * Keyed by the number of side-by-side lists in one group, not by the number of groups.
 */
const widthByGroupCount: Record<number, string> = { 1: '220px', 2: '390px', 3: '527px' };

export const ColumnSelectorGroup = {
  create(props?: ColumnSelectorGroupProps | null): ColumnSelectorGroup {
    const columns = toLists(props?.columns);
    return {
      label: props?.label ?? null,
      columns,
      isActive: props?.isActive ?? columns.some(({ length }) => length > 0),
    };
  },
};

export const ColumnSelectorsConfig = {
  create(props?: ColumnSelectorsProps | null): ColumnSelectorsConfig {
    const standard = ColumnSelectorGroup.create(props?.standard);
    const special = ColumnSelectorGroup.create(props?.special);
    // An inactive group counts as 0, and the larger count decides, not the sum: active groups with
    // one and three lists give '527px'. With both inactive the count is 0, which has no entry, so
    // the width is null.
    const counts = [standard, special].map((group) => (group.isActive ? group.columns.length : 0));
    return {
      standard,
      special,
      dropdownWidth: props?.dropdownWidth ?? widthByGroupCount[Math.max(...counts)] ?? null,
      dropdownTopArrowPositionFromRight: props?.dropdownTopArrowPositionFromRight ?? '12px',
      disabled: toFlags(props?.disabled),
      triggerExecutionOnChange: !!props?.triggerExecutionOnChange,
    };
  },
};

/**
 * Brings both accepted shapes into one: ['a', 'b'] becomes [['a', 'b']], while [['a'], ['b']]
 * stays two lists. The arrays are new, so changing them leaves the caller's alone.
 */
function toLists(columns: ColumnSelectorGroupProps['columns']): string[][] {
  if (!columns?.length) return [];
  const lists = columns.filter((entry): entry is readonly string[] => typeof entry !== 'string');
  if (lists.length) return lists.map((list) => [...list]);
  return [columns.filter((entry): entry is string => typeof entry === 'string')];
}

/**
 * Both ['a'] and { a: 1 } give { a: true }, { a: 0 } gives { a: false }, and null gives an empty
 * record.
 */
function toFlags(disabled: ColumnSelectorsProps['disabled']): Record<string, boolean> {
  const entries = Array.isArray(disabled)
    ? disabled.map((id) => [id, true])
    : Object.entries(disabled ?? {}).map(([id, isDisabled]) => [id, !!isDisabled]);
  return Object.fromEntries(entries);
}
