import { AppraisalOrigin } from '../../src/app/vehicle/record/model/codes.ts';
import { invalid, refuse, valid } from '../core/answers.ts';
import type { Call } from '../core/call.ts';
import { askImport } from '../core/rights.ts';
import { routes } from '../core/routes.ts';
import { decodeVin } from '../seeds/vins.ts';
import { addAppraisal } from './appraisals.ts';

/** The Brontide API: files of vehicles that become appraisals or inventory. */

const MAX_ROWS = 1000;

export default routes({
  'POST /brontide/appraisals/upload/': async (call) => {
    askImport(call);
    const rows = await readRows(call, 'fileKey');
    if (!rows) return invalid('appraisalImport.invalidFileType');
    const [header = [], ...vehicles] = rows;
    const vinColumn = columnOf(header, /^vin$/i);
    const odometerColumn = columnOf(header, /^(odometer|mileage|miles)$/i);
    if (vinColumn < 0) return invalid('appraisalImport.invalidHeaders');
    if (vehicles.length > MAX_ROWS) return invalid('appraisalImport.maxRowCountExceeded');

    const { query, world } = call;
    const created = vehicles.flatMap((cells) => {
      const vin = cells[vinColumn] ?? '';
      const trim = decodeVin(vin)[0]?.trim;
      const appraisal =
        trim &&
        addAppraisal(call, {
          gid: trim.gid,
          vin,
          odometer: Math.round(Number(cells[odometerColumn]?.replace(/[^\d.]/g, ''))) || 0,
          comments: query.get('notes') ?? '',
          appraisal_origin: AppraisalOrigin.IMPORT,
        });
      return appraisal ? [appraisal] : [];
    });
    world.outbox.send({
      kind: 'email',
      to: query.get('notifyEmail') ?? call.user.email,
      subject: 'Your import is complete',
      body: `${created.length} of ${vehicles.length} vehicles have been imported.`,
    });
    return valid();
  },

  'POST /brontide/api/inventory/items/import_csv/': async (call) => {
    askImport(call);
    const rows = await readRows(call, 'file');
    if (!rows) throw refuse(400, { detail: 'appraisalImport.invalidFileType' });
    if (columnOf(rows[0] ?? [], /^vin$/i) < 0) {
      throw refuse(400, { file_format: 'appraisalImport.invalidHeaders' });
    }
    return { accepted: rows.length - 1 };
  },
});

async function readRows({ files }: Call, field: string): Promise<string[][] | null> {
  const file = files.find((sent) => sent.field === field)?.file;
  if (!file?.name.toLowerCase().endsWith('.csv')) return null;
  const text = await file.text();
  // A renamed workbook is no text.
  if (text.includes('\0')) return null;
  const lines = text.split(/\r?\n/).filter((line) => line.trim());
  return lines.map((line) => line.split(',').map((cell) => cell.trim().replace(/^"|"$/g, '')));
}

function columnOf(header: string[], name: RegExp): number {
  return header.findIndex((cell) => name.test(cell));
}
