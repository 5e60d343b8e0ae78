/*
 * Turns the body of an HTTP request into one value and a list of uploaded files. readBody gathers
 * the chunks and goes by the content type: multipart through readForm, then URL-encoded fields,
 * JSON or plain text.
 */
import type { IncomingMessage } from 'node:http';

export interface Body {
  body: unknown;
  files: { field: string; file: File }[];
}

const LIMIT = 64 * 1024 * 1024;

/** Reads a request's body by its type. A body that breaks its own form counts as refused by the caller. */
export async function readBody(request: IncomingMessage): Promise<Body> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Checked at each chunk, so reading stops at the limit of 64 MiB.
    if (size > LIMIT) throw new Error('The body is too large.');
    chunks.push(chunk);
  }
  const type = request.headers['content-type'] ?? '';
  const content = Buffer.concat(chunks);
  if (!content.length) return { body: null, files: [] };
  if (type.startsWith('multipart/form-data')) return readForm(content, type);
  const text = content.toString('utf8');
  if (type.startsWith('application/x-www-form-urlencoded')) {
    return { body: Object.fromEntries(new URLSearchParams(text)), files: [] };
  }
  // Text that opens like an object or array is parsed as JSON whatever its type says, and throws
  // when malformed.
  if (type.includes('json') || /^\s*[[{]/.test(text)) return { body: JSON.parse(text), files: [] };
  return { body: text, files: [] };
}

async function readForm(content: Buffer<ArrayBuffer>, type: string): Promise<Body> {
  // The type carries the boundary that separates the parts.
  const form = await new Response(content, { headers: { 'Content-Type': type } }).formData();
  const fields: Record<string, string> = {};
  const files: Body['files'] = [];
  for (const [field, value] of form) {
    // A repeated text field keeps its last value, while files are all kept.
    if (typeof value === 'string') fields[field] = value;
    else files.push({ field, file: value });
  }
  return { body: fields, files };
}
