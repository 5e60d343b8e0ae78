export interface FileType {
  extension: string;
  mimeType: string;
}

export const IMAGE_FILE_TYPES: readonly FileType[] = [
  { extension: 'gif', mimeType: 'image/gif' },
  { extension: 'jpg', mimeType: 'image/jpg' },
  { extension: 'jpeg', mimeType: 'image/jpeg' },
  { extension: 'png', mimeType: 'image/png' },
];

export const DOCUMENT_FILE_TYPES: readonly FileType[] = [
  { extension: 'pdf', mimeType: 'application/pdf' },
  { extension: 'doc', mimeType: 'application/msword' },
];
