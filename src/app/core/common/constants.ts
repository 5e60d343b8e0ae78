import { Choice } from './choices';

export const defaultDialogConfig = {
  maxHeight: '90vh',
  disableClose: false,
  // At once: later it would be taken out of a field in which somebody types already.
  delayFocusTrap: false,
};
export const zeroPaddingDialogConfig = {
  ...defaultDialogConfig,
  panelClass: 'zero-padding-dialog',
};

/** The route id of a record that is being created. */
export const NEW_RECORD_ID = 'new';
export const EMPTY_VALUE_DASHES = '-------';

export const CommonLogType = {
  TOLVAN_REQUEST: 'TOLVAN_REQUEST',
  CHAT_ERROR: 'CHAT_ERROR',
} as const;
export type CommonLogType = (typeof CommonLogType)[keyof typeof CommonLogType];

export const HttpMethod = {
  GET: 'GET',
  POST: 'POST',
  PATCH: 'PATCH',
  PUT: 'PUT',
  DELETE: 'DELETE',
  HEAD: 'HEAD',
} as const;
export type HttpMethod = (typeof HttpMethod)[keyof typeof HttpMethod];

export const CrudOperation = {
  CREATE: 'CREATE',
  READ: 'READ',
  UPDATE: 'UPDATE',
  DELETE: 'DELETE',
} as const;
export type CrudOperation = (typeof CrudOperation)[keyof typeof CrudOperation];

export const FlexJustification = {
  flexEnd: 'flex-end',
  flexStart: 'flex-start',
  spaceBetween: 'space-between',
  spaceAround: 'space-around',
  spaceEvenly: 'space-evenly',
} as const;
export type FlexJustification = (typeof FlexJustification)[keyof typeof FlexJustification];

export const ActiveArchivedListId = { ACTIVE: 'active', ARCHIVED: 'archived' } as const;
export type ActiveArchivedListId = (typeof ActiveArchivedListId)[keyof typeof ActiveArchivedListId];

export const ActiveArchivedChoices: Choice<ActiveArchivedListId, string>[] = [
  { id: ActiveArchivedListId.ACTIVE, label: 'active' },
  { id: ActiveArchivedListId.ARCHIVED, label: 'archived' },
];

export const RecordStatus = { ARCHIVED: 0, ACTIVE: 1 } as const;
export type RecordStatus = (typeof RecordStatus)[keyof typeof RecordStatus];

export const ServerErrorCode = { MAX_LENGTH: 'max_length' } as const;
export type ServerErrorCode = (typeof ServerErrorCode)[keyof typeof ServerErrorCode];

/** Common type of record models. */
export class BaseModel {}

/** Common type of the flavour catalogues. */
export class FlavorBase {}

/** Common type of catalogues whose static members are {label, value, description} records. */
export class OptionCatalogBase {}
