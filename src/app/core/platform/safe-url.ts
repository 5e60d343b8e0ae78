const SAFE_PROTOCOLS = ['http:', 'https:', 'tel:', 'mailto:'];

/**
 * The address when it may be opened, else null. Addresses come from listings, reports and
 * typed text: a script address would run with the application's rights.
 */
export function safeUrl(address: string | null | undefined): string | null {
  const text = address?.trim();
  if (!text) return null;
  try {
    return SAFE_PROTOCOLS.includes(new URL(text, document.baseURI).protocol) ? text : null;
  } catch {
    return null;
  }
}

/** A complete web address, as typed by a user. */
export function isValidUrl(text: string | null | undefined): boolean {
  const address = text?.trim();
  if (!address || !URL.canParse(address)) return false;
  return /^https?:$/.test(new URL(address).protocol);
}
