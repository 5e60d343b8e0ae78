import type { IncomingHttpHeaders } from 'node:http';
import { refuse } from './answers.ts';
import { personOfCall } from './session.ts';
import type { World } from './world.ts';
import type { Dealer } from '../seeds/dealers.ts';
import { dealers } from '../seeds/dealers.ts';
import type { Person } from '../seeds/people.ts';

/** One request, as a route sees it. */
export class Call<Name extends string = string> {
  readonly method: string;
  readonly url: URL;
  readonly params: Record<Name, string>;
  readonly headers: IncomingHttpHeaders;
  readonly world: World;
  /** Parsed JSON, the fields of a form, or text. */
  readonly body: unknown;
  /** The files of a form, each under the name of its field. */
  readonly files: readonly { field: string; file: File }[];

  private found: Person | null | undefined;

  constructor(fields: {
    method: string;
    url: URL;
    params: Record<string, string>;
    headers: IncomingHttpHeaders;
    world: World;
    body: unknown;
    files: { field: string; file: File }[];
  }) {
    this.method = fields.method;
    this.url = fields.url;
    this.params = fields.params as Record<Name, string>;
    this.headers = fields.headers;
    this.world = fields.world;
    this.body = fields.body;
    this.files = fields.files;
  }

  get query(): URLSearchParams {
    return this.url.searchParams;
  }

  /** The user who asks, or null. */
  get visitor(): Person | null {
    if (this.found === undefined) this.found = personOfCall(this);
    return this.found;
  }

  /** The user who asks. Without one the call is refused. */
  get user(): Person {
    if (!this.visitor)
      throw refuse(401, { detail: 'Authentication credentials were not provided.' });
    return this.visitor;
  }

  /** The dealership that the user works for at the moment. */
  get dealer(): Dealer {
    const dealer = this.world.use(dealers).get(this.user.dealer_id);
    if (!dealer) throw refuse(403, { detail: 'The user belongs to no dealership.' });
    return dealer;
  }

  /** The body as the record that the route expects. Its members may be missing: check what matters. */
  record<T extends object = Record<string, unknown>>(): Partial<T> {
    const { body } = this;
    return body && typeof body === 'object' && !Array.isArray(body) ? (body as Partial<T>) : {};
  }
}
