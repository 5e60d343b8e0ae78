import { version } from '../../package.json';

declare const BRONTIDE_BUILD_NUMBER: string;

export const VERSION = version;

/** Given by the build server: `ng build --define "BRONTIDE_BUILD_NUMBER='417'"`. */
export const BUILD_NUMBER =
  typeof BRONTIDE_BUILD_NUMBER === 'undefined' ? '0' : BRONTIDE_BUILD_NUMBER;
