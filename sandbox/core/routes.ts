import { readdir } from 'node:fs/promises';
import type { Call } from './call.ts';

type NameIn<Part extends string> = Part extends '*'
  ? 'rest'
  : Part extends `:${infer Name}.${string}`
    ? Name
    : Part extends `:${infer Name}`
      ? Name
      : never;

/** The names of a path's parameters: `/a/:id/b/:file.pdf` has "id" and "file", `/a/*` has "rest". */
export type Names<Path extends string> = Path extends `${infer Part}/${infer Rest}`
  ? NameIn<Part> | Names<Rest>
  : NameIn<Path>;

export type Handler<Name extends string = string> = (call: Call<Name>) => unknown;

const OPEN = Symbol('open');

interface Route {
  key: string;
  method: string;
  pattern: RegExp;
  handler: Handler;
  open: boolean;
  rank: string;
}

export interface Match {
  key: string;
  handler: Handler;
  open: boolean;
  params: Record<string, string>;
}

/** The routes of one area: method and path, back end first, each with what answers it. */
export function routes<Key extends string>(table: { [K in Key]: Handler<Names<K>> }): Record<
  string,
  Handler
> {
  return table as unknown as Record<string, Handler>;
}

/** Marks a route that answers without a session. */
export function open<Name extends string>(handler: Handler<Name>): Handler<Name> {
  return Object.assign((call: Call<Name>) => handler(call), { [OPEN]: true });
}

export class Router {
  private readonly routes: Route[] = [];

  /** Takes every file of the folder. A path that two files claim is a mistake, so it stops the start. */
  async load(folder: URL): Promise<void> {
    const names = (await readdir(folder)).filter((name) => /(?<!\.test)\.ts$/.test(name)).sort();
    const files = await Promise.all(names.map((name) => import(new URL(name, folder).href)));
    files.forEach((file, index) => this.add(file.default ?? {}, names[index] ?? ''));
    this.routes.sort((left, right) => (left.rank < right.rank ? -1 : 1));
  }

  find(method: string, path: string): Match | undefined {
    for (const route of this.routes) {
      const found = route.method === method && route.pattern.exec(path);
      if (!found) continue;
      const params = Object.fromEntries(
        Object.entries(found.groups ?? {}).map(([name, value]) => [name, decode(value)]),
      );
      return { key: route.key, handler: route.handler, open: route.open, params };
    }
    return undefined;
  }

  /** The methods that a path has: tells a wrong method from an unknown path. */
  methods(path: string): string[] {
    return this.routes.filter((route) => route.pattern.test(path)).map((route) => route.method);
  }

  private add(table: Record<string, Handler>, file: string): void {
    for (const [key, handler] of Object.entries(table)) {
      const [method = '', path = ''] = key.split(' ');
      if (!path.startsWith('/')) throw new Error(`${file}: "${key}" is not a method and a path.`);
      const rank = rankOf(path);
      if (this.routes.some((route) => route.method === method && route.rank === rank)) {
        throw new Error(`${file}: "${key}" has been defined already.`);
      }
      this.routes.push({
        key,
        method,
        pattern: patternOf(path),
        handler,
        open: OPEN in handler,
        rank,
      });
    }
  }
}

function patternOf(path: string): RegExp {
  const source = path
    .replace(/\/$/, '')
    .replace(/[.+?()[\]]/g, '\\$&')
    .replace(/\/:(\w+)/g, '/(?<$1>[^/]+)')
    .replace(/\*$/, '(?<rest>.*)');
  return new RegExp(`^${source}/?$`);
}

/** Sorts fixed parts before parameters with an ending, then come bare parameters, then a rest. */
function rankOf(path: string): string {
  return path
    .replace(/\/$/, '')
    .split('/')
    .map((part) => (part === '*' ? '~~' : part.replace(/^:\w+(?=\W)/, '}').replace(/^:\w+/, '~')))
    .join('/');
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
