import { safeUrl } from './safe-url';

/** Back ends write these words where a picture's address is missing. */
const NO_ADDRESS = ['null', 'undefined', 'none', 'na', 'n/a'];

export function isInvalidImageUrl(address: string | null | undefined): boolean {
  const text = address?.trim();
  if (!text || NO_ADDRESS.includes(text.toLowerCase())) return true;
  return !/^(data:image\/|blob:)/.test(text) && safeUrl(text) === null;
}

/** A picture's address, which comes from outside, as a CSS image. */
export function cssUrl(address: string | null | undefined): string | null {
  if (!address || isInvalidImageUrl(address)) return null;
  const escaped = address
    .trim()
    .replace(/["\\\n\r\f]/g, (sign) => `\\${sign.charCodeAt(0).toString(16)} `);
  return `url("${escaped}")`;
}
