/*
 * Serves the files of a built web application from a folder, with compression, cache headers and
 * entity tags. serveApp turns the address into a path, chooses between that file and index.html,
 * settles the encoding, loads the bytes and answers with 200 or 304. When it returns false it has
 * written nothing, so the caller can still answer. Loaded files with a hash in their name stay in
 * a map shared by all requests.
 */
import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/**
 * Also decides what counts as a file: a path whose extension is missing here is treated as a
 * page's address.
 */
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
};
/** The one in docs/deployment.md. */
export const CONTENT_POLICY = [
  "default-src 'self'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "img-src 'self' https: data: blob:",
  "media-src 'self' https: data: blob:",
  "font-src 'self' https: data:",
  "connect-src 'self' https: wss:",
  "frame-src 'self' https: blob:",
  "object-src 'none'",
  "base-uri 'self'",
].join('; ');
/** Pictures come from this server by its first name, also where a page plays another site. */
const LOCAL_POLICY = CONTENT_POLICY.replace('img-src', 'img-src http://localhost:*');
const COMPRESSED = /text|json|javascript|svg/;
/**
 * Matches names such as main-AB12CD34.js: a hyphen, eight characters and an extension. Names under
 * assets/ are left out even when they look alike.
 */
const HASHED = /^(?!assets\/).*-[\w-]{8}\.\w+$/;

/**
 * Brotli goes up to 11; a middle quality keeps compression during a request short.
 */
const QUICK = { [constants.BROTLI_PARAM_QUALITY]: 5 };

type Encoding = 'br' | 'gzip' | '';

interface Stored {
  content: Buffer;
  tag: string;
}

const brotli = promisify(brotliCompress);
const zip = promisify(gzip);
/**
 * Holds promises instead of results, so requests that arrive during a read share it.
 */
const kept = new Map<string, Promise<Stored | null>>();

/** Serves the built application as its web server does. Returns false when there is no such file. */
export async function serveApp(
  folder: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<boolean> {
  const path = pathOf(request.url ?? '/');
  if (path === null || !/^(GET|HEAD)$/.test(request.method ?? '')) return false;
  // Every other address is a page's, unless a script calls it: that one takes it for a back end's.
  const isFile = extname(path) in TYPES;
  // Browsers send `empty` for fetch calls and `document` for a visit, so only the visit gets
  // index.html.
  if (!isFile && request.headers['sec-fetch-dest'] === 'empty') return false;
  const name = isFile ? path : 'index.html';
  const encoding = encodingFor(name, String(request.headers['accept-encoding'] ?? ''));
  const stored = await load(folder, name, encoding);
  if (!stored) return false;
  const headers: Record<string, string> = {
    'Content-Type': TYPES[extname(name)] ?? 'application/octet-stream',
    'Cache-Control': HASHED.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
    ETag: stored.tag,
    Vary: 'Accept-Encoding',
    ...(name === 'index.html' && { 'Content-Security-Policy': LOCAL_POLICY }),
  };
  if (request.headers['if-none-match'] === stored.tag) {
    response.writeHead(304, headers).end();
    return true;
  }
  // Set after the 304 branch, as that answer has no body.
  if (encoding) headers['Content-Encoding'] = encoding;
  response.writeHead(200, { ...headers, 'Content-Length': stored.content.length });
  response.end(request.method === 'HEAD' ? undefined : stored.content);
  return true;
}

/** Null for a path that leads out of the application. */
function pathOf(address: string): string | null {
  try {
    const path = normalize(decodeURIComponent(new URL(address, 'http://app').pathname)).replace(
      /^[/\\]+/,
      '',
    );
    // The address `/` ends up as an empty path, has no extension and so leads to index.html.
    return path.split(sep).includes('..') ? null : path;
  } catch {
    return null;
  }
}

function encodingFor(name: string, accepted: string): Encoding {
  if (!COMPRESSED.test(TYPES[extname(name)] ?? '')) return '';
  return /\bbr\b/.test(accepted) ? 'br' : /\bgzip\b/.test(accepted) ? 'gzip' : '';
}

/** Hashed files never change, so they are read and compressed once; the others each time. */
function load(folder: string, name: string, encoding: Encoding): Promise<Stored | null> {
  const file = join(folder, name);
  // Each encoding has its own bytes, hence its own entry.
  const key = `${encoding}:${file}`;
  const known = kept.get(key);
  if (known) return known;
  const loading = read(file, encoding);
  if (HASHED.test(name)) kept.set(key, loading);
  return loading;
}

async function read(file: string, encoding: Encoding): Promise<Stored | null> {
  const plain = await readFile(file).catch(() => null);
  if (!plain) return null;
  // A .br file lying beside the original is preferred; without one the content is compressed now.
  const content =
    encoding === 'br'
      ? await readFile(`${file}.br`).catch(() => brotli(plain, { params: QUICK }))
      : encoding === 'gzip'
        ? await zip(plain)
        : plain;
  // The hash is of the plain content, so the encoding is added to tell the variants apart.
  return { content, tag: `"${createHash('sha1').update(plain).digest('base64url')}${encoding}"` };
}
