export const VIN_LENGTH = 17;

/**
 * The vehicle's own number or, while it has none, one that was made up for its trim: good for values and
 * comparisons. The car that bears a made-up one is another, so this is no `string`, by which a car's past
 * is asked for.
 */
export type TrimVin = string | { readonly isMadeUp: true };

/** For addresses, and for whoever compares vehicles. */
export const textOfTrimVin = (vin: TrimVin | null | undefined): string => (vin ?? '') as string;

/** Letters that look like digits are not used. */
const VIN_FORM = /^[A-HJ-NPR-Z0-9]{17}$/;
/** In a sentence, as in "VIN: 1HGCM82633A004352, thanks". */
const VIN_WITHIN = /\b(?=\w*\d)[A-Z0-9]{17}\b/;
const CHECK_DIGIT_INDEX = 8;
const WEIGHTS = [8, 7, 6, 5, 4, 3, 2, 10, 0, 9, 8, 7, 6, 5, 4, 3, 2];
const LETTER_VALUES: Readonly<Record<string, number>> = {
  ...{ A: 1, B: 2, C: 3, D: 4, E: 5, F: 6, G: 7, H: 8 },
  ...{ J: 1, K: 2, L: 3, M: 4, N: 5, P: 7, R: 9 },
  ...{ S: 2, T: 3, U: 4, V: 5, W: 6, X: 7, Y: 8, Z: 9 },
};

/** The VIN of a typed, pasted or scanned text; empty when nothing usable remains. */
export function cleanVin(text: string | null | undefined): string {
  const given = (text ?? '').toUpperCase();
  const [vin] = VIN_WITHIN.exec(given) ?? [given.replace(/^\W*VIN\b|[^A-Z0-9]/g, '')];
  // Import stickers put an "I" in front of the VIN in their barcode.
  return vin.length === VIN_LENGTH + 1 && vin.startsWith('I') ? vin.slice(1) : vin;
}

export function isCompleteVin(text: string | null | undefined): boolean {
  return VIN_FORM.test((text ?? '').toUpperCase());
}

/** A text that may be used as a VIN; strictly, its check digit must be right too. */
export function isValidVin(text: string | null | undefined, strict = false): boolean {
  return isCompleteVin(text) && (!strict || hasValidVinCheckDigit(text));
}

export function hasValidVinCheckDigit(text: string | null | undefined): boolean {
  const vin = (text ?? '').toUpperCase();
  if (!VIN_FORM.test(vin)) return false;
  const sum = WEIGHTS.reduce((total, weight, index) => total + weight * valueAt(vin, index), 0);
  const remainder = sum % 11;
  return vin.charAt(CHECK_DIGIT_INDEX) === (remainder === 10 ? 'X' : String(remainder));
}

/** A scanned code that isn't a VIN names an offer. */
export function isOfferCode(text: string | null | undefined): boolean {
  return !!text?.trim() && !isCompleteVin(cleanVin(text));
}

/** The plugin answers with the text itself or with a record that holds it. */
export function vinFromScanResult(result: unknown): string {
  const text = typeof result === 'string' ? result : (result as { text?: string } | null)?.text;
  const vin = cleanVin(text);
  return isCompleteVin(vin) ? vin : (text ?? '').trim();
}

function valueAt(vin: string, index: number): number {
  const character = vin.charAt(index);
  return LETTER_VALUES[character] ?? Number(character);
}
