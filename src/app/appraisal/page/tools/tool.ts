/** An entry of the tools menu. */
export interface Tool {
  /** A text key, or a finished text. */
  label: string;
  run: () => unknown;
}

export interface ToolSection {
  title: string;
  tools: Tool[];
}
