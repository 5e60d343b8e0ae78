/** An answer with a status or headers of its own. Anything else that a route returns is sent as JSON with 200. */
export class Reply {
  readonly status: number;
  readonly body: unknown;
  readonly headers: Record<string, string>;

  constructor(status: number, body: unknown, headers: Record<string, string> = {}) {
    this.status = status;
    this.body = body;
    this.headers = headers;
  }
}

/** Thrown by a route to refuse: `throw refuse(400, { email: ['Enter a valid address.'] })`. */
export class Refusal extends Error {
  readonly reply: Reply;

  constructor(reply: Reply) {
    super(`refused with ${reply.status}`);
    this.reply = reply;
  }
}

export const reply = (status: number, body: unknown, headers?: Record<string, string>) =>
  new Reply(status, body, headers);

export const refuse = (status: number, body: unknown) => new Refusal(new Reply(status, body));

export const notFound = (detail = 'Not found.') => refuse(404, { detail });

export const forbidden = (detail = 'You do not have permission to perform this action.') =>
  refuse(403, { detail });

export const html = (text: string, status = 200) =>
  new Reply(status, text, { 'Content-Type': 'text/html; charset=utf-8' });

export const redirect = (address: string) => new Reply(302, '', { Location: address });

/** A file to show or to download. */
export const file = (content: string | Uint8Array, type: string, name?: string) =>
  new Reply(
    200,
    content,
    name
      ? { 'Content-Type': type, 'Content-Disposition': `attachment; filename="${name}"` }
      : { 'Content-Type': type },
  );

/** A picture that always looks the same at its address. */
export const drawing = (picture: string) =>
  new Reply(200, picture, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=86400' });

/** Tolvan's envelope: status 0 is good. */
export const done = (data: unknown = {}) => ({ status: 0, data });
export const undone = (message: string, status = 1) => ({ status, message });

/** The envelope of the Brontide API's ad-hoc endpoints. */
export const valid = (data: unknown = null) => ({ is_valid: true, messages: [], data });
export const invalid = (...messages: string[]) => ({ is_valid: false, messages, data: null });
