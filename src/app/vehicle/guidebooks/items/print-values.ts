/** What a slot of the price bar shows, as a printed page takes it back. */
export interface PricebarPrintValues {
  /** Unset until the book has given its first values. */
  book?: string;
  index: number | null | undefined;
  /** Unset where the book has none. */
  price?: number;
  label?: string;
  readOnly?: true;
  readOnlyTrim?: string;
  disclaimer?: string;
}
