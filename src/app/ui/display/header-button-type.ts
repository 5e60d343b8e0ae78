/** The left button of a list's header. */
export const HeaderButtonType = { MENU: 'MENU', BACK: 'BACK', NONE: 'NONE' } as const;
export type HeaderButtonType = (typeof HeaderButtonType)[keyof typeof HeaderButtonType];
