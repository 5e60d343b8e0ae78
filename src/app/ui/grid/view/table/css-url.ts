import { isInvalidImageUrl } from '@app/core/platform/image-url';

/** A picture's address, which comes from outside, as a CSS image. */
export function cssUrl(address: string | null | undefined): string | null {
  if (!address || isInvalidImageUrl(address)) return null;
  const escaped = address
    .trim()
    .replace(/["\\\n\r\f]/g, (sign) => `\\${sign.charCodeAt(0).toString(16)} `);
  return `url("${escaped}")`;
}
