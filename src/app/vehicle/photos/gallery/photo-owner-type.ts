/**
 * Names two kinds of photo owner; the type is 1 | 2.
 */
export const PhotoOwnerType = { APPRAISAL: 1, INVENTORY: 2 } as const;
export type PhotoOwnerType = (typeof PhotoOwnerType)[keyof typeof PhotoOwnerType];
