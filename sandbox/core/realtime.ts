/*
 * Keeps one tree of JSON values in memory and serves it over WebSockets to clients that read,
 * write and listen. A client's message goes from greet(), which joins its frames, through
 * receive() to perform(), which checks the rules and acts on the tree. Each write, whether from a
 * client or from the sandbox's own code, ends in set(), which replaces the tree and announces the
 * path to the listeners. The tree stays empty until reset() fills it from the seed.
 */
import type { Server } from 'node:http';
import { WebSocketServer, type WebSocket } from 'ws';

type Tree = { [name: string]: Node };
type Node = Tree | string | number | boolean | null;

/**
 * Socket, path and tag together identify a listen; an unlisten must match all three.
 */
interface Listener {
  socket: WebSocket;
  path: string;
  /** The client numbers a listen that has a query; its data must carry the number. */
  tag?: number;
}

/**
 * The number r is sent back with the answer, so that the client can match the two; a names the
 * action and b holds its path, data, tag or credential.
 */
interface Request {
  r: number;
  a: string;
  b: { p?: string; d?: unknown; t?: number; cred?: string };
}

export type Reader = { uid: string } | null;

/** Says whether somebody may read or write a path. */
export type Rules = (reader: Reader, path: string, write: boolean) => boolean;

/**
 * Counted in string length, not in bytes.
 */
const FRAME = 16384;

/** The tree behind the realtime database, with the vendor client's protocol on top. */
export class Realtime {
  private tree: Node = null;
  private readonly listeners = new Set<Listener>();
  private readonly readers = new Map<WebSocket, Reader>();
  private readonly sockets = new WebSocketServer({ noServer: true });
  /** The data that each reset starts from. */
  seed: () => Tree = () => ({});
  /**
   * Until it is replaced, everybody may read and write everything.
   */
  allows: Rules = () => true;
  /**
   * Until it is replaced, no token is recognised and each login gets "invalid_token".
   */
  readerOf: (token: string) => Reader = () => null;

  attach(server: Server): void {
    server.on('upgrade', (request, socket, head) => {
      // Other upgrade requests are left untouched for whoever else listens on the server.
      if (!request.url?.startsWith('/.ws')) return;
      this.sockets.handleUpgrade(request, socket, head, (client) =>
        this.greet(client, request.headers.host ?? ''),
      );
    });
  }

  close(): void {
    for (const client of this.sockets.clients) client.terminate();
    this.sockets.close();
  }

  reset(): void {
    // Announcing the root makes each listener receive its own path afresh.
    this.tree = this.seed();
    this.announce('');
  }

  get(path: string): Node {
    // A missing part, or a plain value in the middle of the path, gives null; stored 0 and false
    // come back as they are.
    return parts(path).reduce<Node>(
      (node, part) => (isTree(node) ? (node[part] ?? null) : null),
      this.tree,
    );
  }

  set(path: string, value: unknown): void {
    this.tree = put(this.tree, parts(path), clean(value));
    this.announce(path);
  }

  /** Sets the members of a record and leaves the others. */
  update(path: string, fields: Record<string, unknown>): void {
    // Each member is a write of its own, so a listener above the record hears once for each. A
    // name with slashes reaches deeper into the record.
    for (const [name, value] of Object.entries(fields)) this.set(`${path}/${name}`, value);
  }

  /** A new value that nobody reads: it only tells the listeners that something has happened. */
  touch(path: string): void {
    // The random ending keeps two touches within one millisecond apart.
    this.set(path, `${Date.now()}-${Math.random().toString(36).slice(2, 8)}`);
  }

  private greet(client: WebSocket, host: string): void {
    this.readers.set(client, null);
    this.send(client, {
      t: 'c',
      d: { t: 'h', d: { ts: Date.now(), v: '5', h: host, s: 'sandbox' } },
    });
    // Zero means that no count is pending, so the next text is a whole message unless it is a bare
    // number.
    let expected = 0;
    let frames: string[] = [];
    client.on('message', (data) => {
      const text = String(data);
      // A bare number announces how many frames the next message has; "0" keeps the line alive.
      if (!expected && /^\d+$/.test(text)) {
        expected = Number(text);
        return;
      }
      // After "3", three texts are collected and joined, even if one of them consists of digits.
      // Without a count, the first text is already enough.
      frames.push(text);
      if (frames.length < expected) return;
      const whole = frames.join('');
      [expected, frames] = [0, []];
      this.receive(client, whole);
    });
    client.on('close', () => {
      this.readers.delete(client);
      for (const listener of this.listeners)
        if (listener.socket === client) this.listeners.delete(listener);
    });
  }

  private receive(client: WebSocket, text: string): void {
    const message = JSON.parse(text) as { t: string; d: Request };
    if (message.t !== 'd') return;
    const { r, a: action, b } = message.d;
    // Brings the path into the form that listeners are stored and compared in, without leading or
    // doubled slashes.
    const path = parts(b.p ?? '').join('/');
    // For a listen, perform() sends the present data itself, so the data goes out before this
    // answer.
    const status = this.perform(client, action, path, b);
    const good = action === 'g' ? this.get(path) : {};
    this.send(client, {
      t: 'd',
      d: { r, b: { s: status, d: status === 'ok' ? good : 'Permission denied' } },
    });
  }

  private perform(client: WebSocket, action: string, path: string, body: Request['b']): string {
    const reader = this.readers.get(client) ?? null;
    switch (action) {
      case 'auth':
      case 'gauth':
        // A token that is not recognised also ends an earlier login on this socket, since null
        // replaces the reader.
        this.readers.set(client, this.readerOf(body.cred ?? ''));
        return this.readers.get(client) ? 'ok' : 'invalid_token';
      case 'unauth':
        this.readers.set(client, null);
        return 'ok';
      case 'q':
        if (!this.allows(reader, path, false)) return 'permission_denied';
        this.listeners.add({ socket: client, path, tag: body.t });
        this.push({ socket: client, path, tag: body.t }, path);
        return 'ok';
      case 'g':
        return this.allows(reader, path, false) ? 'ok' : 'permission_denied';
      case 'n':
        // Removes each match, so a listen that was made twice ends with one call.
        for (const one of this.listeners) {
          if (one.socket === client && one.path === path && one.tag === body.t)
            this.listeners.delete(one);
        }
        return 'ok';
      case 'p':
      case 'm':
        if (!this.allows(reader, path, true)) return 'permission_denied';
        if (action === 'p') this.set(path, body.d);
        else this.update(path, body.d as Record<string, unknown>);
        return 'ok';
      default:
        return 'ok';
    }
  }

  /** Tells everybody who listens above, at or below the path. */
  private announce(path: string): void {
    // A change at a/b sends a/b to a listener on a, and a/b/c to a listener on a/b/c. A listener
    // on a/x hears nothing.
    const changed = parts(path).join('/');
    for (const listener of this.listeners) {
      if (isWithin(changed, listener.path)) this.push(listener, changed);
      else if (isWithin(listener.path, changed)) this.push(listener, listener.path);
    }
  }

  private push({ socket, tag }: Listener, path: string): void {
    const b = { p: path, d: this.get(path), ...(tag === undefined ? {} : { t: tag }) };
    this.send(socket, { t: 'd', d: { a: 'd', b } });
  }

  private send(client: WebSocket, message: unknown): void {
    const text = JSON.stringify(message);
    if (text.length <= FRAME) {
      client.send(text);
      return;
    }
    // [^] matches line breaks too, so nothing is lost. A text of 40000 characters is announced as
    // "3" and goes out as 16384, 16384 and 7232.
    const frames = text.match(new RegExp(`[^]{1,${FRAME}}`, 'g')) ?? [];
    client.send(String(frames.length));
    for (const frame of frames) client.send(frame);
  }
}

const parts = (path: string) => path.split('/').filter(Boolean);

const isTree = (node: Node): node is Tree => node !== null && typeof node === 'object';

/**
 * The added slash keeps "users2" from counting as part of "users".
 */
const isWithin = (path: string, base: string) =>
  !base || path === base || path.startsWith(`${base}/`);

/** The database keeps neither null nor empty records. */
function clean(value: unknown): Node {
  if (value === undefined || value === null) return null;
  if (typeof value !== 'object') return value as Node;
  // Works from the leaves up, so a record whose members all vanish vanishes too: {a: {b: null}}
  // becomes null. A list becomes a record with its indexes as names.
  const entries = Object.entries(value)
    .map(([name, member]) => [name, clean(member)] as const)
    .filter(([, member]) => member !== null);
  return entries.length ? Object.fromEntries(entries) : null;
}

/**
 * Copies each record along the path instead of changing it, so a node that get() returned earlier
 * stays as it was. Removing the last member removes its parents as well: null at a/b in {a: {b:
 * 1}} leaves null.
 */
function put(node: Node, [part, ...rest]: string[], value: Node): Node {
  if (part === undefined) return value;
  const tree = { ...(isTree(node) ? node : {}) };
  const member = put(tree[part] ?? null, rest, value);
  if (member === null) delete tree[part];
  else tree[part] = member;
  return Object.keys(tree).length ? tree : null;
}
