import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import { Refusal, Reply, reply } from './core/answers.ts';
import { serveApp } from './core/app-files.ts';
import { readBody } from './core/body.ts';
import { Call } from './core/call.ts';
import { prepareChat } from './core/conversations.ts';
import { foreignPage } from './core/foreign-page.ts';
import { Router } from './core/routes.ts';
import { World } from './core/world.ts';
import { prepareRealtime } from './seeds/realtime.ts';

export interface SandboxOptions {
  /** 0 takes any free port. */
  port?: number;
  /** The port that plays somebody else's website. */
  foreignPort?: number;
  /** The folder of the built application, served beside the back ends. */
  app?: string;
  /** The users' time zone; this machine's when left out. */
  timezone?: string;
  /** A bad line: each answer comes by up to so many milliseconds later, most by far fewer. */
  lag?: number;
}

export interface Sandbox {
  url: string;
  foreignUrl: string;
  world: World;
  close(): Promise<void>;
}

const BACK_ENDS =
  /^\/(vexa|tolvan|brontide|nimbrel|quillon|identity|photos|outside|control|[\w.]+\.googleapis\.com)\//;
const LIVE_LINES = /^\/([.]ws|conversations)/;
const QUIET = /^\/(control|photos)\//;

let loading: Promise<Router> | undefined;

function loadRoutes(): Promise<Router> {
  loading ??= (async () => {
    const router = new Router();
    await router.load(new URL('./routes/', import.meta.url));
    return router;
  })();
  return loading;
}

export async function startSandbox(options: SandboxOptions = {}): Promise<Sandbox> {
  const router = await loadRoutes();
  const world = new World();
  const server = createServer(async (request, response) => {
    if (options.lag) {
      delayEnd(response, lagOf(options.lag));
      await wait(lagOf(options.lag));
    }
    await answer(router, world, options.app, request, response);
  });
  const foreign = createServer((request, response) => {
    const page = foreignPage(new URL(request.url ?? '/', world.origin), world.origin);
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' }).end(page);
  });
  world.realtime.attach(server);
  world.chatLine.attach(server);
  server.on('upgrade', ({ url }, socket) => {
    if (!LIVE_LINES.test(url ?? '')) socket.destroy();
  });
  const [port, foreignPort] = await Promise.all([
    listen(server, options.port ?? 0),
    listen(foreign, options.foreignPort ?? 0),
  ]);
  world.origin = `http://localhost:${port}`;
  world.timezone = options.timezone ?? world.timezone;
  world.foreignOrigin = `http://localhost:${foreignPort}`;
  prepareRealtime(world);
  prepareChat(world);
  return {
    url: world.origin,
    foreignUrl: world.foreignOrigin,
    world,
    async close() {
      world.realtime.close();
      world.chatLine.close();
      await Promise.all([server, foreign].map(stop));
    },
  };
}

/** One way: most take far less than half of the longest time. */
const lagOf = (longest: number) => (Math.random() ** 3 * longest) / 2;

/** On the way back an answer grows older than what has happened since. */
function delayEnd(response: ServerResponse, time: number): void {
  const end = response.end.bind(response) as (content?: unknown) => ServerResponse;
  response.end = (content?: unknown) => {
    setTimeout(end, time, content);
    return response;
  };
}

function listen(server: Server, port: number): Promise<number> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    // Only this machine may reach the data and the control calls.
    server.listen(port, '127.0.0.1', () => resolve((server.address() as AddressInfo).port));
  });
}

function stop(server: Server): Promise<void> {
  server.closeAllConnections();
  return new Promise((resolve) => server.close(() => resolve()));
}

async function answer(
  router: Router,
  world: World,
  app: string | undefined,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  // The host is the one the page used, so that addresses in answers stay on its origin.
  const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
  const method = request.method ?? 'GET';
  if (isFromElsewhere(request, world) && !url.pathname.startsWith('/outside/')) {
    send(response, reply(403, { detail: 'Other websites have no access.' }));
    return;
  }
  allowOtherOrigins(request, response);
  if (method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }
  // Browsers ask for it by themselves on pages without an icon, sometimes.
  if (url.pathname === '/favicon.ico') {
    response.writeHead(204).end();
    return;
  }
  const fault = url.pathname.startsWith('/control/')
    ? undefined
    : world.faults.take(method, url.pathname);
  if (fault?.delay) await wait(fault.delay);
  const isLost = fault?.answer === 'lost';
  if (!isLost && (fault?.answer || fault?.status)) {
    const { body } = await readBody(request).catch(() => ({ body: null }));
    note(world, method, url, request, body, fault.answer ? null : (fault.status ?? null));
    if (fault.answer === 'cut') drop(response);
    else if (!fault.answer) send(response, reply(fault.status ?? 500, fault.body ?? {}));
    return;
  }
  if (!BACK_ENDS.test(url.pathname)) {
    if (app && (await serveApp(app, request, response))) return;
    world.journal.noteUnknown(method, url.pathname);
    send(response, reply(404, { detail: 'Not found.' }));
    return;
  }
  const result = await route(router, world, request, method, url);
  if (isLost) drop(response);
  else send(response, result);
}

/** In the middle of the answer: a browser that had got nothing would send the request again by itself. */
function drop(response: ServerResponse): void {
  response.writeHead(200, { 'Content-Length': 2 });
  response.write(' ', () => setTimeout(() => response.destroy(), 20));
}

async function route(
  router: Router,
  world: World,
  request: IncomingMessage,
  method: string,
  url: URL,
): Promise<Reply> {
  let body: unknown = null;
  let result: Reply;
  try {
    const read = await readBody(request);
    body = read.body;
    const match = router.find(method === 'HEAD' ? 'GET' : method, url.pathname);
    // The Brontide API knows no path without a closing slash.
    if (!match || (url.pathname.startsWith('/brontide/') && !url.pathname.endsWith('/'))) {
      world.journal.noteUnknown(method, url.pathname);
      const others = match ? [] : router.methods(url.pathname);
      result = others.length
        ? reply(405, { detail: `Method "${method}" not allowed.` }, { Allow: others.join(', ') })
        : reply(404, { detail: 'Not found.' });
    } else {
      const call = new Call({
        method,
        url,
        headers: request.headers,
        world,
        ...read,
        params: match.params,
      });
      if (!match.open) void call.user;
      const value = await match.handler(call);
      result = value instanceof Reply ? value : reply(200, value ?? null);
    }
  } catch (error) {
    result = error instanceof Refusal ? error.reply : failure(error, method, url);
  }
  if (!QUIET.test(url.pathname)) note(world, method, url, request, body, result.status);
  return result;
}

function failure(error: unknown, method: string, url: URL): Reply {
  if (error instanceof SyntaxError)
    return reply(400, { detail: `JSON parse error: ${error.message}` });
  // A page that no longer waits for its answer is no failure.
  const isGone = (error as NodeJS.ErrnoException).code === 'ECONNRESET';
  if (!isGone) console.error(`${method} ${url.pathname} failed`, error);
  return reply(500, { status_code: 500, detail: String(error) });
}

function note(
  world: World,
  method: string,
  url: URL,
  request: IncomingMessage,
  body: unknown,
  status: number | null,
): void {
  world.journal.note({
    method,
    path: url.pathname,
    query: Object.fromEntries(url.searchParams),
    headers: request.headers,
    body,
    status,
    at: new Date().toISOString(),
  });
}

/** Any page that a developer has open could otherwise read and change the data. */
function isFromElsewhere({ headers }: IncomingMessage, { foreignOrigin }: World): boolean {
  // Browsers name the origin also where the application asks its own server.
  const own = [`http://${headers.host}`, `https://${headers.host}`, foreignOrigin];
  return headers.origin !== undefined && !own.includes(headers.origin);
}

function allowOtherOrigins({ headers }: IncomingMessage, response: ServerResponse): void {
  if (!headers.origin || headers.origin.endsWith(`//${headers.host}`)) return;
  response.setHeader('Access-Control-Allow-Origin', headers.origin);
  response.setHeader('Access-Control-Allow-Credentials', 'true');
  response.setHeader('Vary', 'Origin');
  response.setHeader('Access-Control-Allow-Methods', 'GET, HEAD, POST, PUT, PATCH, DELETE');
  response.setHeader(
    'Access-Control-Allow-Headers',
    headers['access-control-request-headers'] ?? '*',
  );
  response.setHeader('Access-Control-Max-Age', '600');
}

function send(response: ServerResponse, { status, body, headers }: Reply): void {
  if (response.destroyed) return;
  const raw = 'Content-Type' in headers || 'Location' in headers;
  const content = raw ? (body as string | Uint8Array) : JSON.stringify(body);
  const allHeaders = {
    'Content-Type': 'application/json',
    'Cache-Control': 'no-store',
    ...headers,
  };
  // As the real ones do; small replies would only grow.
  const isCompressed =
    content?.length > 1000 &&
    /json|text|svg/.test(allHeaders['Content-Type']) &&
    /\bgzip\b/.test(String(response.req.headers['accept-encoding']));
  response.writeHead(
    status,
    isCompressed ? { ...allHeaders, 'Content-Encoding': 'gzip' } : allHeaders,
  );
  response.end(isCompressed ? gzipSync(content, { level: 1 }) : content);
}
