type Nil = null | undefined;

export function toQueryString(params: object | Nil, encode = false): string {
  return Object.entries(params ?? {})
    .filter(([, value]) => value != null)
    .map(([key, value]) => `${key}=${encode ? encodeURIComponent(value) : value}`)
    .join('&');
}

/** For one value of a query that is written without encoding. */
export function encodeQueryValue(text: string | Nil): string {
  return encodeURIComponent(text ?? '');
}

/** Neither query nor hash. */
export function urlPath(url: string | Nil): string {
  return (url ?? '').split(/[?#]/, 1)[0] ?? '';
}

/** The decoded query of an address, or of a bare query. */
export function urlQueryParams(url: string | Nil): Record<string, string> {
  const text = (url ?? '').split('#', 1)[0] ?? '';
  const start = text.indexOf('?');
  if (start === -1 && !text.includes('=')) return {};
  return Object.fromEntries(new URLSearchParams(text.slice(start + 1)));
}

export function withTrailingSlash(path: string | Nil): string {
  return path?.endsWith('/') ? path : `${path ?? ''}/`;
}

/** The same picture under a changed address, past every cache; also works on its own result. */
export function cacheBustUrl(address: string): string;
export function cacheBustUrl(address: string | Nil): string | null;
export function cacheBustUrl(address: string | Nil): string | null {
  if (!address) return address ?? null;
  const [path = '', query = ''] = address.split('?', 2);
  const kept = query.split('&').filter((pair) => pair && !pair.startsWith('refresh='));
  changes += 1;
  return `${path}?${[...kept, `refresh=${Date.now()}${changes}`].join('&')}`;
}

let changes = 0;

export function mailtoUrl(email: string | Nil): string | null {
  return email ? `mailto:${email}` : null;
}

/** "https://www.dealer.example/cars" to "dealer.example". */
export function websiteDisplay(address: string | Nil): string | null {
  if (!address) return null;
  const host = address.replace(/^[a-z][a-z\d+.-]*:\/\//i, '').split(/[/?#]/, 1)[0] ?? '';
  return host.replace(/^www\./i, '') || null;
}

/**
 * A short text that stands for a long one, such as a whole request. Wide enough that two texts
 * never share it by accident: the response cache would answer with another request's reply.
 */
export function hashText(text: string): string {
  let [a, b] = [0xdeadbeef, 0x41c6ce57];
  for (let index = 0; index < text.length; index++) {
    const code = text.charCodeAt(index);
    a = Math.imul(a ^ code, 2654435761);
    b = Math.imul(b ^ code, 1597334677);
  }
  a = Math.imul(a ^ (a >>> 16), 2246822507) ^ Math.imul(b ^ (b >>> 13), 3266489909);
  b = Math.imul(b ^ (b >>> 16), 2246822507) ^ Math.imul(a ^ (a >>> 13), 3266489909);
  return [text.length, b >>> 0, a >>> 0].map((part) => part.toString(36)).join('-');
}

export function isOnDemoRoute(): boolean {
  return /^\/demo(\/|$)/.test(location.pathname);
}
