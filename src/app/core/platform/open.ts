import { isNativeApp } from './device-tests';
import { nativeShell } from './native-shell';
import { safeUrl } from './safe-url';

/** Opens an outside page beside the application: in a new tab, or in the phone's browser. */
export function openUrl(address: string | null | undefined): void {
  const url = safeUrl(address);
  if (!url) return;
  if (isNativeApp() && openOnPhone('openInSystemBrowser', url)) return;
  openInNewTab(url);
}

export function openInNewTab(address: string | null | undefined): void {
  const url = safeUrl(address);
  if (!url) return;
  // A tab for a phone call or an e-mail would stay empty.
  if (/^(tel|mailto):/i.test(url)) location.href = url;
  else window.open(url, '_blank', 'noopener');
}

/** Opens a PDF document with the phone's viewer; in browsers in a new tab. */
export function openPdf(address: string | null | undefined): void {
  const url = safeUrl(address);
  if (!url) return;
  if (isNativeApp() && openOnPhone('openDocument', url)) return;
  openUrl(url);
}

export function dialPhoneNumber(phone: string | null | undefined): void {
  const number = phone?.replace(/[^\d+]/g, '');
  if (number) location.href = `tel:${number}`;
}

export function redirectTo(address: string, sameWindow = false): void {
  const url = safeUrl(address);
  if (!url) return;
  if (sameWindow) location.assign(url);
  else openUrl(url);
}

/**
 * Answers whether the text reached the clipboard: browsers can refuse it. Promise at the press what takes
 * a while: later they do. Without a text, what the clipboard holds stays.
 */
export async function copyToClipboard(text: string | Promise<string>): Promise<boolean> {
  const given = async () => (await text) || Promise.reject(new Error('There is nothing to copy.'));
  try {
    await navigator.clipboard.write([new ClipboardItem({ 'text/plain': given() })]);
    return true;
  } catch {
    const known = await text;
    return !!known && copyBySelection(known);
  }
}

/** Pages served without encryption, and some web views, have no clipboard interface. */
function copyBySelection(text: string): boolean {
  const area = document.createElement('textarea');
  area.value = text;
  area.style.cssText = 'position:fixed;opacity:0';
  document.body.append(area);
  area.select();
  const copied = document.execCommand('copy');
  area.remove();
  return copied;
}

function openOnPhone(operation: 'openInSystemBrowser' | 'openDocument', url: string): boolean {
  const shell = nativeShell();
  if (!shell[operation]) return false;
  shell[operation](new URL(url, document.baseURI).href);
  return true;
}
