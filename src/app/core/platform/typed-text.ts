/** Characters that only control a device; they spoil printed pages and stored notes. */
const CONTROL_CHARACTERS = /[\u0000-\u0008\u000b\u000c\u000e-\u001f\u007f\u200b\ufeff]/g;

/**
 * The text of a note to keep. It is written back into the field at every key press, so it must
 * leave alone what is still being typed, a blank at the end above all.
 */
export function cleanNoteText(text: string | null | undefined): string {
  return (text ?? '').replace(/\r\n?/g, '\n').replace(CONTROL_CHARACTERS, '');
}

/** The form in which the back end takes phone numbers: the digits, without the country's 1. */
export function cleanPhone(phone: string | null | undefined): string {
  const digits = (phone ?? '').replace(/\D/g, '');
  return digits.length === 11 && digits.startsWith('1') ? digits.slice(1) : digits;
}
