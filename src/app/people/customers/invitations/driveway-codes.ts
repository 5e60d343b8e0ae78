/**
 * Holds the fixed strings that the invitation pages share: link states, names of route and query
 * parameters, and tab ids. Two of the objects also yield a union type of their values.
 */
export const DrivewayLinkStatus = {
  NOT_OPENED: 'not_opened',
  IN_PROCESS: 'in_process',
  COMPLETE: 'completed',
} as const;
export type DrivewayLinkStatus = (typeof DrivewayLinkStatus)[keyof typeof DrivewayLinkStatus];

export const DrivewayRouteParam = { INVITE_ID: 'inviteId' } as const;

/** The query of the page for a new invitation. */
export const DrivewayQueryParam = {
  POST_CREATE_URL: 'postCreateUrl',
  IS_FROM_PROSPECT: 'isFromProspect',
  APPRAISAL_ID: 'appraisalId',
} as const;

export const DrivewayTabId = { INVITE_EDIT: 'INVITE_EDIT', INVITE_LIST: 'INVITE_LIST' } as const;
export type DrivewayTabId = (typeof DrivewayTabId)[keyof typeof DrivewayTabId];
