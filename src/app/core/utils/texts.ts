import { ValidationPatterns } from '../common/patterns';
import { Translatable } from '../common/translatable';

type Nil = null | undefined;

export function safeTrim(text: string): string;
export function safeTrim(text: string | Nil): string | Nil;
export function safeTrim(text: string | Nil): string | Nil {
  return text?.trim?.() ?? text;
}

/** Enough of it to know it by, for a message. */
export const excerpt = (text: string): string => text.trim().replace(/(?<=^.{40}).+/s, '…');

/**
 * A line as it was meant: copied ones bring along blanks, signs that nobody sees, and blanks and
 * hyphens that only look like those of the keyboard.
 */
export function plainLine(text: string): string {
  return text
    .replace(/[\u00ad\u200b\u200e\u200f\u202a-\u202e\u2060\u2066-\u2069]/g, '')
    .replace(/[\u2010\u2011]/g, '-')
    .replace(/\s/g, ' ')
    .trim();
}

export function lowerCase(text: string): string;
export function lowerCase(text: string | Nil): string | Nil;
export function lowerCase(text: string | Nil): string | Nil {
  return text?.toLowerCase() ?? text;
}

export function contains(needle: unknown, haystack: string | readonly unknown[] | Nil): boolean {
  if (typeof haystack === 'string') return haystack.includes(String(needle));
  return !!haystack?.includes(needle);
}

export function digitsOnly(value: unknown): string {
  return String(value ?? '').replace(/\D/g, '');
}

export function splitText(text: string | Nil, separator: string): string[] {
  return text == null ? [] : text.split(separator);
}

/** Leaves out what is missing or an empty text. */
export function joinNonEmpty(list: readonly unknown[] | Nil, separator: string): string {
  return (list ?? []).filter((item) => item != null && item !== '').join(separator);
}

export function toStringOrNull(value: unknown): string | null {
  return value == null ? null : String(value);
}

export function possessiveName(name: string | Nil): string {
  if (!name) return '';
  return /s$/i.test(name) ? `${name}'` : `${name}'s`;
}

export function cityStateZipDisplay(
  city?: string | null,
  state?: string | null,
  zip?: string | null,
) {
  return joinNonEmpty([city, joinNonEmpty([state, zip], ' ')], ', ');
}

export function isValidEmail(text: string | Nil): boolean {
  return !!text && ValidationPatterns.EmailAddress.test(text);
}

/** The addresses of a list as mail programs copy it, "Ann Lee <ann@x.com>; bob@x.com", and the rest. */
export function readEmails(text: string): { emails: string[]; rest: string } {
  const entries = text.replace(/"[^"]*"/g, ' ').split(/[,;\n]/);
  const words = entries.flatMap(
    (entry) => /<([^<>]*)>/.exec(entry)?.[1]?.trim() ?? entry.split(/\s/),
  );
  const rest = words.filter((word) => !isValidEmail(word));
  return { emails: words.filter(isValidEmail), rest: joinNonEmpty(rest, ', ') };
}

/** As in "555-1234 ext. 12". */
const EXTENSION = /[a-z]+\.? *\d{1,4}\s*$/i;

/** Without the extension: records keep the number alone. */
export function phoneDigits(value: unknown): string {
  return digitsOnly(String(value ?? '').replace(EXTENSION, ''));
}

/** "(416) 555-1234"; digits beyond ten stand before it as the country code. */
export function phoneDisplay(value: unknown): string | null {
  const text = String(value ?? '').trim();
  const extension = EXTENSION.exec(text)?.[0];
  const digits = phoneDigits(text);
  if (!digits) return null;
  const country = digits.slice(0, -10);
  const [area, exchange, line] = [0, 3, 6].map((start) => digits.slice(country.length + start));
  const groups = [`(${area?.slice(0, 3)})`, joinNonEmpty([exchange?.slice(0, 3), line], '-')];
  return joinNonEmpty([country, ...groups, extension], ' ');
}

/** A key that is translated inside the parameters of another text. */
export function nestedKey(key: string): string {
  return `{{${key}}}`;
}

/** The first letter of every word large, the rest small where all was small or large: "Winnipeg BMW". */
export function toDisplayCase(text: string): string;
export function toDisplayCase(text: string | Nil): string | Nil;
export function toDisplayCase(text: string | Nil): string | Nil {
  const isWritten = /\p{Lu}\p{Ll}/u.test(text ?? '');
  const words = isWritten ? text : text?.toLowerCase();
  return words?.replace(/(^|[\s\-/(])\p{L}/gu, (start) => start.toUpperCase()) ?? text;
}

/** "body_type" to "Body Type". */
export function fieldLabel(field: string | Nil): string {
  return toDisplayCase((field ?? '').replace(/_+/g, ' ').trim());
}

/** Digits only: prices, counts and postal codes, a leading 0 included. */
export function isPositiveNumberText(text: string | Nil): boolean {
  return /^\d+$/.test(text ?? '');
}

export function mobilePhoneLabel(phone: string | Nil): Translatable | null {
  if (!phone) return null;
  return new Translatable('addressBook.contactDetail.details.mobilePhone', { phone });
}

/** How many letters must be changed, added or removed to make one text of the other. */
export function textDistance(a: string | Nil, b: string | Nil): number {
  const [from, to] = [[...(a ?? '').toLowerCase()], [...(b ?? '').toLowerCase()]];
  let row = to.map((_, index) => index + 1);
  from.forEach((letter, line) => {
    let [diagonal, left] = [line, line + 1];
    row = row.map((above, column) => {
      left = Math.min(above + 1, left + 1, diagonal + (letter === to[column] ? 0 : 1));
      diagonal = above;
      return left;
    });
  });
  return row.at(-1) ?? from.length;
}

/** From 0 for texts that share nothing to 1 for equal ones. */
export function textSimilarity(a: string | Nil, b: string | Nil): number {
  const longest = Math.max(a?.length ?? 0, b?.length ?? 0);
  return longest === 0 ? 1 : 1 - textDistance(a, b) / longest;
}
