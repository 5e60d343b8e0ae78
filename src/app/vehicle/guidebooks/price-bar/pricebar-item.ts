/** One position of a user's price bar, in order. "none" is an empty one. */
export interface PricebarItem {
  name: string;
  /** The value set of a guidebook, and a condition of it. */
  market?: string;
  condition?: string;
  [field: string]: unknown;
}

export interface PricebarMetadataEntry {
  label?: string;
  editable: boolean;
  markets?: { name: string; conditions: string[] }[];
}

/** What the user may place in the price bar, by the items' names. */
export type PricebarMetadata = Record<string, PricebarMetadataEntry>;
