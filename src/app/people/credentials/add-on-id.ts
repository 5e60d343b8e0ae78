/** The outside services that a user can connect. */
export const AddOnId = {
  BlackBook: 'BlackBook',
  CanadianBlackBook: 'CanadianBlackBook',
  Nada: 'Nada',
  Kbb: 'Kbb',
  Mmr: 'Mmr',
  Monroney: 'Monroney',
  Carfax: 'Carfax',
  CarfaxCanada: 'CarfaxCanada',
  Autocheck: 'Autocheck',
  Kestrin: 'Kestrin',
} as const;
export type AddOnId = (typeof AddOnId)[keyof typeof AddOnId];
