/** One row of a settings page, as a table of rows holds it. */
export class SettingRow {
  id: string | number | null = null;
  label: string | null = null;
  description: string | null = null;
  value: unknown = null;
  /** The settings field that the row shows and changes. */
  propertyPath: string | null = null;
  buttonText: string | null = null;
  /** The control whose state governs the text button. */
  buttonId: string | number | null = null;
  controlVisible = true;
  isAccented = false;

  static create(partial?: Partial<SettingRow> | null): SettingRow {
    return Object.assign(new SettingRow(), partial);
  }

  /** The present value of each row's field. */
  static getValuesDict(
    rows?: readonly SettingRow[] | null,
    source?: object | null,
  ): Record<string, unknown> {
    if (!source) return {};
    const fields = source as Record<string, unknown>;
    const paths = (rows ?? []).flatMap(({ propertyPath }) => propertyPath || []);
    return Object.fromEntries(paths.map((path) => [path, fields[path]]));
  }
}
