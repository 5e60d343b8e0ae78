/** A session, or the means to open one, that an outside caller put into the address of a page. */
export interface UrlCredentials {
  idToken: string | null;
  accessToken: string | null;
  expiresIn: string | null;
  /** Base64 of the user name, a slash and the password. */
  token: string | null;
}

const CREDENTIAL_PARAMS = ['id_token', 'access_token', 'expires_in', 'token'];

export function credentialsIn(params: Record<string, string | undefined>): UrlCredentials {
  return {
    idToken: params['id_token'] ?? null,
    accessToken: params['access_token'] ?? null,
    expiresIn: params['expires_in'] ?? null,
    token: params['token'] ?? null,
  };
}

export function withoutCredentials(url: string): string {
  const [path = '', query = ''] = url.split(/\?(.*)/s);
  const isHarmless = (part: string) => !CREDENTIAL_PARAMS.includes(part.split('=')[0] ?? '');
  const rest = query.split('&').filter(isHarmless).join('&');
  return rest ? `${path}?${rest}` : path;
}

/** The password may itself hold slashes. Throws for a text that isn't base64. */
export function decodeLogin(token: string): { username: string; password: string } {
  // In an address "+" stands for a blank.
  const bytes = Uint8Array.from(atob(token.replaceAll(' ', '+')), (char) => char.charCodeAt(0));
  const [username = '', password = ''] = new TextDecoder().decode(bytes).split(/\/(.*)/s);
  return { username, password };
}
