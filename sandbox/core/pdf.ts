/*
 * Writes a small PDF by hand: the page's drawing commands, five numbered objects, then a table of
 * byte offsets by which a reader finds them. Everything counts characters as bytes, which holds
 * because `escape` leaves only Latin-1.
 */
import { file, type Reply } from './answers.ts';

/** A document of one page: a heading and lines of text. For stickers, reports and forms of outside services. */
export function pdf(title: string, lines: readonly string[], name?: string): Reply {
  // Heights count from the bottom: heading at 770, first line at 736, then 17 less each. Long
  // lines do not wrap, and after 44 the rest falls off the page.
  const content = [
    'BT /F1 20 Tf 56 770 Td',
    `(${escape(title)}) Tj`,
    '/F1 11 Tf 0 -34 Td 17 TL',
    ...lines.map((line) => `(${escape(line)}) Tj T*`),
    'ET',
  ].join('\n');
  // The order is the numbering: `4 0 R` means the fourth entry.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let text = '%PDF-1.4\n';
  // Each offset is read before its object is appended.
  const places = objects.map((object, index) => {
    const place = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF`;
  return file(Buffer.from(text + table + end, 'latin1'), 'application/pdf', name);
}

/** The page's font knows Latin letters only. */
const escape = (text: string) =>
  text.replace(/[^\x20-\x7e\xa1-\xff]/g, '?').replace(/[\\()]/g, (sign) => `\\${sign}`);
