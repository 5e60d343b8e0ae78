import { collection } from '../core/world.ts';

export interface ReportCopy {
  /** Nobody can guess it: it is all that a reader needs. */
  id: string;
  data: unknown;
}

export const reportCopies = collection<ReportCopy>('report-copies', () => []);

export interface PrintedDocument {
  id: string;
  content: Uint8Array;
}

export const printedDocuments = collection<PrintedDocument>('printed-documents', () => []);
