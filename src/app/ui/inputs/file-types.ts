/**
 * Pairs file extensions with MIME types and groups them into the lists by which the uploader
 * accepts pictures and documents, next to a mixed list of endings and types for spreadsheets.
 */
export const ImageMimeType = {
  GIF: 'image/gif',
  JPG: 'image/jpg',
  JPEG: 'image/jpeg',
  PNG: 'image/png',
} as const;
export type ImageMimeType = (typeof ImageMimeType)[keyof typeof ImageMimeType];

export const FileTypes = {
  GIF: { extension: 'gif', mimeType: ImageMimeType.GIF },
  JPG: { extension: 'jpg', mimeType: ImageMimeType.JPG },
  JPEG: { extension: 'jpeg', mimeType: ImageMimeType.JPEG },
  PNG: { extension: 'png', mimeType: ImageMimeType.PNG },
  /** What the list importers offer in the file dialog. */
  spreadsheetTypes: [
    '.csv',
    '.xls',
    '.xlsx',
    'text/csv',
    'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    'application/vnd.ms-excel',
  ],
} as const;

/**
 * The extension is lower case and has no dot, because the uploader compares it with the lowered
 * ending of a file name.
 */
export interface FileType {
  extension: string;
  mimeType: string;
}

export const IMAGE_FILE_TYPES: readonly FileType[] = [
  FileTypes.GIF,
  FileTypes.JPG,
  FileTypes.JPEG,
  FileTypes.PNG,
];

export const DOCUMENT_FILE_TYPES: readonly FileType[] = [
  { extension: 'pdf', mimeType: 'application/pdf' },
  { extension: 'doc', mimeType: 'application/msword' },
];
