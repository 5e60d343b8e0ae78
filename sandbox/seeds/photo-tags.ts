/** Marks that users set on single photos; the names are translation keys. */
export const PHOTO_TAGS = [
  'photoTag.front',
  'photoTag.rear',
  'photoTag.driverSide',
  'photoTag.passengerSide',
  'photoTag.interior',
  'photoTag.odometer',
  'photoTag.engine',
  'photoTag.damage',
].map((name, index) => ({ tag_id: index + 1, name }));
