import { NumberMask, decimalOf, isGrouped, readAmount, significantPart } from './number-mask';

/** The text of a field in three parts: what was entered, and what stands around it. */
export interface Entered {
  before: string;
  text: string;
  after: string;
  /** One key at a time, or at once: pasted, dictated, dropped, filled in by the browser. */
  by: 'key' | 'text' | 'backspace';
}

/** The amount in a field, and how it changes by what is entered there. */
export class AmountEntry {
  amount = '';
  /**
   * What is typed at the end, as it was typed: the third digit behind a point makes thousands of what
   * looked like cents, in "27.500".
   */
  private typed = '';

  hold(amount: string): void {
    this.amount = amount;
    this.typed = '';
  }

  /** Null for what isn't a number that the field can hold. */
  amountAfter({ before, text, after, by }: Entered, mask: NumberMask): string | null {
    const rest = significantPart(before + after, mask);
    if (by === 'backspace') return this.withoutLast(mask);
    if (by === 'text' || rest !== this.amount) this.typed = '';
    if (by === 'text') {
      const amount = readAmount(text, mask)?.replace('.', decimalOf(mask));
      return amount === undefined ? null : significantPart(before + amount + after, mask);
    }
    const isSeparator = /[.,]/.test(text);
    const isFigure = isSeparator || /\d/.test(text);
    if (isFigure && !/\d/.test(after)) return this.withLast(text, rest, mask);
    if (!isSeparator) return significantPart(before + text + after, mask);
    // In front of the last digits a point makes cents of them.
    const areCents = !rest.includes('.') && after.replace(/\D/g, '').length <= mask.precision;
    return areCents ? significantPart(before + decimalOf(mask) + after, mask) : rest;
  }

  private withLast(sign: string, amount: string, mask: NumberMask): string {
    const isDigit = /\d/.test(sign);
    // Cents that were there before stay cents.
    const [, cents] = this.typed ? [] : amount.split('.');
    if (cents !== undefined)
      return isDigit && cents.length < mask.precision ? amount + sign : amount;
    const text = this.typed || amount;
    if (!isDigit && /[.,]\d{0,2}$/.test(text)) return amount;
    this.typed = (isDigit && isGrouped(text) ? text.replace(/[.,]/g, '') : text) + sign;
    return readTyped(this.typed, mask) ?? amount;
  }

  /** What was typed behind the last sign but isn't shown goes with it. */
  private withoutLast(mask: NumberMask): string {
    let text = this.typed || this.amount;
    do text = text.slice(0, -1);
    while (text && [null, this.amount].includes(readTyped(text, mask)));
    const amount = readTyped(text, mask) ?? '';
    // In an emptied field no minus may wait for the next digit.
    if (this.typed) this.typed = amount && text;
    return amount;
  }
}

/** A point at the end stays in sight where cents may follow. */
function readTyped(text: string, mask: NumberMask): string | null {
  const amount = readAmount(text, mask);
  const isOpen = mask.precision > 0 && /[.,]$/.test(text) && !amount?.includes('.');
  return isOpen ? `${amount || '0'}.` : amount;
}
