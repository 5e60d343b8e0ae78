import { safeUrl } from './safe-url';

/** Back ends write these words where a picture's address is missing. */
const NO_ADDRESS = ['null', 'undefined', 'none', 'na', 'n/a'];

export function isInvalidImageUrl(address: string | null | undefined): boolean {
  const text = address?.trim();
  if (!text || NO_ADDRESS.includes(text.toLowerCase())) return true;
  return !/^(data:image\/|blob:)/.test(text) && safeUrl(text) === null;
}
