/*
 * Serves window stickers: a client can ask whether a VIN has one, get the address of the document
 * and then fetch the document itself. A sticker exists when decodeVin finds a match for the
 * number. Asking for the address also records the VIN in `bought`, which the info route reads
 * afterwards. The address carries the VIN, and the file route picks it out again to draw the page
 * or the PDF.
 */
import { done, file, undone } from '../core/answers.ts';
import { pdf } from '../core/pdf.ts';
import { open, routes } from '../core/routes.ts';
import { cell } from '../core/world.ts';
import { decodeVin } from '../seeds/vins.ts';

/** Tolvan: the maker's window sticker of a vehicle, free or bought from a provider. */

/** Numbers whose sticker has been bought. */
const bought = cell<Set<string>>('stickers', () => new Set());

export default routes({
  'GET /tolvan/getmonroneyinfo/:vin': ({ params, world }) =>
    decodeVin(params.vin).length
      ? done({ color: 'green', already_decoded: world.read(bought).has(params.vin) })
      : done({ color: 'red', already_decoded: false }),

  // A short file is the maker's page that says that there is none.
  'GET /tolvan/getmonroneyfilelength/:name': ({ params }) => ({
    contentLength: decodeVin(params.name.replace(/\.pdf$/, '')).length ? 48_200 : 900,
  }),

  'GET /tolvan/monroney/:vin': ({ params, url, world }) => {
    const trim = decodeVin(params.vin)[0]?.trim;
    if (!trim) return { ...undone('No sticker.'), data: { error: 'There is no window sticker.' } };
    // Comes after the check for a trim, so a number without a sticker is never recorded as bought.
    world.read(bought).add(params.vin);
    // The ending has a meaning: getmonroneyfile sends a page for a name in .html and a PDF for
    // other names.
    const name = isRecent(trim.year) ? 'window_sticker.html' : 'sticker.pdf';
    const address = `${url.origin}/photos/stickers/${params.vin}/${name}`;
    return done({ carArray: { sticker: { pdf: address } } });
  },

  // Passes on what stands at the address. Providers have pages for new vehicles and PDFs for others.
  'GET /tolvan/getmonroneyfile/:name': ({ params, query }) => {
    const vin = vinIn(query.get('url') ?? '');
    if (params.name.endsWith('.html')) return file(sticker(vin), 'text/html; charset=utf-8');
    return stickerPdf(vin);
  },
  'GET /outside/stickers/hostd/windowsticker/getWindowStickerPdf.do': open(({ query }) =>
    stickerPdf(query.get('vin') ?? ''),
  ),

  'GET /tolvan/hvmsreporturl/:vin': ({ params, url }) =>
    done({ url: `${url.origin}/outside/hvms-report/${encodeURIComponent(params.vin)}` }),
});

/**
 * In 2026 this holds for model years from 2024 on.
 */
const isRecent = (year: number): boolean => year >= new Date().getFullYear() - 2;

/**
 * Gives the first run of 17 capitals and digits without I, O and Q, or an empty string. A VIN in
 * small letters isn't found.
 */
const vinIn = (address: string): string => /[A-HJ-NPR-Z0-9]{17}/.exec(address)?.[0] ?? '';

function stickerPdf(vin: string) {
  const { title, price } = contentOf(vin);
  return pdf(title || 'Unknown vehicle', [vin, `Base price ${price}`]);
}

/**
 * A number that can't be decoded gives an empty title, on which both callers print "Unknown
 * vehicle", and a price of $0.
 */
function contentOf(vin: string) {
  const trim = decodeVin(vin)[0]?.trim;
  return {
    title: trim ? `${trim.year} ${trim.model.make} ${trim.model.model} ${trim.style}` : '',
    price: `$${(trim?.model.price ?? 0).toLocaleString('en-US')}`,
  };
}

function sticker(vin: string): string {
  const { title, price } = contentOf(vin);
  return `<!doctype html><html lang="en"><meta charset="utf-8"><title>Window sticker</title>
<style>body{font:16px/1.6 system-ui,sans-serif;margin:32px;border:3px solid #14304f;padding:24px}h1{margin:0}</style>
<h1>${title}</h1><p>${title ? vin : 'Unknown vehicle'}</p><p>Base price ${price}</p></html>`;
}
