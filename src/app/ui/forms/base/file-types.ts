export { FileTypes, ImageMimeType } from '@app/ui/inputs/file-types';
